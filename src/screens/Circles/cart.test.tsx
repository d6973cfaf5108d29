import { fireEvent, screen } from '@testing-library/react-native';
import { showToast } from '~/components/alerts';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { t } from '~/translations';
import { circlesService } from './circlesService';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));
jest.spyOn(console, 'warn').mockReturnValue();

/** The server does what the next call of this method asks, and its answer gets lost. */
const loseAnswer = (method: string) => {
  const call = Meteor.call.bind(Meteor);
  const spy = jest.spyOn(Meteor, 'call').mockImplementation(async (name, ...args) => {
    const answer = await call(name, ...args);
    if (name !== method) return answer;
    spy.mockRestore();
    throw new Error('Disconnected');
  });
};

test('somebody who has never had a cart sees that it is empty', async () => {
  jest.spyOn(circlesService, 'getCart').mockResolvedValueOnce(null);
  await openScreen('circles.cart', {}, 'everything@brightlane.test');
  await screen.findByText(t('EMPTY_BASKET_TITLE'));
});

test('one more and one less are in the cart though their answers get lost, and nobody reads of a failure', async () => {
  const user = 'everything@brightlane.test';
  await openScreen('circles.cart', {}, user);
  await circlesService.addToCart(Meteor.user.condos?.[0] ?? '', 'CAKE', 2);
  await openScreen('circles.cart', {}, user);
  await screen.findByText('2');
  for (const [label, method, count] of [
    [/^One more/, 'externalCart.add', '3'],
    [/^One less/, 'externalCart.remove', '2'],
  ] as const) {
    loseAnswer(method);
    await fireEvent.press(screen.getByRole('button', { name: label }));
    await screen.findByText(count);
  }
  expect(showToast).not.toHaveBeenCalled();
});
