/*
 * Checks that a failing Stripe request leaves the other provider's cards on the screen, and that
 * pressing "Retry" completes the list.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

test('the cards of one provider are there while the other doesn’t answer, and is asked again', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  // Bound before the spy replaces `Meteor.call`; otherwise the mock would call itself for the
  // other methods.
  const send = Meteor.call.bind(Meteor);
  const failing = jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    if (method === 'stripe-payment-method-list') throw new Error('Internal server error');
    return send(method, ...args);
  });
  await openScreen('digitalWallet.index', { initialPage: 2 });
  await screen.findByText(/^Visa 4242/);
  const retry = await screen.findByRole('button', { name: 'Retry' });
  // Restored before the press, so that the second request gets through.
  failing.mockRestore();
  await fireEvent.press(retry);
  await screen.findByText(/^Mastercard/);
  await screen.findByText(/^Visa 4242/);
});
