import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { showToast } from '~/components/alerts';
import { getSelectedCondoId } from '~/core/buildings';
import { popScreen } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));

test.each([
  ['order', 'line', 'success', 'Successfully saved'],
  ['refusal', null, 'error', 'The resource is not available at the selected time.'],
])('who has left the form by then hears of the %s, and no basket opens', async (_, answer, type, text) => {
  await openScreen('marketPlace.index');
  await screen.findByText('Honey from our roof');
  const service = Meteor.collection('marketServices').findOne({ title: 'Honey from our roof' });
  await openScreen('marketPlace.serviceDetails', { serviceId: service?._id ?? '' });
  const button = await screen.findByRole('button', { name: 'Add to cart' });
  const call = Meteor.call.bind(Meteor);
  const spy = jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    if (method !== 'saveItemToBasket') return call(method, ...args);
    await act(() => popScreen());
    return answer as never;
  });
  await fireEvent.press(button);
  await waitFor(() => expect(showToast).toHaveBeenLastCalledWith({ type, text }));
  expect(screen.queryByRole('heading', { name: 'Cart' })).toBeNull();
  spy.mockRestore();
});

test('an order that a link opens from another building leads to the basket in its own', async () => {
  await openScreen('marketPlace.index', {}, 'traveller@brightlane.test');
  await screen.findByText('Honey from our roof');
  const service = Meteor.collection('marketServices').findOne({ title: 'Miel de notre toit' });
  expect(getSelectedCondoId()).not.toBe(service?.condoId);
  await openScreen('marketPlace.serviceDetails', { serviceId: service?._id ?? '' }, 'traveller@brightlane.test');
  await fireEvent.press(await screen.findByRole('button', { name: 'Add to cart' }));
  await screen.findByRole('heading', { name: 'Cart' });
  expect(getSelectedCondoId()).toBe(service?.condoId);
});
