/*
 * Checks what the booking screens make of resources: which ones match a search, whether one is
 * free, who holds it, whether its day is closed and at what time a search begins. The device is
 * put in New York while the building stands in Paris, so a mix-up of the two clocks would show in
 * the results. Each test starts with the same fixed time and a mocked building, and the resources
 * are plain objects from small builders.
 */
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import type { ResourceFilterCriteria } from '../resourceCriteria';
import type { Resource } from '../resourceTypes';
import { ReservationHelpers } from './reservationHelpers';

/**
 * They can be taken off the object because none of them reads `this`.
 */
const { filterResources, getNextQuarterDate, getResourceBookerProfile, getResourceStatus, isResourceClosed } =
  ReservationHelpers;

// At once, since the tables below have dates.
setDeviceZone('America/New_York');

beforeEach(() => {
  // A quarter past nine in the building; the phone is elsewhere.
  jest.useFakeTimers({ now: new Date('2026-06-01T07:15:00Z') });
  // Its key is the `condoId` that `resource` fills in, which ties the test resources to the Paris
  // time zone.
  const home = { _id: 'home', name: '', info: { timezone: 'Europe/Paris' } };
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({ home } as never);
});
// Undoes both the fixed clock and the mock, so that neither carries over into another test.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * `more` is spread last, so a test can replace the defaults too.
 */
const resource = (name: string, more: Partial<Resource> = {}): Resource => ({
  _id: name,
  condoId: 'home',
  name,
  ...more,
});
/**
 * Floor 0 is falsy, so the `floor: 0` search shows that it isn't mistaken for no choice of floor.
 * The accent and the apostrophe in the name are there for the text searches.
 */
const study = resource("Salle d'Étude", {
  type: 'meeting',
  seatsPlaces: 8,
  floor: 0,
  includedServices: ['wifi', 'hdmi'],
});
/**
 * Has no `seatsPlaces` and so counts as one seat, which is why a search for 1 to 4 people finds
 * it.
 */
const desk = resource('Desk 1', { type: 'workstation', floor: 1, allowWholeDayBook: true, tags: ['Quiet', 'Sunny'] });
const booth = resource('Booth', { type: 'meeting', seatsPlaces: 4, isFavorite: true, tags: ['Lively'] });

test.each<[ResourceFilterCriteria | undefined, Resource[]]>([
  [undefined, [study, desk, booth]],
  [{ types: [], tags: [], services: [], searchText: '', capacity: {}, floor: 'all' }, [study, desk, booth]],
  [{ types: ['meeting'] }, [study, booth]],
  [{ favorite: true }, [booth]],
  [{ capacity: { min: 1, max: 4 } }, [desk, booth]],
  [{ floor: 0 }, [study]],
  [{ services: ['wifi', 'hdmi'] }, [study]],
  [{ services: ['wifi', 'screen'] }, []],
  [{ wholeDay: true }, [desk]],
  [{ searchText: 'ETUDE' }, [study]],
  [{ searchText: 'd’étude' }, [study]],
  [{ tags: ['Sunny', 'Lively'] }, [desk, booth]],
  [{ types: ['meeting'], capacity: { min: 5, max: 20 } }, [study]],
])('%j finds what matches it all', (criteria, found) => {
  expect(filterResources([study, desk, booth], criteria)).toEqual(found);
});

/** A time of Monday, 1 June 2026, on the building's clock. */
const at = (hour: number, minute = 0, second = 0) => new Date(2026, 5, 1, hour, minute, second);

test.each([
  [at(10), at(10, 15)],
  [at(10, 15), at(10, 15)],
  [at(10, 46), at(11)],
  [at(23, 50), at(24)],
  [at(10, 7, 30), at(10, 15, 30)],
])('from %p a search starts at %p', (date, quarter) => {
  // Minute 0 moves on by 15, minute 15 stays, and minute 46 rounds up to 60, a move of 14 minutes.
  // Seconds are carried along: 10:07:30 becomes 10:15:30.
  expect(getNextQuarterDate(date)).toEqual(quarter);
});

