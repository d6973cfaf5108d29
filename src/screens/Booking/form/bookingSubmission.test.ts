import { act, renderHook } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { Meteor } from '~/server/meteor';
import { openApplication } from '~/testing/openApplication';
import { t } from '~/translations';
import type { Booking } from '../bookingTypes';
import type { Resource } from '../resourceTypes';
import type { BookingFormLoad } from './bookingFormLoad';
import { generateInitialForm } from './reservationFormRules';
import type { BookingFormState } from './useBookingForm';
import { useBookingSubmission } from './useBookingSubmission';

jest.mock('~/navigation/useIsOnTop', () => ({ useIsOnTop: () => true }));

const [startDate, endDate] = [new Date(2030, 4, 6, 9), new Date(2030, 4, 6, 10)];
const resource: Resource = { _id: 'desks', condoId: 'house', quantity: 5, takenSlots: [] };
const booked = {
  ...resource,
  takenSlots: [{ day: '2030-05-06', takenSlots: [{ start: startDate, end: endDate, reservationId: 'earlier' }] }],
};

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

test('whoever chooses more after a lost answer hears of the booking that was made, and gets the new one next', async () => {
  const answers = [new Error('Disconnected'), 'new'];
  const call = jest.spyOn(Meteor, 'call').mockImplementation(async (method) => {
    if (method === 'book-resource') return answers.shift() as never;
    return undefined as never;
  });
  jest.spyOn(Alerts, 'custom').mockImplementation((...[, , , , , confirm]) => confirm?.());
  const alert = jest.spyOn(Alerts, 'alert').mockReturnValue();
  const refreshTakenSlots = jest.fn().mockRejectedValueOnce(new Error('Disconnected')).mockResolvedValue(booked);
  const push = jest.fn();
  const stateOf = (quantity: number, known: Resource) =>
    ({
      request: { ...generateInitialForm({ startDate, endDate }), quantity },
      resource: known,
      priceDatas: {},
      refreshTakenSlots,
    }) as unknown as BookingFormState;
  const load = { condoId: 'house', contacts: [] } as unknown as BookingFormLoad;
  const form = await renderHook(
    (state: BookingFormState) => useBookingSubmission({ state, load, push, componentId: 'form' }),
    {
      initialProps: stateOf(1, resource),
    },
  );
  const book = async (quantity: number, known: Resource) => {
    await form.rerender(stateOf(quantity, known));
    await act(() => form.result.current.submitForm());
  };

  await book(1, resource);
  expect(alert).toHaveBeenLastCalledWith(expect.any(String), t('RESERVATION__MAYBE_BOOKED'));
  await book(3, resource);
  expect(alert).toHaveBeenLastCalledWith(expect.any(String), t('SENT_BEFORE'));
  expect(push).not.toHaveBeenCalled();
  await book(3, booked);
  expect(push).toHaveBeenCalledWith(
    expect.objectContaining({ passProps: expect.objectContaining({ reservationId: 'new' }) }),
  );
  expect(call.mock.lastCall?.[3]).toMatchObject({ quantity: 3 });
});

test('another time is sent although somebody else has made the booking free meanwhile', async () => {
  const booking = { ...generateInitialForm({ startDate, endDate }), _id: 'booking', isFree: false } as Booking;
  const call = jest.spyOn(Meteor, 'call').mockImplementation(async (method) => {
    return (method === 'get-book-details' ? { reservation: { ...booking, isFree: true } } : 'booking') as never;
  });
  jest.spyOn(Alerts, 'custom').mockImplementation((...[, , , , , confirm]) => confirm?.());
  const request = generateInitialForm({ startDate: new Date(2030, 4, 6, 14), endDate: new Date(2030, 4, 6, 15) });
  const state = { request, resource, reservation: booking, priceDatas: {} } as unknown as BookingFormState;
  const load = { condoId: 'house', contacts: [] } as unknown as BookingFormLoad;
  const { result } = await renderHook(() =>
    useBookingSubmission({ state, load, push: jest.fn(), componentId: 'form' }),
  );
  await act(() => result.current.submitForm());
  const sent = call.mock.calls.find(([method]) => method === 'edit-booking')?.[2];
  expect(sent).toMatchObject({ startTime: { time: '14:00' }, endTime: { time: '15:00' } });
});
