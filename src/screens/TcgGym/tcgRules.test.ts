import { setDefaultZone } from '~/core/dates';
import {
  findBooking,
  getBookState,
  getDurationText,
  getTimeBeforeStartString,
  isClassBooked,
  isClubOpen,
} from './tcgRules';
import type { GymBooking } from './tcgService';

beforeEach(() => setDefaultZone(undefined));

const now = new Date(2026, 4, 12, 18, 0, 0);

test.each([
  ['2026-05-14T21:05:00', 'Starts in 2 d, 3 h and 5 min'],
  ['2026-05-13T18:00:00', 'Starts in 1 d, 0 min'],
  ['2026-05-12T18:45:00', 'Starts in 45 min'],
  ['2026-05-12T16:30:00', 'Running for 1 h and 30 min'],
  ['2026-05-11T16:30:00', 'Running for 1 h and 30 min'],
])('a class of %s: %s', (start, text) => {
  expect(getTimeBeforeStartString({ start }, now)).toBe(text);
});

test('a class without a duration shows a dash', () => {
  const start = '2026-05-12T18:00:00';
  expect(getDurationText({ start, end: '2026-05-12T18:45:00' })).toBe('45min');
  expect(getDurationText({ start, end: start })).toBe('-min');
});

const coming = { end: '2026-05-12T19:00:00', attendingLimit: 12, booked: 4, isBooked: false, isRatable: false };
const past = { ...coming, end: '2026-05-12T17:59:00', isRatable: true };

test.each([
  ['12 of 12 places taken', { ...coming, booked: 12 }, false, 'Full'],
  ['5 places left', { ...coming, booked: 7 }, false, '5 left'],
  ['6 places left', { ...coming, booked: 6 }, false, undefined],
  ['more taken than there are', { ...coming, booked: 13 }, false, undefined],
  ['booked and full', { ...coming, booked: 12, isBooked: true }, false, 'Booked'],
  ['past, full and not rated', { ...past, booked: 12, isBooked: true }, false, 'Pending rating'],
  ['past and rated', { ...past, isBooked: true }, true, 'Booked'],
])('the badge of a class: %s', (_case, session, isRated, label) => {
  expect(getBookState(session, true, isRated, now)?.label).toBe(label);
});

test('the booking that is cancelled is the one of the same hours', () => {
  const book = (_id: string, start: string): GymBooking => ({
    _id,
    classId: 'yoga',
    activity: 'Yoga',
    start,
    end: start,
  });
  const bookings = [book('first', '2026-05-12T18:00:00'), book('second', '2026-05-19T18:00:00')];
  const session = { ...book('another id', '2026-05-19T18:00:00') };
  expect(findBooking(bookings, session)?._id).toBe('second');
  expect(findBooking(bookings, { ...session, start: '2026-05-26T18:00:00' })?._id).toBe('first');
  expect(isClassBooked(bookings, { _id: 'another id', classId: 'boxing' })).toBe(false);
});

test.each([
  [9, 0, true],
  [21, 0, true],
  [21, 1, false],
  [8, 59, false],
])('a club that opens from nine to nine, at %i:%i', (hour, minute, isOpen) => {
  const openingHours = [{ day: 'Tuesday', slot: { start: '09:00:00 AM', end: '09:00:00 PM' } }];
  expect(isClubOpen({ openingHours }, new Date(2026, 4, 12, hour, minute, 59))).toBe(isOpen);
  expect(isClubOpen({ openingHours }, new Date(2026, 4, 13, hour, minute))).toBe(false);
});

test('a club that closes at midnight is open in the evening', () => {
  const openingHours = [{ day: 'Tuesday', slot: { start: '06:00:00 AM', end: '12:00:00 AM' } }];
  expect(isClubOpen({ openingHours }, new Date(2026, 4, 12, 23))).toBe(true);
});
