import { act, fireEvent, screen } from '@testing-library/react-native';
import { dismissModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

test('whoever is told at the checkout that too little is left finds in the basket of what', async () => {
  await openScreen('marketPlace.basket', {}, 'traveller@brightlane.test');
  await fireEvent.press(await screen.findByRole('button', { name: 'Confirm and book', disabled: false }));
  const { services = [] } = Meteor.collection('marketBasket').findOne({ status: 'in_progress' }) ?? {};
  const stock = Object.fromEntries(services.map(({ serviceId }) => [serviceId, 1]));
  const call = Meteor.call.bind(Meteor);
  jest
    .spyOn(Meteor, 'call')
    .mockImplementation((method, ...args) =>
      method === 'checkPaidBasketQuantity' ? Promise.resolve(stock as never) : call(method, ...args),
    );
  await fireEvent.press(await screen.findByRole('button', { name: "I've read and agree" }));
  await screen.findByText('There are not enough items in stock');
  await act(() => dismissModal());
  await screen.findByText(/^Insufficient quantity \(1/);
});
