/*
 * Checks how many seats are free on the declared days, and whether the building or the user's
 * space counts as full, nearly full or blocked. Each case changes a common request, and only the
 * fields it names are compared.
 */
import type { AttendanceOccupationFragment, UserAttendanceConfigCapacityFragment } from '~/graphql';
import { getSeats } from './seatRules';

const space = (label: string, capacity: number): UserAttendanceConfigCapacityFragment => ({
  _id: label,
  condoId: 'house',
  capacity,
  space: { label },
});
/**
 * Without a capacityConfig the occupation is that of the building as a whole.
 */
const day = (date: string, occupation: number, capacityConfig: UserAttendanceConfigCapacityFragment | null = null) =>
  ({ _id: date, day: date, occupation, capacityConfig }) satisfies AttendanceOccupationFragment;

/**
 * Of 10 seats, 7 taken gives no warning yet, and 8 does.
 */
const capacity = { capacity: 10, overCapacityWarning: 80, overCapacityBlocked: true };
const given = { dates: ['monday'], capacity, isBySpace: false, isCurrent: false };

// People in West say nothing about East, so East falls back to the capacity of 10 and all 10 are
// free. When the user has no space and the building no capacity, the day is blocked outright. A
// user who is already there finds the building full but is never blocked.
test.each([
  ['room', { occupation: [day('monday', 7)] }, { isFull: false, isNearlyFull: false, isBlocked: false, free: 3 }],
  ['hardly any room', { occupation: [day('monday', 8)] }, { isNearlyFull: true, isBlocked: false, free: 2 }],
  ['a full building', { occupation: [day('monday', 10)] }, { isFull: true, isBlocked: true }],
  ['a full building that the user is in', { occupation: [day('monday', 10)], isCurrent: true }, { isBlocked: false }],
  [
    'a full building that takes more',
    { occupation: [day('monday', 10)], capacity: { ...capacity, overCapacityBlocked: false } },
    { isFull: true, isBlocked: false },
  ],
  [
    'one full day among several',
    { dates: ['monday', 'tuesday'], occupation: [day('monday', 1), day('tuesday', 10)] },
    { isBlocked: true },
  ],
  ['a building of which nothing is known', {}, { isFull: false, isBlocked: false }],
  [
    'the own space',
    { isBySpace: true, assignedSpace: space('East', 5), occupation: [day('monday', 2, space('East', 5))] },
    { spaceLabel: 'East', free: 3 },
  ],
  [
    'a day in another space than the own',
    { isBySpace: true, assignedSpace: space('East', 5), occupation: [day('monday', 9, space('West', 9))] },
    { spaceLabel: 'East', free: 10, isFull: false },
  ],
  [
    'no space of the own',
    { isBySpace: true, assignedSpace: null, capacity: { ...capacity, capacity: 0 }, occupation: [day('monday', 1)] },
    { isSpaceMissing: true, isFull: true, isBlocked: true },
  ],
])('%s', (_, change, seats) => {
  expect(getSeats({ ...given, ...change })).toMatchObject(seats);
});
