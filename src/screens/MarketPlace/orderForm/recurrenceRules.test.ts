import { getRecurSentence } from '../recurSentence';
import { emptyDraft } from './orderRules';
import {
  applyCheck,
  changeDays,
  changeFrequency,
  getCheckAfter,
  getCheckedEnd,
  getClosedWeekdays,
  readInterval,
  readOccurrences,
} from './recurrenceRules';

const openedDays = { monday: ['09:00'], tuesday: [], friday: ['09:00'] };
/** A Monday. */
const start = '11/01/2027';

test('days follow from the frequency, and the frequency from the days', () => {
  expect(getClosedWeekdays(openedDays)).toEqual(['tuesday', 'wednesday', 'thursday', 'saturday', 'sunday']);
  expect(changeFrequency('daily', start, openedDays).recurring_days).toEqual(['monday', 'friday']);
  expect(changeFrequency('weekly', start, openedDays).recurring_days).toEqual(['monday']);
  expect(changeFrequency('monthly', start, openedDays).recurring_days).toEqual([]);

  const former = { recurring_days: ['monday' as const] };
  const all = { recurring_frequency: 'daily', recurring_days: ['friday', 'monday'] };
  expect(changeDays(['friday', 'monday'], former, openedDays)).toEqual(all);
  expect(changeDays([], former, openedDays)).toEqual({ recurring_frequency: 'weekly', recurring_days: ['monday'] });
});

test('what is typed stays within its bounds', () => {
  expect(['15', '3', '0', ''].map(readInterval)).toEqual([12, 3, -1, -1]);
  expect(['1000', '999', 'x'].map(readOccurrences)).toEqual([undefined, 999, -1]);
});

test('a series is checked for a count or for its last day, and takes the other from the answer', () => {
  const endDate = '11/04/2027';
  expect(getCheckedEnd({ count: 4 })).toEqual({ count: 4, date: '' });
  expect(applyCheck({ count: 4 }, { occurences: 4, endDate })).toEqual({
    recurring_occurence: 4,
    recurring_end_date: endDate,
  });
  expect(getCheckedEnd({ endDate })).toEqual({ count: 0, date: endDate });
  expect(applyCheck({ endDate }, { occurences: 3, endDate })).toEqual({ recurring_occurence: 4 });
  expect(applyCheck({ endDate, isByWeekday: true }, { occurences: 3 })).toEqual({ recurring_occurence: 5 });
});

test('a change of the rule keeps the last day or the count, whichever was given last', () => {
  const change = { recurring_month: 'aproximative' as const };
  const rule = { ...emptyDraft, ...change, recurring_occurence: 3 };
  expect(getCheckAfter(rule, change, false)).toEqual({ count: 3 });
  const endDate = '11/04/2027';
  const ending = { ...rule, recurring_end_date: endDate };
  expect(getCheckAfter(ending, change, false)).toEqual({ endDate, isByWeekday: true });
  expect(getCheckAfter(ending, change, true)).toEqual({ count: 3 });
  expect(getCheckAfter(ending, { recurring_end_date: endDate }, true)).toEqual({ endDate, isByWeekday: false });
});

test.each([
  [{ recurring_frequency: 'monthly', recurring_month: 'exact' }, 'Recurs every month the 11th'],
  [{ recurring_frequency: 'monthly', recurring_frequency_nb: -1 }, 'Recurs every month the 11th'],
  [
    { recurring_frequency: 'monthly', recurring_frequency_nb: 3, recurring_month: 'aproximative' },
    'Recurs every 3 months on the second Monday',
  ],
  [
    { recurring_frequency: 'weekly', recurring_days: ['monday', '', 'friday'], recurring_end_date: '29/01/2027' },
    'Recurs every Monday, Friday, from Jan 11, 2027 to Jan 29, 2027',
  ],
])('%p reads "%s"', (rule, sentence) => {
  expect(getRecurSentence({ day_selected: start, ...rule })).toBe(sentence);
});
