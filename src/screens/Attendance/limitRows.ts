/*
 * Turns a policy and the follow-up data computed from it into rows for display: a title, an amount
 * such as "2.5/3" and whether the limit is met. Weekly amounts and their state are taken from the
 * follow-up data, while those of longer periods are derived from the remaining days that the
 * caller passes. All three arguments must therefore belong to the same policy.
 */
import { capitalize, decapitalize, toWord } from '~/core/texts';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { t } from '~/translations';
import type { FollowUpData } from './policyRules';

interface LimitRow {
  key: 'period' | 'week' | 'fixedDays';
  title: string;
  /** How much of the limit is used, or the limit alone. */
  amount: string;
  /** Unknown where only the limit is shown. */
  isMet?: boolean;
}

type PeriodKey = FollowUpData['daysTypeKey'];
type Policy = UserPolicyRulesConfigFragment;

/**
 * Handed to the translation as it_prefix. The Record type demands an entry for each period key.
 */
const italianPrefixes: Record<PeriodKey, string> = { COMMON__QUARTER: 'per', MONTH: 'al', WEEK: 'a' };

/** "On-site day(s) per week" */
const getTitle = ({ policyTypeKey }: FollowUpData, key: PeriodKey) =>
  capitalize(
    t('ATTENDANCE__MAXIMUM_DAYS', {
      statusType: decapitalize(t(policyTypeKey)),
      daysType: toWord(t(key)),
      it_prefix: italianPrefixes[key],
    }),
  );

/** The limits that a policy sets. Without the remaining days, that of a month or a quarter stands alone. */
export const getLimitRows = (policy: Policy, data: FollowUpData, remainingDays?: number): LimitRow[] => {
  const { periodType, fixedDaysType } = policy;
  // A limit that isn't set becomes 0, and 0 gives no row.
  const [maxDays, maximumPerWeek] = [policy.maxDays ?? 0, policy.maximumPerWeek ?? 0];
  const rows: LimitRow[] = [];
  if (maxDays > 0 && periodType !== 'weekly') {
    const title = getTitle(data, data.daysTypeKey);
    // Only undefined means unknown, as 0 and negative numbers are real answers: of 10 days, 0 left
    // gives "10/10" and is met, -1 left gives "11/10" and isn't.
    rows.push(
      remainingDays === undefined
        ? { key: 'period', title, amount: `${maxDays}` }
        : { key: 'period', title, amount: `${maxDays - remainingDays}/${maxDays}`, isMet: remainingDays >= 0 },
    );
  }
  const ofWeek = (key: LimitRow['key'], periodKey: PeriodKey, limit: number): LimitRow => ({
    key,
    title: getTitle(data, periodKey),
    amount: `${data.policyDays}/${limit}`,
    isMet: data.isMaxDaysValidated,
  });
  // A weekly period is counted from the days themselves and needs no remaining days. This case and
  // the one above exclude each other, so at most one row has the key 'period'.
  if (maxDays > 0 && periodType === 'weekly') rows.push(ofWeek('period', data.daysTypeKey, maxDays));
  if (maximumPerWeek > 0) rows.push(ofWeek('week', 'WEEK', maximumPerWeek));
  // The text is null when the policy fixes no days.
  if (data.fixedDaysStr) {
    rows.push({
      key: 'fixedDays',
      title: t(fixedDaysType === 'onsite' ? 'ATTENDANCE__FIXED_ONSITE_DAYS' : 'ATTENDANCE__FIXED_REMOTE_DAYS'),
      amount: data.fixedDaysStr,
      isMet: data.isFixedDaysValidated,
    });
  }
  return rows;
};
