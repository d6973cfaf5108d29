/*
 * Measures a user's days against an attendance policy. Statuses are matched to a kind of place and
 * counted in whole or half days, and getFollowUpData adds these up for one week and compares them
 * with the weekly limit and the fixed days. It first narrows the entries to what is shown, then to
 * the week of the selected day.
 */
import { getMonthWeeks, getWeek } from '~/components/PvCalendar';
import { toISOShortDate } from '~/core/dates';
import { shortenWeekday } from '~/core/texts';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { t } from '~/translations';
import type { AttendanceEntry, AttendanceStatusId } from './attendanceTypes';

type Policy = UserPolicyRulesConfigFragment;

/**
 * Ignores case and whatever surrounds the kind, so "onSite" and "onSite - quay" are both "onsite".
 */
export const isOfKind = (status: AttendanceStatusId, kind: string) => status.toLowerCase().includes(kind.toLowerCase());

/** How much of a day is spent in a kind of place, "onsite" or "remote": 1, 0.5 or nothing. */
export const countDay = (statuses: readonly (AttendanceStatusId | null | undefined)[] = [], kind?: string | null) => {
  const found = statuses.filter((status) => status && kind && isOfKind(status, kind));
  // A single status stands for the whole day, otherwise each one is a half: ['onSite', null] gives
  // 1 / 2 = 0.5. No status at all gives 0.
  return found.length / (statuses.length === 1 ? 1 : 2);
};

/** The most days of the counted kind in a week; 0 for no limit. */
export const getWeekLimit = ({ periodType, maxDays, maximumPerWeek }: Policy) =>
  (periodType === 'weekly' ? maxDays : maximumPerWeek) ?? 0;

interface View {
  /** The selected day. */
  date?: string;
  isWeekMode?: boolean;
  remainingDays?: number;
}

const getShownEntries = (entries: readonly AttendanceEntry[], { date, isWeekMode }: View) => {
  if (isWeekMode || !date) return entries;
  const shownDays = new Set(getMonthWeeks(date).flat());
  const today = toISOShortDate(new Date());
  return entries.filter(({ dayString = today }) => shownDays.has(dayString));
};

const getWeekEntries = (entries: readonly AttendanceEntry[], date?: string) => {
  // Seven entries or fewer are taken for one week as they stand, so a typical week needs no day
  // strings.
  if (!date || entries.length <= 7) return entries;
  // A selected day that isn't among the entries leaves nothing to count: the sum is 0 and the
  // fixed days pass.
  if (!entries.some(({ dayString }) => dayString === date)) return [];
  const week = getWeek(date);
  return entries.filter(({ dayString }) => dayString && week.includes(dayString));
};

const periodKeys: Record<string, 'WEEK' | 'MONTH' | 'COMMON__QUARTER'> = {
  weekly: 'WEEK',
  monthly: 'MONTH',
  quarterly: 'COMMON__QUARTER',
};

/** Monday first, Sunday last. */
const nameDays = (days: readonly number[]) =>
  [...days]
    .sort((one, other) => (one || 7) - (other || 7))
    .map((day) => shortenWeekday(t('WEEKDAYS_LONG')[(day + 6) % 7]))
    .join(', ');

/** How the user stands against the limits of the policy, in the week or month that is shown. */
export const getFollowUpData = (policy: Policy, entries: readonly AttendanceEntry[], view: View) => {
  // Outside week mode, the entries are first cut to the weeks of the shown month. A selected day
  // then still narrows more than seven of them to its own week.
  const week = getWeekEntries(getShownEntries(entries, view), view.date);
  const kind = policy.daysType ?? 'onsite';
  const policyDays = week.reduce((sum, { status }) => sum + countDay(status, kind), 0);
  // Copied because sort works in place and would reorder the policy's own array. Sunday, 0, comes
  // first here; nameDays puts it last for display.
  const fixedDays = [...(policy.fixedDays ?? [])].sort();
  const fixedKind = policy.fixedDaysType ?? 'onsite';
  return {
    policyDays,
    daysTypeKey: periodKeys[policy.periodType ?? ''] ?? ('WEEK' as const),
    policyTypeKey:
      policy.daysType === 'remote'
        ? ('ATTENDANCE__SETTINGS_REMOTE_DAYS' as const)
        : ('ATTENDANCE__SETTINGS_ONSITE_DAYS' as const),
    isMaxDaysValidated: policyDays <= getWeekLimit(policy),
    isMaxDaysValidatedO: (view.remainingDays ?? 0) >= 0,
    fixedDays,
    isFixedDaysValidated: week.every(
      ({ day, status }) => !fixedDays.includes(day % 7) || status.some((one) => isOfKind(one, fixedKind)),
    ),
    fixedDaysStr: fixedDays.length > 0 ? nameDays(fixedDays) : null,
  };
};

export type FollowUpData = ReturnType<typeof getFollowUpData>;
