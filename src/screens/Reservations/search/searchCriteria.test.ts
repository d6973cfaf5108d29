import type { ResourceFilterCriteria } from '~/screens/Booking';
import {
  chooseDuration,
  durationChoices,
  fitSearchDates,
  getDefaultResourceFilters,
  isSameSearch,
} from './searchCriteria';

const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
const endOfDay = new Date(2026, 5, 1, 23, 59, 59, 999);
const { wholeDay, morning, other } = durationChoices;

type Dates = Pick<ResourceFilterCriteria, 'startDate' | 'endDate'>;
type Case = [name: string, now: Date, choices: ResourceFilterCriteria[], dates: Dates];

test.each<Case>([
  ['nothing', at(10, 7), [{ favorite: true }], {}],
  ['half an hour, which begins soon', at(10, 7), [chooseDuration(30)], { startDate: at(10, 15), endDate: at(10, 45) }],
  ['half an hour at a full hour', at(10), [chooseDuration(30)], { startDate: at(10), endDate: at(10, 30) }],
  [
    'an end of its own, after a duration',
    at(10, 7),
    [chooseDuration(30), { endDate: at(11, 30), duration: other }],
    { startDate: at(10, 15), endDate: at(11, 30) },
  ],
  [
    'a start after the end',
    at(9),
    [{ startDate: at(10), endDate: at(11), duration: other }, { startDate: at(12) }],
    { startDate: at(12), endDate: at(12, 15) },
  ],
  ['a start alone', at(9), [{ startDate: at(14) }], { startDate: at(14), endDate: undefined }],
  ['today, all day', at(9), [chooseDuration(wholeDay)], {}],
  ['the morning', at(8), [chooseDuration(morning)], { startDate: at(8), endDate: endOfDay }],
  [
    'another length for the same start',
    at(8),
    [{ startDate: at(14) }, chooseDuration(90), chooseDuration(60)],
    { startDate: at(14), endDate: at(15) },
  ],
])('somebody chooses %s', (_, now, choices, dates) => {
  let criteria = getDefaultResourceFilters();
  for (const choice of choices) criteria = fitSearchDates({ ...criteria, ...choice }, now);
  const { startDate, endDate } = criteria;
  expect({ startDate, endDate }).toEqual({ startDate: dates.startDate, endDate: dates.endDate });
});

test.each<[ResourceFilterCriteria, boolean]>([
  [{}, true],
  [{ searchText: '', tags: [], floor: undefined, wholeDay: false }, true],
  [{ searchText: 'canal' }, false],
  [{ floor: 0 }, false],
  [{ favorite: true }, false],
  [{ services: ['wifi'] }, false],
])('%j leaves the search as it was: %p', (change, isSame) => {
  expect(isSameSearch({ ...getDefaultResourceFilters(), ...change }, getDefaultResourceFilters())).toBe(isSame);
});
