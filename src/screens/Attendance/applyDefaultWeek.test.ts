import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { applyDefaultWeek } from './applyDefaultWeek';
import type { AttendanceSettings, DayStatus, MarkedDays } from './attendanceTypes';

/**
 * A Monday, so no day of the default week, 9 to 15 March, lies in the past.
 */
const now = new Date(2026, 2, 9);
const wholeWeek = [1, 2, 3, 4, 5].map((day) => ({ day, status: ['onSite'] }));
/**
 * Without blockLimitReached the rule would be ignored and all five days declared.
 */
const threeDays = { daysType: 'onsite', periodType: 'weekly', maxDays: 3, blockLimitReached: true };
const tenAMonth = { daysType: 'onsite', periodType: 'monthly', maxDays: 10, blockLimitReached: true };

interface Case {
  policy?: object;
  week?: AttendanceSettings['defaultWeek'];
  markedDays?: MarkedDays;
  windows?: Partial<AttendanceSettings>;
  remainingDays?: number;
  selectedDay?: string;
  refuse?: string;
}

const apply = async ({ policy, week = wholeWeek, markedDays = {}, windows, refuse, remainingDays, ...given }: Case) => {
  const declared: Record<string, DayStatus> = {};
  const declare = async (value: DayStatus, day: string) => {
    // Returns before recording, so a refused day is missing from the result.
    if (day === refuse) return 'Maximum capacity';
    declared[day] = value;
    return null;
  };
  const findRemainingDays = async () => remainingDays;
  const config: AttendanceSettings = {
    statusList: [],
    workingDays: null,
    fillInAdvance: null,
    modifyPrevious: null,
    policyRules: policy ? [policy as UserPolicyRulesConfigFragment] : [],
    defaultWeek: week,
    ...windows,
  };
  const outcome = await applyDefaultWeek({
    selectedDay: '2026-03-11',
    ...given,
    config,
    markedDays,
    findRemainingDays,
    declare,
    now,
  });
  const days = Object.keys(declared).map((day) => day.slice(-2));
  return { days: days.join(' '), declared, ...outcome };
};

// With three days a week the budget runs 2, 1, 0, then -1 on Thursday. If Monday is on site
// already it starts at 2, but Monday frees what it takes, so Thursday is still the first refusal.
test.each<[string, Case, string, string, RegExp]>([
  ['a free week', {}, '09 10 11 12 13', 'success', /successfully applied/],
  ['days that the policy refuses', { policy: threeDays }, '09 10 11', 'warning', /: Thu, Fri$/],
  [
    'a day that counts already',
    { policy: threeDays, markedDays: { '2026-03-09': { fullday: 'onSite' } } },
    '09 10 11',
    'warning',
    /: Thu, Fri$/,
  ],
  ['what is left of the month', { policy: tenAMonth, remainingDays: 4 }, '09 10 11 12', 'warning', /settings/],
  ['a month of which nothing is known', { policy: tenAMonth }, '09 10 11 12 13', 'success', /applied/],
  ['a refusal of the server', { refuse: '2026-03-10' }, '09 11 12 13', 'warning', /^Tue: Maximum capacity$/],
  [
    'an imported day',
    { markedDays: { '2026-03-10': { fullday: 'holidays', isSynced: true } } },
    '09 11 12 13',
    'warning',
    /external source: Tue$/,
  ],
  [
    'days that are locked',
    { selectedDay: '2026-03-18', windows: { fillInAdvance: { value: 0, unit: 'week' } } },
    '',
    'error',
    /blocked days/,
  ],
])('%s', async (_, given, days, type, text) => {
  expect(await apply(given)).toMatchObject({ days, type, text: expect.stringMatching(text) });
});

// Monday has nothing to apply and is skipped. Tuesday's open morning falls back to the whole day's
// "onSite".
test('what the typical week leaves open stays as it is', async () => {
  const week = [
    { day: 1, status: ['undeclared'] },
    { day: 2, status: ['undeclared', 'remote'] },
  ];
  const { declared } = await apply({ week, markedDays: { '2026-03-10': { fullday: 'onSite' } } });
  expect(declared).toEqual({ '2026-03-10': { morning: 'onSite', afternoon: 'remote' } });
});
