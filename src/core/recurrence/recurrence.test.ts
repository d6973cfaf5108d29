import { CondoTz } from '~/core/buildings/CondoTz';
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import {
  convertToDovraFrequency,
  convertToDovraWeekDays,
  convertToRRuleFrequency,
  convertToRRuleWeekdays,
  getOccurrenceDays,
  getRecurrenceInput,
  getRepeatText,
  type Recurrence,
  RRuleToText,
} from '.';

test('weekdays and frequencies are translated both ways', () => {
  expect(convertToDovraWeekDays([0, 6, 7])).toEqual([1, 0]);
  expect(convertToRRuleWeekdays([0, 1, -1])).toEqual([6, 0]);
  expect(convertToDovraWeekDays()).toEqual([]);
  const names = ['DAILY', 'WEEKLY', 'MONTHLY', 'NO'];
  expect(names.map(convertToRRuleFrequency).map(convertToDovraFrequency)).toEqual([...names.slice(0, 3), 'UNKNOWN']);
});

describe.each([
  ['Europe/Paris', 'Europe/Paris'],
  ['Europe/Paris', 'America/Los_Angeles'],
  ['Europe/Paris', 'Pacific/Auckland'],
  ['America/New_York', 'Asia/Kolkata'],
])('a building in %s seen from %s', (buildingZone, deviceZone) => {
  beforeEach(() => {
    setDeviceZone(deviceZone);
    CondoTz.instance.setTZ(buildingZone);
  });
  afterEach(() => jest.useRealTimers());

  const none = { byweekday: [], byPosInMonth: [], byMonthDay: [] };
  test.each<[rule: string, expected: object]>([
    ['FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,WE', { ...none, frequency: 'WEEKLY', interval: 2, byweekday: [1, 3] }],
    ['FREQ=DAILY', { ...none, frequency: 'DAILY', interval: 1 }],
    ['FREQ=MONTHLY;BYDAY=SU;BYSETPOS=-1', { ...none, frequency: 'MONTHLY', byweekday: [0], byPosInMonth: [-1] }],
    ['FREQ=MONTHLY;INTERVAL=3;BYMONTHDAY=31', { ...none, frequency: 'MONTHLY', interval: 3, byMonthDay: [31] }],
    ['FREQ=WEEKLY', { ...none, frequency: 'WEEKLY', byweekday: [3] }], // on the weekday of its first day
    ['FREQ=YEARLY;BYMONTHDAY=5', { frequency: 'UNKNOWN' }],
  ])('%s is read from a stored recurrence', (rule, expected) => {
    const rruleString = `DTSTART:20200101T000000Z\nRRULE:${rule};UNTIL=20210101T000000Z\nEXDATE:20200108T000000Z`;
    const stored = { rruleString, endDate: '2024-06-30', frequency: 'DAILY', byweekday: [6] };
    const days = { startDate: '2024-05-08', endDate: '2024-06-30' };
    expect(getRecurrenceInput(stored, '2024-05-08')).toMatchObject({ ...days, ...expected });
    expect(getRecurrenceInput({ rruleString: rule, endDate: '2024-06-30' }, '2024-05-08')).toMatchObject(expected);
  });

  test.each<[recurrence: Recurrence, start: string | undefined, startDate: string, endDate: string]>([
    [{ endDate: '2024-05-20' }, '2024-05-08', '2024-05-08', '2024-05-20'],
    [{ endDate: '2024-05-01' }, '2024-05-08', '2024-05-08', '2024-05-08'],
    [{}, '2024-05-08', '2024-05-08', '2024-05-08'],
    [{}, '2024-02-01', '2024-02-01', '2024-03-01'],
    [{ endDate: null }, undefined, '2024-03-01', '2024-03-01'],
  ])('%j from %s lasts from %s to %s', (recurrence, start, startDate, endDate) => {
    jest.useFakeTimers({ now: new Date('2024-03-01T12:00:00Z') });
    const edited = { ...recurrence, frequency: 'WEEKLY', interval: 2, byweekday: [1] };
    expect(getRecurrenceInput(edited, start)).toEqual({ ...none, ...edited, startDate, endDate });
  });

  const span = 'Wed, May 8, 2024, until Sun, Jun 30, 2024';
  test.each([
    ['DAILY', 1, { byweekday: [0, 1, 2, 3, 4] }, 'every day, except weekends, from Wed, May 8, 2024 until Sun'],
    [
      'DAILY',
      1,
      { byweekday: [0, 1, 2, 3, 4, 5, 6] },
      'Recurs every day from Wed, May 8, 2024 until Sun, Jun 30, 2024',
    ],
    ['DAILY', 1, {}, 'Recurs every day from Wed, May 8, 2024 until Sun, Jun 30, 2024'],
    ['WEEKLY', 1, { byweekday: [2, 0] }, `Occurs every week on Monday, Wednesday starting ${span}`],
    ['WEEKLY', 3, { byweekday: [6, 5, 4, 3, 2, 1, 0] }, `Occurs every 3 weeks on all days starting ${span}`],
    ['MONTHLY', 1, { bymonthday: [31] }, `Occurs every month on 31 starting ${span}`],
    ['MONTHLY', 2, { bysetpos: [-1], byweekday: [6] }, `Occurs every 2 months on the last Sunday starting ${span}`],
  ])('%s every %i with %j reads as a sentence', (frequency, interval, days, text) => {
    const freq = convertToRRuleFrequency(frequency);
    const rule = { freq, interval, dtstart: '2024-05-08', until: '2024-06-30T23:59', ...days };
    expect(RRuleToText(rule)).toContain(text);
  });
});

