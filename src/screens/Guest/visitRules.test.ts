/*
 * Checks the rules for the days of visits on plain objects, without a server: how a series spreads
 * among other visits, which of its days is shown for a given date, and how a status follows from
 * the record and today.
 */
import type { NewVisitFragment } from '~/graphql';
import { findVisitDay, getDayStatus, getVisitDays } from './visitRules';

/**
 * The cast allows a visit with only the fields that these tests need.
 */
const plan = (_id: string, startDate: string, startTime = '10:00') =>
  ({ _id, startDate, endDate: startDate, startTime, recurrence: null }) as NewVisitFragment;

/** Every Tuesday until the 23rd, but for the 9th. */
const weekly = {
  ...plan('weekly', '2026-06-02', '08:30'),
  endDate: '2026-06-23',
  recurrence: {
    endDate: '2026-06-23',
    rruleString:
      'DTSTART:20260602T000000Z\nRRULE:FREQ=WEEKLY;INTERVAL=1;UNTIL=20260623T000000Z\nEXDATE:20260609T000000Z',
  },
} as NewVisitFragment;

test.each([
  [
    '2026-06-01',
    ['2026-06-01 early', '2026-06-02 weekly', '2026-06-16 weekly', '2026-06-16 late', '2026-06-23 weekly'],
  ],
  ['2026-06-16', ['2026-06-16 weekly', '2026-06-16 late', '2026-06-23 weekly']],
  ['2026-06-24', []],
])('from %s on, each day of a series stands among the other visits', (from, days) => {
  // The list is out of order on purpose: on the 16th, "weekly" at 08:30 has to come before "late"
  // at 17:00.
  const visits = [plan('late', '2026-06-16', '17:00'), weekly, plan('early', '2026-06-01')];
  expect(getVisitDays(visits, from).map(({ _id, startDate }) => `${startDate} ${_id}`)).toEqual(days);
});

// The asked day or the next one wins; only when none follows does the last one count.
test.each([
  ['the day that was asked for', weekly, '2026-06-16', '2026-06-16'],
  ['the next one after a day that was taken out', weekly, '2026-06-09', '2026-06-16'],
  ['the last one of a series that is over', weekly, '2026-07-01', '2026-06-23'],
  ['the only day, wherever it was moved', plan('once', '2026-05-01'), '2026-06-01', '2026-05-01'],
])('a visit is shown on %s', (_, visit, from, day) => {
  expect(findVisitDay(visit, from)).toMatchObject({ startDate: day, endDate: day });
});

test.each([
  ['2026-06-03', 'upcoming'],
  ['2026-06-02', 'upcoming'],
  ['2026-06-01', 'notShown'],
  ['2026-05-31', 'checkedIn'],
])('on 3 June, a guest of %s is %s', (day, status) => {
  // Only 31 May has a record. Without one, yesterday, the 2nd, still counts as upcoming, and the
  // 1st as not shown.
  expect(getDayStatus({ '2026-05-31': 'checkedIn' }, day, '2026-06-03')).toBe(status);
});
