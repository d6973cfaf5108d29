import type { StoredFeedback } from '~/server/feedbackService';
import {
  findClasses,
  getActivityId,
  getBookState,
  getClassSpan,
  getRatings,
  groupByDay,
  isOpenToBook,
} from './wellnessRules';
import { type GymClass, GymIntegration } from './wellnessService';

const { TCG, WELLNESS } = GymIntegration;

const createClass = (startHour: string, change: Partial<GymClass> = {}): GymClass => ({
  classEventId: startHour,
  name: 'Yoga',
  startHour,
  endHour: `${startHour.slice(0, 10)}T23:00:00`,
  attendingLimit: 12,
  booked: 0,
  isBooked: false,
  ...change,
});

test.each([
  ['a Friday', WELLNESS, new Date(2024, 2, 15, 9), '2024-03-10', '2024-04-15'],
  ['a Sunday', WELLNESS, new Date(2024, 2, 17, 9), '2024-03-17', '2024-04-17'],
  ['the end of a longer month', WELLNESS, new Date(2024, 0, 31), '2024-01-28', '2024-02-29'],
  ['a day in March', TCG, new Date(2024, 2, 15), '2024-02-23', '2024-04-15'],
  ['a day in January', TCG, new Date(2025, 0, 10), '2024-12-25', '2025-02-15'],
])('the classes from %s on (gym %i)', (_, gym, date, from, to) => {
  expect(getClassSpan(date, gym)).toEqual({ from, to });
});

test('the schedule begins with the whole day, ends a month later, and goes by the clock', () => {
  const starts = [
    '2024-03-14T23:00:00',
    '2024-03-16T18:00:00',
    '2024-03-15T08:00:00',
    '2024-04-15T08:30:00',
    '2024-04-15T09:00:00',
  ];
  const days = [{ data: starts.map((start) => createClass(start)) }, { data: [createClass('2024-03-16T07:00:00')] }];
  const schedule = groupByDay(days, new Date(2024, 2, 15, 9));
  expect(schedule.map(({ day, classes }) => [day, ...classes.map(({ startHour }) => startHour.slice(11, 16))])).toEqual(
    [
      ['2024-03-15', '08:00'],
      ['2024-03-16', '07:00', '18:00'],
      ['2024-04-15', '08:30'],
    ],
  );
});

test.each([
  ['nothing', '', undefined, ['Séance douce', 'Yoga (1.5 h)']],
  ['a word without its accent', 'seance', undefined, ['Séance douce']],
  ['a word with an accent too many', 'yóga', undefined, ['Yoga (1.5 h)']],
  ['signs that patterns use', '(1.', undefined, ['Yoga (1.5 h)']],
  ['a dot that stands for itself', 's.ance', undefined, []],
  ['a place', 'HALL', undefined, ['Yoga (1.5 h)']],
  ['an activity', '', { name: 'Séance douce' }, ['Séance douce']],
  ['an activity and another word', 'yoga', { name: 'Séance douce' }, []],
])('a search for %s', (_, query, activity, names) => {
  const classes = [
    createClass('2024-03-15T08:00:00', { name: 'Séance douce' }),
    createClass('2024-03-15T09:00:00', { name: 'Yoga (1.5 h)', place: 'Upper hall' }),
  ];
  const found = findClasses([{ day: '2024-03-15', classes }], query, activity);
  expect(found.flatMap((day) => day.classes).map(({ name }) => name)).toEqual(names);
});

test.each([
  ['five places left', { booked: 7 }, '5 left'],
  ['six', { booked: 6 }, undefined],
  ['none', { booked: 12 }, 'Full'],
  ['more people than places', { booked: 13 }, undefined],
  ['a place of the user', { booked: 12, isBooked: true }, 'Booked'],
  ['an end, and no rating', { isBooked: true, isRatable: true, endHour: '2024-03-15T08:45:00' }, 'Pending rating'],
])('the badge of a class with %s', (_, change, label) => {
  const now = new Date(2024, 2, 15, 9);
  expect(getBookState(createClass('2024-03-15T08:00:00', change), true, 0, now)?.label).toBe(label);
});

test.each([
  ['begins later', {}, true],
  ['begins now', { startHour: '2024-03-15T09:00:00' }, false],
  ['is booked', { isBooked: true }, false],
])('whether a class that %s can be booked', (_, change, isOpen) => {
  const gymClass = createClass('2024-03-15T09:01:00', change);
  expect(isOpenToBook(gymClass, new Date(2024, 2, 15, 9))).toBe(isOpen);
});

test('a rated class no longer waits for its rating', () => {
  const past = createClass('2024-03-15T08:00:00', { isBooked: true, isRatable: true });
  expect(getBookState(past, true, 3, new Date(2024, 2, 16))?.label).toBe('Booked');
  expect(getBookState(past, false, 3, new Date(2024, 2, 16))).toBeUndefined();
});

test.each([
  ['/wellnesstraining/activities/42', '42'],
  ['42', '42'],
  [undefined, null],
])('the activity %s is asked for as %s', (path, id) => {
  expect(getActivityId({ name: 'Yoga', '@id': path })).toBe(id);
});

test('of two ratings of a class the later one counts, and what rates no class does not', () => {
  const rate = (containerId: string, rating: number) => ({ containerId, rating }) as StoredFeedback;
  const ratings = getRatings([rate('a', 2), rate('gymTempContainerId', -1), rate('a', 5)]);
  expect([...ratings].map(([id, { rating }]) => [id, rating])).toEqual([['a', 5]]);
  expect(getRatings('Meteor not connected').size).toBe(0);
});
