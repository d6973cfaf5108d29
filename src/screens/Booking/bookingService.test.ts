/*
 * Runs the booking service and the cancelling of bookings against an application that is opened
 * once and shared by the tests. Most tests make a booking, act on it, and read it back to see what
 * was really stored. Failures are made by asking for something that is refused, by an unknown id,
 * or by replacing Meteor.call for a moment. Alerts are mocked, so a test can tell whether the user
 * was told.
 */
import { firstValueFrom } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { watchAppEvent } from '~/core/events';
import { StatsService } from '~/core/reports';
import * as navigation from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { handleReservationCancellation } from './booked/bookingCancellation';
import {
  bookRecurringCancel,
  createReservation,
  editReservation,
  getReservationDetails,
  getResourceExtraServices,
  getSlotsTakenResource,
  updateBookStatus,
} from './bookingService';
import type { Booking } from './bookingTypes';
import { Reservation } from './store/Reservation';
import { at, fillForm, openBookings } from './testing/openBookings';

/**
 * Set once in beforeAll and shared. Each test that books takes an hour of its own between 9 and
 * 19, since bookings stay and a second one for the same hour is refused.
 */
let application: Awaited<ReturnType<typeof openBookings>>;
let condoId: string;
/** Free of charge and alone of its kind, and one that costs something. */
let freeRoom: string;
let pricedRoom: string;
const showAlert = jest.spyOn(Alerts, 'standard').mockReturnValue();

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // the client logs what the server refuses
  // Paris is an hour ahead of the building.
  setDeviceZone('Europe/Paris');
  application = await openBookings('occupant@brightlane.test');
  condoId = application.london;
  const rooms = await Reservation.data.resources.getResources(condoId);
  const meeting = rooms.filter(({ type, mail }) => type === 'meeting' || mail);
  freeRoom = meeting.find(({ name }) => name === 'Barge')?._id ?? '';
  pricedRoom = meeting.find(({ name }) => name === 'Lighthouse')?._id ?? '';
});
// The spy lives as long as the file, so without this the counts would include the alerts of
// earlier tests.
beforeEach(() => showAlert.mockClear());
afterAll(() => application.close());

test('the second to book an hour gets the refusal in place of an id', async () => {
  const id = await createReservation(freeRoom, condoId, fillForm(9, 10));
  // The refusal is returned and not thrown, so a caller has to tell it from an id.
  expect(await createReservation(freeRoom, condoId, fillForm(9, 10))).toMatchObject({ error: 412 });
  const [day] = await getSlotsTakenResource(condoId, [freeRoom], at(0), at(23));
  // Slots are numbers made of hours and minutes: 9 to 10 o'clock is 900 to 1000.
  expect(day?.slotsTaken).toMatchObject([{ start: 900, end: 1000, reservationId: id }]);
  // Given the id of a booking, its own slot is left out, so a booking being changed doesn't stand
  // in its own way.
  expect(await getSlotsTakenResource(condoId, [freeRoom], at(0), at(23), String(id))).toEqual([]);
});

test('a changed booking is told to the rest of the application', async () => {
  const id = await application.book(condoId, freeRoom, fillForm(11, 12));
  // Subscribes before the change, as an event that came earlier could be missed and the test would
  // wait in vain.
  const told = firstValueFrom(watchAppEvent('resa_updated'));
  expect(await editReservation(id, fillForm(11, 12, { title: 'A loud hour' }))).toBe(id);
  expect(await told).toMatchObject({ reservationId: id, reservation: { title: 'A loud hour' } });
});

test('a refused decision is told, and gives nothing', async () => {
  const id = await application.book(condoId, freeRoom, fillForm(13, 14));
  expect(await updateBookStatus(id, 'validated')).toBeUndefined();
  expect(showAlert).toHaveBeenCalledTimes(1);
  // The default title shows that the booking can still be read after the refusal.
  expect((await getReservationDetails('', id))?.reservation.title).toBe('A quiet hour');
  expect(await getReservationDetails('', 'unknown')).toBeNull();
});

test('who changes or cancels what somebody else has cancelled hears that', async () => {
  const id = await application.book(condoId, freeRoom, fillForm(18, 19));
  await updateBookStatus(id, 'cancelled');
  expect(showAlert).not.toHaveBeenCalled();
  const message = t('CHANGED_MEANWHILE');
  // Changing hands the refusal back to the caller without an alert, while the second cancellation
  // below shows it to the user.
  expect(await editReservation(id, fillForm(18, 19, { title: 'A loud hour' }))).toMatchObject({
    reason: 'CHANGED_MEANWHILE',
  });
  await updateBookStatus(id, 'cancelled');
  expect(showAlert).toHaveBeenCalledWith(expect.anything(), message);
});

test('a decision whose answer gets lost has been made', async () => {
  const id = await application.book(condoId, freeRoom, fillForm(14, 15));
  // Bound before the spy is set, so that it is the real call; otherwise the mock would call
  // itself.
  const call = Meteor.call.bind(Meteor);
  // Just the next call loses its answer, after the server has dealt with it. Later calls go
  // through, so the service can still find out that the booking is cancelled.
  const loseAnswer = jest.spyOn(Meteor, 'call').mockImplementationOnce(async (...request) => {
    await call(...request);
    throw new Error('Disconnected');
  });
  expect(await updateBookStatus(id, 'cancelled')).toBe(true);
  expect(showAlert).not.toHaveBeenCalled();
  loseAnswer.mockRestore();
});

