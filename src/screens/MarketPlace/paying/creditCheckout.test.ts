import { getBuildingCreditsPromoSettings } from '~/server/occupantService';
import { openApplication } from '~/testing/openApplication';
import { createCheckout } from './checkOut';

let application: Awaited<ReturnType<typeof openApplication>>;
let condoId: string;
let purchase: Parameters<ReturnType<typeof createCheckout>>[1];

beforeAll(async () => {
  application = await openApplication();
  await application.signIn('occupant@brightlane.test');
  condoId = application.Meteor.user.condos?.[0] ?? '';
  const [pack] = (await getBuildingCreditsPromoSettings(condoId))?.packForm ?? [];
  if (!pack) throw new Error('There are no credits to buy');
  purchase = {
    isCredit: true,
    isBook: false,
    total: pack.cost / 100,
    summaryCustom: { services: [] },
    occupantCreditsData: { packItems: [{ pack: { data: pack } }] },
  };
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => application.close());

/** Each press is on a checkout of its own: the payment page has taken the place of the last one. */
const press = async () => {
  const step = await createCheckout()(condoId, purchase);
  return step !== 'done' && 'paymentToken' in step ? step.paymentToken : step;
};
const token = expect.any(String);

/** What the payment page does, whose answer nobody hears. */
const payUnheard = async (paymentToken: unknown) => {
  const address = `http://brightlane.localhost:${application.building.port}/payment-process/mobile-view`;
  const query = new URLSearchParams({ condo: condoId, usertoken: `${paymentToken}`, currency: 'GBP', lang: 'en' });
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const { ok } = await fetch(`${address}?${query}`, { method: 'POST', headers, body: 'card=accepted' });
  expect(ok).toBe(true);
};

test('credits whose payment was never told aren’t paid again without a word', async () => {
  expect(await press()).toEqual(token);
  const paymentToken = await press(); // nothing has been paid
  expect(paymentToken).toEqual(token);
  await payUnheard(paymentToken);
  expect(await press()).toEqual({ error: 'SENT_BEFORE' });
  expect(await press()).toEqual(token);
});

test('records that can’t be read keep nobody from buying, and are read again', async () => {
  await payUnheard(await press());
  jest.spyOn(application.Meteor, 'readPublication').mockRejectedValueOnce(new Error('Disconnected'));
  expect(await press()).toEqual(token);
  expect(await press()).toEqual({ error: 'SENT_BEFORE' });
});
