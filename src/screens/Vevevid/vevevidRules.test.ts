import type { BookingDateObject } from '~/core/dates';
import { bookingList, canUnlock } from './vevevidRules';
import type { VeveviDReservation } from './vevevidService';

const at = (day: number, time: string): BookingDateObject => ({ year: 2026, month: 3, day, time });
const clock = (day: number, hour: number, minute: number, second = 0) => new Date(2026, 2, day, hour, minute, second);

const booking = (changes: Partial<VeveviDReservation> = {}): VeveviDReservation => ({
  reservationId: 'tea',
  title: 'Tea',
  startTime: at(4, '22:00'),
  endTime: at(5, '02:00'),
  startUTC: clock(4, 22, 0).getTime(),
  bookedBy: 'ada',
  participantsCount: 2,
  devices: { door: { startMargin: 15 }, other: { startMargin: 90 } },
  ...changes,
});

test.each([
  ['stay shut a minute before the margin', clock(4, 21, 44), false],
  ['open when the margin begins', clock(4, 21, 45), true],
  ['open after midnight', clock(5, 1, 0), true],
  ['open at the end', clock(5, 2, 0), true],
  ['are shut a second later', clock(5, 2, 0, 1), false],
])('the doors of a booking %s', (_, now, isOpen) => {
  expect(canUnlock(booking(), now)).toBe(isOpen);
});

test.each([
  ['without doors', {}, clock(5, 0, 0), false],
  ['with a list that is missing', null, clock(5, 0, 0), false],
  ['without a margin, before the start', { door: {} }, clock(4, 21, 59), false],
  ['without a margin, from the start on', { door: {} }, clock(4, 22, 0), true],
])('%s', (_, devices, now, isOpen) => {
  expect(canUnlock(booking({ devices }), now)).toBe(isOpen);
});

test('the bookings stand under their days, and go once they are over', () => {
  const morning = (reservationId: string, day: number, hour: number) =>
    booking({
      reservationId,
      startTime: at(day, `0${hour}:00`),
      endTime: at(day, '12:00'),
      startUTC: clock(day, hour, 0).getTime(),
    });
  const reservations = [morning('late', 5, 9), booking(), morning('over', 4, 9), morning('early', 5, 8)];
  const list = (now: Date) =>
    bookingList(reservations, now).map(({ title, data }) => [title, ...data.map(({ reservationId }) => reservationId)]);
  expect(list(clock(4, 12, 0))).toEqual([
    ['Wednesday, 04 March 2026', 'tea'],
    ['Thursday, 05 March 2026', 'early', 'late'],
  ]);
  expect(list(clock(5, 12, 0))).toEqual([]);
});
