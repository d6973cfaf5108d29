/*
 * Checks the rules of the floor map with a fixed `now`, so the results don't depend on when the
 * tests run. The first part follows the filters: their default quarter of an hour, how they keep
 * up with the clock, and what each choice does to start and end. The second part takes one item of
 * each type through search and availability.
 */
import {
  changeFilters,
  followClock,
  getAvailability,
  getDefaultFiltersMap,
  getItemId,
  type MapItem,
  searchItems,
  toBookingCriteria,
} from './floorMapRules';

/**
 * Months count from 0, so these are days of January.
 */
const at = (day: number, hour: number, minute = 0, second = 0) => new Date(2027, 0, day, hour, minute, second);
const now = at(4, 10, 14, 30);
const untouched = getDefaultFiltersMap(now);
const getWindow = ({ startDate, endDate }: { startDate: Date; endDate: Date }) => [startDate, endDate];

test('the map opens with the next quarter of an hour, and follows the clock until a time is chosen', () => {
  expect(getWindow(untouched)).toEqual([at(4, 10, 15), at(4, 10, 30)]);
  // `toBe` asks for the same object, not an equal one: within the same quarter nothing new is
  // made. 10:15:59 still counts as 10:15, because seconds are dropped before rounding.
  expect(followClock(untouched, at(4, 10, 15, 59))).toBe(untouched);

  const typed = { ...untouched, types: ['workstation'] };
  const later = followClock(typed, at(4, 10, 16));
  expect(getWindow(later)).toEqual([at(4, 10, 30), at(4, 10, 45)]);
  expect(later.types).toEqual(['workstation']);

  // Even a choice that isn't a time removes `clean`, so the next morning's clock changes nothing.
  const chosen = changeFilters(untouched, { favorite: true }, now);
  expect(followClock(chosen, at(5, 9))).toBe(chosen);
});

test('other features say when and what', () => {
  const criteria = { wholeDay: true, startDate: at(6, 0), endDate: at(6, 23, 59), types: ['meeting'] };
  const filters = getDefaultFiltersMap(now, { ...criteria, criteriaType: 'later' });
  expect(filters).toMatchObject({ ...criteria, duration: 0, criteriaType: 'resource' });
  expect(filters.clean).toBeUndefined();
  expect(getDefaultFiltersMap(now, { types: ['meeting'] }).clean).toBe(true);
});

/**
 * The length of -1 leaves the chosen end alone, since only lengths above 0 are added to the start.
 */
const tomorrow = changeFilters(untouched, { startDate: at(5, 10), endDate: at(5, 11), duration: -1 }, now);
const wholeDay = { duration: 0, wholeDay: true };
const morning = { duration: -2, wholeDay: false, halfDaySlot: 'morning' as const };
const hour = { duration: 60, wholeDay: false, halfDaySlot: undefined };
const dayEnd = (day: number) => new Date(2027, 0, day, 23, 59, 59, 999);

// The changes of a row are applied in turn to 10 to 11 tomorrow. In the second, 14:05 is rounded
// up to 14:15 and the 60 minutes kept from before give 15:15. In the last two, a length chosen
// after a whole or half day starts from `now` again, hence the 4th instead of the 5th.
test.each([
  ['an hour', [hour], at(5, 10), at(5, 11)],
  ['an hour, which moves with its start', [hour, { startDate: at(5, 14, 5) }], at(5, 14, 15), at(5, 15, 15)],
  ['an end that is the start', [{ endDate: at(5, 10), duration: -1 }], at(5, 10), at(5, 10, 15)],
  ['the whole day', [wholeDay], at(5, 0), dayEnd(5)],
  ['the whole day and then its morning, which begins from today again', [wholeDay, morning], at(4, 0), dayEnd(4)],
  ['a morning and then an hour, from now on', [morning, hour], at(4, 10, 15), at(4, 11, 15)],
])('from 10 to 11 tomorrow, choosing %s', (_, changes, start, end) => {
  let filters = tomorrow;
  for (const change of changes) filters = changeFilters(filters, change, now);
  expect(getWindow(filters)).toEqual([start, end]);
});

test('the form decides itself how long a whole day is', () => {
  const { endDate, criteriaType } = toBookingCriteria(changeFilters(tomorrow, wholeDay, now));
  expect([endDate, criteriaType]).toEqual([undefined, 'now']);
  expect(toBookingCriteria(tomorrow)).toMatchObject({ startDate: at(5, 10), endDate: at(5, 11) });
});

/**
 * The room is both booked and occupied, which shows that availability reports the two separately.
 */
const items: MapItem[] = [
  {
    type: 'resource',
    data: {
      resource: { _id: 'room', name: 'Séminaire (2.0)' },
      availability: 'booked',
      bookingDetail: { user: { profile: { firstname: 'Amara' } } },
      occupied: true,
    },
  },
  { type: 'space', data: { _id: 'kitchen', label: 'KITCHEN', floor: { level: 0 } } },
  { type: 'sensor', data: { _id: 'booth', name: 'Booth', occupied: true } },
];

// '(2.' and '.*' show that the text is taken literally and not as a pattern; an empty text leaves
// all items.
test.each([
  ['seminaire', ['room']],
  ['(2.', ['room']],
  ['kitch', ['kitchen']],
  ['BOO', ['booth']],
  ['.*', []],
  ['', ['room', 'kitchen', 'booth']],
])('a search for "%s" finds %p', (text, ids) => expect(searchItems(items, text).map(getItemId)).toEqual(ids));

test('spaces are never taken, rooms by whom they are booked for, and sensors see who is there', () => {
  expect(items.map(getAvailability)).toEqual([
    { status: 'booked', bookerName: 'Amara', isOccupied: true },
    undefined,
    { isOccupied: true },
  ]);
});
