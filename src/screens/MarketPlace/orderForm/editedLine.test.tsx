import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { dayjs } from '~/core/dates';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { noMeans } from './orderAmounts';
import { emptyDraft, type OrderDraft, toOrderDay, writeRequest } from './orderRules';
import { saveItemToBasket } from './orderService';

/** Puts a service into the basket, and opens its line to be changed while `answers` stand in for the server's own. */
const editLine = async (
  title: string,
  draft: Partial<OrderDraft>,
  persoCredits: boolean,
  answers: Record<string, () => Promise<unknown>>,
) => {
  await openScreen('marketPlace.index');
  await screen.findByText(title);
  const service = Meteor.collection('marketServices').findOne({ title });
  if (!service) throw new Error(`There is no ${title}`);
  const request = writeRequest(service, { ...emptyDraft, ...draft }, { choice: { ...noMeans, persoCredits } }, []);
  const reservationId = (await act(() => saveItemToBasket(service.condoId, service._id, request, null))) ?? '';

  const send = Meteor.call.bind(Meteor);
  const call = jest
    .spyOn(Meteor, 'call')
    .mockImplementation((method, ...args) => (answers[method] ?? (() => send(method, ...args)))() as Promise<never>);
  await openScreen('marketPlace.serviceDetails', { serviceId: service._id, reservationId });
  await screen.findByRole('button', { name: 'Save' });
  return call;
};

const never = () => new Promise(() => {});

beforeEach(() => void jest.spyOn(console, 'warn').mockReturnValue()); // says that the credits can't be read
afterEach(() => jest.restoreAllMocks());

test.each([
  ['nobody knows them yet', never, true],
  ['they can’t be read', () => Promise.reject(new Error('A bad minute')), true],
  ['there are none any more', () => Promise.resolve(null), false],
])('the credits that were chosen for an edited line, when %s', async (_, answer, usePersoCredits) => {
  const call = await editLine('Honey from our roof', {}, true, {
    'get-occupant-credits-for-resource': answer,
    saveItemToBasket: never,
  });
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  const saved = expect.objectContaining({ usePersoCredits });
  const id = expect.any(String);
  await waitFor(() => expect(call).toHaveBeenCalledWith('saveItemToBasket', id, id, saved, id, false));
});

test.each([
  ['slot', /^Available times/, '9:00 AM', ['09:00', '', 3, 'weekly']],
  ['rule', /^Frequency/, 'Daily', ['08:00', '', 3, 'daily']],
])('an edited series of three stays one when its %s changes', async (_, field, choice, asked) => {
  const monday = dayjs().add(4, 'week').day(1);
  const series = {
    day_selected: toOrderDay(monday.toDate()),
    time_slot: '08:00',
    use_recurring_service: true,
    recurring_frequency: 'weekly' as const,
    recurring_days: ['monday' as const],
    recurring_end_date: toOrderDay(monday.add(2, 'week').toDate()),
  };
  const call = await editLine('Breakfast at your desk', series, false, {});
  await fireEvent.press(await screen.findByRole('button', { name: field, disabled: false }));
  await fireEvent.press(await screen.findByText(choice));
  const isCheck = ([method]: unknown[]) => method === 'checkRecurringTimeslotAvailability';
  await waitFor(() => expect(call.mock.calls.filter(isCheck)).toHaveLength(1), { timeout: 5000 });
  expect(call.mock.calls.find(isCheck)?.slice(3, 7)).toEqual(asked);
});

test('an edited line is saved though the answer gets lost', async () => {
  const save = jest.fn().mockRejectedValueOnce(new Error('Disconnected')).mockResolvedValue('line');
  await editLine('Honey from our roof', {}, false, { saveItemToBasket: save });
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull(), { timeout: 5000 });
});
