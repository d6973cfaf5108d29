import { openApplication } from '~/testing/openApplication';
import { deleteBasketItem } from './basketService';
import { noMeans } from './orderForm/orderAmounts';
import { emptyDraft, writeRequest } from './orderForm/orderRules';
import { saveItemToBasket } from './orderForm/orderService';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

test('a line that was taken out of the basket is gone, though the answer got lost', async () => {
  const { Meteor, signIn } = application;
  await signIn('occupant@brightlane.test');
  const condoId = Meteor.user.condos?.[0] ?? '';
  await Meteor.subscribe('market_place_basket', condoId).wait();
  const honey = Meteor.collection('marketServices').findOne({ title: 'Honey from our roof' });
  if (!honey) throw new Error('There is no honey');
  const request = writeRequest(honey, emptyDraft, { choice: noMeans }, []);
  const lineId = (await saveItemToBasket(condoId, honey._id, request, null)) ?? '';

  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    const answer = await call(method, ...args);
    if (method === 'deleteBasketItem') throw new Error('Disconnected');
    return answer as never;
  });
  expect(await deleteBasketItem(lineId, condoId, honey._id, honey.title ?? '', honey.type)).toBe(true);
});
