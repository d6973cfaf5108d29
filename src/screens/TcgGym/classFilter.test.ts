import { type ClassFilter, getComingClasses, getPlannedDays } from './classFilter';
import { findDayAt, findTopOfDay, layOutDays } from './planningLayout';
import type { GymClass } from './tcgService';

const hold = (_id: string, activityId: string, start: string, more: Partial<GymClass> = {}): GymClass => ({
  _id,
  classId: _id,
  activityId,
  activity: activityId,
  studio: 'Studio 1',
  start,
  end: start,
  ...more,
});

const activity = (_id: string, name: string, category: string, isEnabled = true) => ({
  _id,
  name,
  isEnabled,
  category: { _id: category },
});
const filter: ClassFilter = {
  activities: [
    activity('stretching', 'Étirements', 'calm'),
    activity('boxing', 'Boxe', 'cardio', false),
    activity('dance', 'Danse', 'unknown'),
  ],
  categories: [{ _id: 'calm', name: 'Bien-être' }],
  enabledClassType: { video: true, inPerson: true },
  query: '',
};

const classes = [
  hold('late', 'stretching', '2026-05-12T19:00:00', { isVideo: true }),
  hold('boxing', 'boxing', '2026-05-12T10:00:00'),
  hold('dance', 'dance', '2026-05-11T10:00:00'),
  hold('early', 'stretching', '2026-05-10T08:00:00'),
  hold('stranger', 'nobody knows', '2026-05-12T10:00:00'),
];

test.each([
  ['everything', {}, ['early', 'late'], ['early', 'dance', 'late']],
  ['no video', { enabledClassType: { video: false, inPerson: true } }, ['early'], ['early', 'dance']],
  ['a search without accents', { query: 'ETIR' }, ['early', 'late'], ['early', 'late']],
  ['a search for a category', { query: 'bien-etre' }, ['early', 'late'], ['early', 'late']],
  ['a search for a studio', { query: 'studio 2' }, [], []],
  ['no categories', { categories: undefined, query: 'nothing' }, [], ['early', 'dance', 'late']],
  ['no activities', { activities: undefined }, [], []],
])('what the tabs show with %s', (_case, change, coming, planned) => {
  const wanted = { ...filter, ...change };
  expect(getComingClasses(classes, wanted, '2026-05-10T08:00:00').map(({ _id }) => _id)).toEqual(coming);
  const days = getPlannedDays(classes, [], wanted);
  expect(days.flatMap((day) => day.classes.map(({ _id }) => _id))).toEqual(planned);
});

test('a class goes with the minute after its start', () => {
  const ids = getComingClasses(classes, filter, '2026-05-10T08:01:00').map(({ _id }) => _id);
  expect(ids).toEqual(['late']);
});

test('only the booked hours of a class are marked in the planning', () => {
  const booking = { ...hold('booking', 'stretching', '2026-05-10T08:00:00'), classId: 'early' };
  const isBooked = (start: string) =>
    getPlannedDays(classes, [{ ...booking, start, end: start }], filter)[0]?.classes[0]?.isBooked;
  expect(isBooked('2026-05-10T08:00:00')).toBe(true);
  expect(isBooked('2026-05-17T08:00:00')).toBe(false);
});

test('days and places in the list lead to each other', () => {
  const heights = { head: 40, row: 60 };
  const lines = layOutDays(getPlannedDays(classes, [], filter), heights);
  expect(['2026-05-01', '2026-05-11', '2026-05-12', '2026-05-13'].map((day) => findTopOfDay(lines, day))).toEqual([
    0,
    100,
    200,
    undefined,
  ]);
  expect([0, 29, 31, 100, 200, 400].map((offset) => findDayAt(lines, offset, heights))).toEqual([
    '2026-05-10',
    '2026-05-10',
    '2026-05-11',
    '2026-05-11',
    '2026-05-12',
    undefined,
  ]);
});
