/*
 * Runs policies and typical weeks through getFollowUpData and then getLimitRows, and compares the
 * rows as short texts made of title, amount and state. The cases cover limits counted from the
 * week's own days, limits worked out from the remaining days, and a policy that sets none.
 */
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { getLimitRows } from './limitRows';
import { getFollowUpData } from './policyRules';

const weekly = { periodType: 'weekly', daysType: 'onsite', maxDays: 3 };
const monthly = { periodType: 'monthly', daysType: 'remote', maxDays: 10 };
const onSite = ['onSite'];

/** The first days of a typical week. */
const describeWeek = (rule: object, statuses: string[][], remainingDays?: number) => {
  const policy = { fixedDays: null, ...rule } as UserPolicyRulesConfigFragment;
  const days = statuses.map((status, index) => ({ day: index + 1, status }));
  // No date is passed on, so all the days given are counted as they stand.
  const rows = getLimitRows(policy, getFollowUpData(policy, days, { remainingDays }), remainingDays);
  return rows.map(({ title, amount, isMet }) => `${title}: ${amount} ${isMet ?? ''}`.trim());
};

// With 4 of 10 days left, 6 are used; with -1 left it is 11 of 10. In the longest case Monday is
// remote, which breaks the fixed on-site days, while Sunday has no entry and isn't held against
// the user.
test.each([
  [weekly, [onSite, onSite, ['onSite', 'remote']], undefined, ['On-site days per week: 2.5/3 true']],
  [weekly, [onSite, onSite, onSite, onSite], undefined, ['On-site days per week: 4/3 false']],
  [monthly, [], 4, ['Remote work days per month: 6/10 true']],
  [monthly, [], -1, ['Remote work days per month: 11/10 false']],
  [monthly, [], undefined, ['Remote work days per month: 10']],
  [
    { ...monthly, maximumPerWeek: 2, fixedDays: [1, 0], fixedDaysType: 'onsite' },
    [['remote']],
    4,
    [
      'Remote work days per month: 6/10 true',
      'Remote work days per week: 1/2 true',
      'Fixed on-site days: Mon, Sun false',
    ],
  ],
  [{ ...weekly, maxDays: 0 }, [onSite], undefined, []],
])('%j with %j and %p days left', (rule, statuses, remaining, rows) => {
  expect(describeWeek(rule, statuses, remaining)).toEqual(rows);
});