/**
 * Opening hours count minutes since Monday 0:00, and 1 June 2026 is a Monday, so 480 to 720 is
 * that day from 8 to 12.
 */
const open: Partial<Resource> = {
  durationMin: 30,
  openHours: [
    { start: 8 * 60, end: 12 * 60, isHalfDay: true },
    { start: 14 * 60, end: 18 * 60, isHalfDay: true },
  ],
};
const taken = (from: Date, to: Date, userId: string) => ({
  day: '2026-06-01',
  takenSlots: [{ start: from, end: to, userId, reservationId: userId }],
});

// It is 9:15, already a quarter, so the search runs from 9:15 for `durationMin`, until 9:45, and
// meets the booking that starts at 9:30. From 10 to 11 it only touches that booking's end.
test('without dates a search is for the next quarter of an hour of the building', () => {
  expect(getResourceStatus(resource('free', open)).status).toBe('available');
  const soonTaken = resource('room', { ...open, takenSlots: [taken(at(9, 30), at(10), 'ann')] });
  expect(getResourceStatus(soonTaken).status).toBe('booked');
  expect(getResourceStatus(soonTaken, at(10), at(11)).status).toBe('available');
});

test.each<[string, [Date, Date], 'morning' | 'afternoon' | undefined, string | undefined, boolean]>([
  ['in the free half of the day', [at(9), at(10)], 'morning', undefined, false],
  ['in the taken half of the day', [at(9), at(10)], 'afternoon', 'bob', false],
  ['for the whole day', [at(9), at(10)], undefined, 'bob', true],
])('%s, the room is held by its booker', (_, [start, end], half, userId, wholeDay) => {
  // The booking from 15 to 16 lies outside the searched 9 to 10, so bob is found only if the half
  // day or whole day replaces those times.
  const room = resource('room', { ...open, takenSlots: [taken(at(15), at(16), 'bob')] });
  expect(getResourceBookerProfile(room, start, end, half, wholeDay)?.userId).toBe(userId);
  // One booking leaves the second unit free, so nobody is named as the holder.
  const isFree = getResourceBookerProfile({ ...room, quantity: 2 }, start, end, half, wholeDay) === undefined;
  expect(isFree).toBe(true);
});

test('a search for a whole day is about that day, wherever its hidden end lies', () => {
  // Hours past 24 run into the next days: 34 is Tuesday at 10 and 58 is Wednesday at 10.
  const [tuesday, wednesday] = [at(34), at(58)];
  const openHours = [1, 2].map((day) => ({ start: (day * 24 + 8) * 60, end: (day * 24 + 18) * 60 }));
  const slot = { start: wednesday, end: at(59), userId: 'bob', reservationId: 'his' };
  const takenSlots = [{ day: '2026-06-03', takenSlots: [slot] }];
  const room = resource('room', { openHours, takenSlots });
  expect(getResourceStatus(room, tuesday, wednesday, true).status).toBe('available');
  expect(getResourceBookerProfile(room, tuesday, wednesday, undefined, true)).toBeUndefined();
  expect(getResourceStatus(room, wednesday, at(82), true).status).toBe('booked');
});

test('a day is closed when nothing of it is open, and not known to be before it is loaded', () => {
  // One slot that isn't closed is enough to make the day count as not closed. A loaded day without
  // slots counts as closed, while 4 June has no entry and gives undefined.
  const slot = (status: 'closed' | 'booked') => ({ start: at(8), end: at(9), status });
  const room = resource('room', {
    slotsByDay: [
      { day: '2026-06-01', slots: [slot('closed'), slot('booked')] },
      { day: '2026-06-02', slots: [slot('closed')] },
      { day: '2026-06-03', slots: [] },
    ],
  });
  const days = [1, 2, 3, 4].map((day) => isResourceClosed(room, new Date(2026, 5, day, 12)));
  expect(days).toEqual([false, true, true, undefined]);
});
