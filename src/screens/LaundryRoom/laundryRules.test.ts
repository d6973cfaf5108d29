import type { LaundryMachine } from './laundryMachine';
import { isRatingDue, type LaundryRatings, renderRemaining } from './laundryRules';

test.each([
  [3_723_000, '1 h 2 min 3 s'],
  [60_000, '1 min'],
  [3_600_000, '1 h'],
  [500, ''],
  [-1, '-'],
])('%i ms are "%s"', (milliseconds, text) => {
  expect(renderRemaining(milliseconds)).toBe(text);
});

const now = Date.UTC(2031, 4, 5);
const machinesOf = (...types: string[]) => types.map((type_name) => ({ type_name }) as LaundryMachine);
const daysAgo = (days: Record<string, number>): LaundryRatings =>
  Object.fromEntries(Object.entries(days).map(([id, count]) => [id, { ratedAt: now - count * 86_400_000 }]));

test.each<[string, string[], Record<string, number>, boolean]>([
  ['nobody who has just come', ['Dryer'], { FirstTimeLaundryRoom: 0 }, false],
  ['whoever came eight days ago', ['Dryer'], { FirstTimeLaundryRoom: 8 }, true],
  ['nobody where there is no machine', [], { FirstTimeLaundryRoom: 8 }, false],
  [
    'nobody who has rated one of the types this week',
    ['Dryer', 'Washer'],
    { FirstTimeLaundryRoom: 8, Dryer: 3, Washer: 9 },
    false,
  ],
  ['whoever rated only another central’s type this week', ['Dryer'], { FirstTimeLaundryRoom: 8, Press: 3 }, true],
  ['without a marker, by the last type: old', ['Dryer', 'Washer'], { Dryer: 3, Washer: 9 }, true],
  ['without a marker, by the last type: new', ['Washer', 'Dryer'], { Dryer: 3, Washer: 9 }, false],
  ['nobody of whom nothing is known', ['Dryer'], {}, false],
])('a rating is asked of %s', (_, types, ratings, isDue) => {
  expect(isRatingDue(machinesOf(...types), daysAgo(ratings), now)).toBe(isDue);
});
