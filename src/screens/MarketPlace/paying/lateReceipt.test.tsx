import { act, fireEvent, screen } from '@testing-library/react-native';
import { showToast } from '~/components/alerts';
import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { popScreen } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));

test('who is in another building by the time an order is confirmed still hears of it', async () => {
  const purchase = { basketId: 'basket', isBook: true, total: '0.00' };
  await openScreen('marketPlace.termsAndConditions', purchase, 'traveller@brightlane.test');
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    if (method !== 'validateBookBakset') return call(method, ...args);
    await act(() => popScreen());
    await act(() => changeToCondo(Meteor.user.condos?.find((id) => id !== getSelectedCondoId()) ?? null));
    return true as never;
  });
  await fireEvent.press(await screen.findByRole('button', { name: "I've read and agree" }));
  expect(showToast).toHaveBeenCalledWith({ type: 'success', text: 'Thank you for your booking' });
});
