/*
 * Checks which recurrence the editor begins with, and how a change of frequency or month mode
 * takes its days from the start date as the building's time zone sees it.
 */
import { CondoTz } from '~/core/buildings/CondoTz';
import { MonthMode, type RecurrenceInput } from '~/core/recurrence';
import { changeFrequency, changeMonthMode, getMonthMode, getShownDays, startEditing } from './editorRules';

const wednesday = '2024-05-08';
const none = { interval: 1, byweekday: [], byPosInMonth: [], byMonthDay: [] };
const days = { startDate: wednesday, endDate: '2024-06-30' };
const onThe13th: RecurrenceInput = { ...none, ...days, frequency: 'MONTHLY', interval: 2, byMonthDay: [13] };
const lastSunday: RecurrenceInput = { ...none, ...days, frequency: 'MONTHLY', byweekday: [0], byPosInMonth: [-1] };
/**
 * Has a frequency and dates but no days, so a stored recurrence wins over it.
 */
const empty: RecurrenceInput = { ...none, ...days, frequency: 'WEEKLY' };

test.each([
  ['nothing', undefined, undefined, { ...none, frequency: 'NO', startDate: wednesday, endDate: wednesday }],
  ['what the form has, not a mixture', lastSunday, onThe13th, lastSunday],
  ['what is stored', empty, onThe13th, onThe13th],
  ['what is stored, without a form', null, onThe13th, onThe13th],
  ['a recurrence without days', empty, null, empty],
])('begins with %s', (_, recurrenceInput, originRecurrenceInput, edited) => {
  expect(startEditing({ recurrenceInput, originRecurrenceInput, startDate: wednesday })).toEqual(edited);
});

test.each(['Europe/Paris', 'America/New_York', 'Asia/Kolkata'])('follows the first day in %s', (zone) => {
  CondoTz.instance.setTZ(zone);
  // Both instants are 8 May locally: 00:30 in Paris, two hours ahead of UTC, and 23:30 in New
  // York, four hours behind. Reading the day in UTC would give the 7th and the 9th.
  const startDate = { 'Europe/Paris': '2024-05-07T22:30Z', 'America/New_York': '2024-05-09T03:30Z' }[zone] ?? wednesday;
  const start = startEditing({ startDate });
  expect(changeFrequency(start, 'DAILY').byweekday).toEqual([1, 2, 3, 4, 5]);
  expect(changeFrequency(start, 'WEEKLY')).toMatchObject({ ...none, byweekday: [3] });

  // The position begins at 1 whatever the date is; only the weekday, 3, comes from the start.
  const monthly = changeFrequency(start, 'MONTHLY');
  expect(monthly).toMatchObject({ ...none, byweekday: [3], byPosInMonth: [1] });
  const byDay = changeMonthMode(monthly, MonthMode.day);
  expect(byDay).toMatchObject({ ...none, byMonthDay: [8] });
  expect(getMonthMode(byDay)).toBe(MonthMode.day);
  // Going to a day and back gives the same value, since both changes begin from the start date.
  expect(changeMonthMode(byDay, MonthMode.weekday)).toEqual(monthly);
  expect(getShownDays(byDay)).toEqual({ weekday: 3, position: 1, monthDay: 8 });
});
