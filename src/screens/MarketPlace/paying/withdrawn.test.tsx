import { screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

test('what is paid elsewhere can be booked while nobody knows the price of the rest', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  const call = Meteor.call.bind(Meteor);
  const asked = jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    if (method === 'get-basket-credits-tab-promo-codes') throw new Error('A service is withdrawn');
    return call(method, ...args);
  });
  await openScreen('marketPlace.basket', {}, 'traveller@brightlane.test');
  expect(await screen.findByRole('button', { name: 'Confirm and book', disabled: false })).toBeOnTheScreen();
  expect(asked).toHaveBeenCalledWith('get-basket-credits-tab-promo-codes', expect.anything(), null, true);
  expect(screen.queryByRole('button', { name: 'Retry' })).toBeNull();
});
