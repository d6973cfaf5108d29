import { act, renderHook } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { Meteor } from '~/server/meteor';
import { openApplication } from '~/testing/openApplication';
import { t } from '~/translations';
import type { Booking, BookingFormData } from '../bookingTypes';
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

/** What is sent when the form opens with that request, while the building has the booking as `now` says. */
const change = async (booking: Booking, now: Partial<Booking>, request: BookingFormData) => {
  const call = jest.spyOn(Meteor, 'call').mockImplementation(async (method) => {
    return (method === 'get-book-details' ? { reservation: { ...booking, ...now } } : 'booking') as never;
  });
  jest.spyOn(Alerts, 'custom').mockImplementation((...[, , , , , confirm]) => confirm?.());
  const state = { request, resource, reservation: booking, priceDatas: {} } as unknown as BookingFormState;
  const load = { condoId: 'house', contacts: [] } as unknown as BookingFormLoad;
  const { result } = await renderHook(() =>
    useBookingSubmission({ state, load, push: jest.fn(), componentId: 'form' }),
  );
  await act(() => result.current.submitForm());
  return call.mock.calls.findLast(([method]) => method === 'edit-booking')?.[2];
};
const morning = generateInitialForm({ startDate, endDate });
const afternoon = generateInitialForm({ startDate: new Date(2030, 4, 6, 14), endDate: new Date(2030, 4, 6, 15) });

test('another time is sent although somebody else has made the booking free meanwhile', async () => {
  const booking = { ...morning, _id: 'booking', isFree: false } as Booking;
  expect(await change(booking, { isFree: true }, afternoon)).toMatchObject({
    startTime: { time: '14:00' },
    endTime: { time: '15:00' },
  });
});

test('others’ time stays, also where only the form knows that the hours are half a day', async () => {
  const booking = { ...morning, _id: 'booking', isFree: true } as Booking;
  const { startTime, endTime } = afternoon;
  const sent = await change(booking, { startTime, endTime }, { ...morning, title: 'Choir', isHalfDay: true });
  expect(sent).toMatchObject({ title: 'Choir', startTime: { time: '14:00' }, endTime: { time: '15:00' } });
});