test('a rule of another frequency says nothing, and no recurrence stays none', () => {
  const freq = convertToRRuleFrequency('NO');
  expect(RRuleToText({ freq, interval: 1, dtstart: '2024-05-08', until: '2024-06-30' })).toBe('');
  expect(getRecurrenceInput(null)).toBeNull();
});

test.each([
  ['fr-FR', 'Se répète toutes les semaines (lundi, mercredi), du '],
  ['de-DE', 'Wiederholt sich jede Woche (Montag, Mittwoch), von '],
])('in %s, weekdays are written as the language does', (language, text) => {
  jest.isolateModules(() => {
    jest.doMock('~/platform/locale', () => ({
      deviceLanguage: () => language,
      forbidRightToLeft: () => undefined,
      declareLanguage: () => undefined,
    }));
    const recurrence = require('.') as typeof import('.');
    const freq = convertToRRuleFrequency('WEEKLY');
    const rule = { freq, interval: 1, dtstart: '2024-05-08', until: '2024-06-30', byweekday: [2, 0] };
    expect(recurrence.RRuleToText(rule)).toContain(text);
  });
});

test('the days of a rule lie between two days, both included, without those taken out', () => {
  const rule = 'DTSTART:20240506T090000Z\nRRULE:FREQ=WEEKLY;UNTIL=20240701T000000Z;BYDAY=MO\nEXDATE:20240520T090000Z';
  expect(getOccurrenceDays(rule, '2024-05-13', '2024-06-03')).toEqual(['2024-05-13', '2024-05-27', '2024-06-03']);
  expect(getRepeatText({ rruleString: rule })).toBe('Recurring weekly');
  expect(getRepeatText(null)).toBe('');
});

test.each([
  'FREQ=WEEKLY;INTERVAL=-1',
  'FREQ=WEEKLY;INTERVAL=0',
  'FREQ=WEEKLY;INTERVAL=1.5',
  'FREQ=HOURLY',
  'FREQ=WEEKLY;BYDAY=XX',
  'null',
])('%s has no days, and leaves the others alone', (rule) => {
  jest.spyOn(console, 'warn').mockReturnValue();
  const rruleString = `DTSTART:20240506T090000Z\nRRULE:${rule}`;
  expect(getOccurrenceDays(rruleString, '2024-05-13', '2024-06-03')).toEqual([]);
  expect(getRecurrenceInput({ rruleString }, '2024-05-13')).toMatchObject({ startDate: '2024-05-13' });
});
