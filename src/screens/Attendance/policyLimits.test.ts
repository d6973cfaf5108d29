/*
 * Checks when a policy holds back further days, both for chosen dates and for a weekday of a
 * typical week, and how the follow-up counts the selected week. The cases change one base policy,
 * three on-site days a week with blocking on, and describe the user's days as statuses by date. A
 * result of 'onsite' means that no such day can be added, undefined that there is room.
 */
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import type { AttendanceEntry } from './attendanceTypes';
import { getDisabledKind, getDisabledKindOfWeekday, spreadOverMonths } from './policyLimits';
import { getFollowUpData } from './policyRules';

const rule = (change: Partial<UserPolicyRulesConfigFragment>): UserPolicyRulesConfigFragment => ({
  policyId: 'rule',
  status: null,
  maxDays: 3,
  fixedDays: null,
  daysType: 'onsite',
  fixedDaysType: null,
  periodType: 'weekly',
  maximumPerWeek: null,
  fixedRemoteDays: null,
  blockLimitReached: true,
  ...change,
});
/**
 * A date without a time is read as UTC, so the weekday is read in UTC too and doesn't shift with
 * the time zone. Sunday becomes 7 here, while policies and typical weeks below use 0; the rules
 * take the day modulo 7.
 */
const toEntries = (days: Record<string, string[]>): AttendanceEntry[] =>
  Object.entries(days).map(([dayString, status]) => ({ day: new Date(dayString).getUTCDay() || 7, dayString, status }));
const know = (days: Record<string, string[]>) =>
  new Map(toEntries(days).map((entry) => [entry.dayString ?? '', entry]));

const [monday, tuesday, wednesday, thursday] = ['2026-03-09', '2026-03-10', '2026-03-11', '2026-03-12'] as const;
/**
 * Counts as 1 + 1 + 0.5 = 2.5 days on site: a place after the status doesn't matter, and a day
 * with two statuses is split in halves.
 */
const twoAndAHalf = { [monday]: ['onSite'], [tuesday]: ['onSite - quay'], [wednesday]: ['onSite', 'remote'] };
const monthly = { periodType: 'monthly', maxDays: 10 };
const left = (count: number) => ({ '2026-03': { count, periodId: '2026-03' } });

// Several chosen days are taken in turn. With two left, the third day finds 2 - 2 = 0 and is held
// back. Days that are on site already add nothing, so they pass even with 0 left. The days over
// New Year fall in one week, whose limit of 2 is used up before the third.
test.each([
  ['a week with half a day left', {}, twoAndAHalf, [thursday], {}, false],
  ['a full week', {}, { ...twoAndAHalf, [thursday]: ['onSite'] }, [monday], {}, true],
  [
    'a full week where limits are only shown',
    { blockLimitReached: false },
    { ...twoAndAHalf, [thursday]: ['onSite'] },
    [monday],
    {},
    false,
  ],
  ['a month with nothing left', monthly, {}, [monday], left(0), true],
  ['a month of which nothing is known', monthly, {}, [monday], {}, false],
  ['no limit by month', { ...monthly, maxDays: 0 }, {}, [monday], left(-4), false],
  ['two days where two are left', monthly, {}, [monday, tuesday], left(2), false],
  ['three days where two are left', monthly, {}, [monday, tuesday, wednesday], left(2), true],
  [
    'days that count already',
    monthly,
    { [monday]: ['onSite'], [tuesday]: ['onSite'] },
    [monday, tuesday],
    left(0),
    false,
  ],
  ['two days of a week that takes two', { ...monthly, maximumPerWeek: 2 }, {}, [monday, tuesday], left(9), false],
  [
    'three days of a week that takes two',
    { ...monthly, maximumPerWeek: 2 },
    {},
    [monday, tuesday, thursday],
    left(9),
    true,
  ],
  ['a week over New Year', { maxDays: 2 }, {}, ['2026-12-31', '2027-01-01', '2027-01-02'], {}, true],
] as const)('%s', (_, change, days, chosen, remaining, isFull) => {
  const kind = getDisabledKind(rule(change), chosen, know(days as Record<string, string[]>), remaining);
  expect(kind).toBe(isFull ? 'onsite' : undefined);
});

test('the months of a quarter share what is left, also over New Year', () => {
  const shared = { count: 5, periodId: '2026-11' };
  const answer = { remainingDays: 5, periodStart: '2026-11-01', periodEnd: '2027-01-31' };
  expect(spreadOverMonths(answer)).toEqual({ '2026-11': shared, '2026-12': shared, '2027-01': shared });
  // One day in November and two in December use the same count of 2, so the third finds nothing
  // left. Counted month by month, they would all fit.
  const days = ['2026-11-30', '2026-12-01', '2026-12-14'];
  const quarterly = rule({ periodType: 'quarterly', maxDays: 20 });
  expect(getDisabledKind(quarterly, days, new Map(), spreadOverMonths({ ...answer, remainingDays: 2 }))).toBe('onsite');
});

test.each([
  [{}, 'onsite'],
  [{ maxDays: 4 }, undefined],
  [{ blockLimitReached: false }, undefined],
])('a typical week with three other days on site and %p holds back %p', (change, kind) => {
  // Sunday is the day being edited, so its own status is left out: the other three reach a limit
  // of 3 but not one of 4.
  const defaultWeek = [1, 2, 3, 0].map((day) => ({ day, status: ['onSite'] }));
  expect(getDisabledKindOfWeekday({ policy: rule(change), defaultWeek, weekday: 0 })).toBe(kind);
});

test('the follow-up counts the week of the day, and asks for the fixed days', () => {
  // Seven more days make ten entries, which is more than a week, so the follow-up has to pick out
  // the week of the given date.
  const lastWeek = Object.fromEntries([2, 3, 4, 5, 6, 7, 8].map((day) => [`2026-03-0${day}`, ['onSite']]));
  const entries = toEntries({ ...lastWeek, ...twoAndAHalf });
  const policy = rule({ fixedDays: [0, 3, 1], fixedDaysType: 'onsite' });
  const view = { date: monday, isWeekMode: true };
  expect(getFollowUpData(policy, entries, view)).toMatchObject({
    policyDays: 2.5,
    isMaxDaysValidated: true,
    isFixedDaysValidated: true,
    fixedDaysStr: 'Mon, Wed, Sun',
  });
  // Tuesday is spent on site, so a fixed remote Tuesday isn't kept.
  const remote = getFollowUpData(rule({ fixedDays: [2], fixedDaysType: 'remote' }), entries, view);
  expect(remote.isFixedDaysValidated).toBe(false);
});