test('without a connection nobody waits for a second question', async () => {
  // isSent tells that the request never left the device, so there is nothing to find out from the
  // server.
  const offline = Object.assign(new Error('Disconnected'), { isSent: false });
  const calling = jest.spyOn(Meteor, 'call').mockRejectedValue(offline);
  await updateBookStatus('booking', 'cancelled');
  expect(await editReservation('booking', fillForm(14, 15))).toBe(offline);
  expect(showAlert).toHaveBeenCalledTimes(1);
  // One call for each of the two actions, with no further question after the failure.
  expect(calling).toHaveBeenCalledTimes(2);
  calling.mockRestore();
});

test('services come by category', async () => {
  expect(await getResourceExtraServices(condoId, freeRoom)).toBeNull();
  const services = await getResourceExtraServices(condoId, pricedRoom);
  expect(services).toMatchObject({ hasFreeServices: true, hasPaidServices: true });
  // The keys are compared as a list, so the order of the categories matters too.
  expect(Object.keys(services?.extraServices ?? {})).toEqual(['catering', 'equipment', 'other']);
});

describe('cancelling', () => {
  const addRecord = jest.spyOn(StatsService, 'addRecord').mockResolvedValue();
  beforeEach(() => addRecord.mockClear());

  const read = async (id: string) => (await getReservationDetails('', id))?.reservation as Booking;
  /** Asks to cancel, and gives what presses a button of the question. */
  const ask = async (booking: Booking, onDone?: () => void) => {
    const prompt = { show: jest.fn(), hide: jest.fn() };
    const user = { _id: application.Meteor.userId ?? '', role: 'occupant' } as const;
    await handleReservationCancellation({ values: [{}] as never }, booking, user, prompt, {}, onDone);
    // The buttons are the fourth argument of show. If the question was never shown, buttons is
    // undefined, which the optional chaining below allows for.
    const buttons: { title: string; onPress?: (note: string) => Promise<unknown> }[] = prompt.show.mock.calls[0]?.[3];
    return { titles: buttons?.map(({ title }) => title), press: (place: number) => buttons[place]?.onPress?.('') };
  };

  test('a free booking goes once its owner has confirmed, and counts once', async () => {
    const id = await application.book(condoId, freeRoom, fillForm(15, 16));
    const booking = await read(id);
    const onDone = jest.fn();
    const { titles, press } = await ask(booking, onDone);
    expect(titles).toEqual(['Do not cancel', 'Confirm cancellation']);
    // Asking alone changes nothing; the second button, at place 1, does.
    expect((await read(id)).status).toBe('validated');
    await press(1);
    expect((await read(id)).status).toBe('cancelled');
    // Pressed again, it meets a booking that is already cancelled: the user gets an alert, and the
    // statistics still hold one record.
    await press(1);
    expect(showAlert).toHaveBeenCalledTimes(1);
    expect(addRecord).toHaveBeenCalledTimes(1);
    expect(onDone).toHaveBeenCalledTimes(3);
  });

  test('a series goes whole, and its screen with it', async () => {
    const popToRoot = jest.spyOn(navigation, 'popToRoot').mockResolvedValue(true);
    // The end lies 16 + 168 = 184 hours on, the same hour a week later, so the series reaches the
    // day that is checked below.
    const series = {
      isRecurring: true,
      recurringFrequency: 'weekly',
      recurringEnd: fillForm(16 + 7 * 24, 17).startTime,
    };
    const id = await application.book(condoId, freeRoom, fillForm(16, 17, series));
    const { titles, press } = await ask(await read(id));
    // A series has one button more than the two of a single booking, and the third cancels all of
    // it.
    expect(titles).toHaveLength(3);
    await press(2);
    expect(await getSlotsTakenResource(condoId, [freeRoom], at(7 * 24), at(8 * 24))).toEqual([]);
    expect(popToRoot).toHaveBeenCalledTimes(1);
    // An unknown series gives nothing and must not leave the screen, so the count stays at 1.
    expect(await bookRecurringCancel('unknown')).toBeUndefined();
    expect(popToRoot).toHaveBeenCalledTimes(1);
  });

  test('of a paid booking the refund comes first; without an offer nothing happens, and the user knows', async () => {
    const id = await application.book(condoId, freeRoom, fillForm(17, 18));
    // Paid just in this copy: the stored booking is still free, so the server has no payment to
    // refund.
    const paid = { ...(await read(id)), isFree: false, paid: true, priceDetails: [{ priceInclVat: 100 }] };
    const close = jest.fn();
    // Stands for an opened modal: result is what the user chose, null when nothing was, and close
    // is shared so that its calls add up.
    const choose = (choice: object | null) => ({ result: Promise.resolve(choice), close }) as never;
    const showActionModal = jest.spyOn(navigation, 'showActionModal').mockReturnValueOnce(choose(null));
    await ask(paid);
    expect((await read(id)).status).toBe('validated');

    // No refund can be offered for an unknown booking: the modal isn't opened a second time, and
    // the alert is what tells the user.
    await ask({ ...paid, _id: 'unknown' });
    expect(showActionModal).toHaveBeenCalledTimes(1);
    expect(showAlert).toHaveBeenCalledTimes(1);

    showActionModal.mockReturnValueOnce(choose({ note: 'Ill' }));
    await ask(paid);
    expect((await read(id)).status).toBe('cancelled');
    // Closed once after the empty choice and once after the cancellation.
    expect(close).toHaveBeenCalledTimes(2);
  });
});
