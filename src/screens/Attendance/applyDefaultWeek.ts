import { getWeek } from '~/components/PvCalendar';
import { readDate } from '~/core/dates';
import { withLabel } from '~/core/texts';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { t } from '~/translations';
import { defaultMarkedDay, getMonthOf, getWeekDay, isDayLocked } from './attendanceRules';
import type { AttendanceDefaultWeek, AttendanceSettings, DayStatus, MarkedDay, MarkedDays } from './attendanceTypes';
import { countDay, getWeekLimit } from './policyRules';

interface Application {
  config: AttendanceSettings;
  /** A day of the week that is filled. */
  selectedDay: string;
  markedDays: MarkedDays;
  /** What the policy leaves in the shown month or its quarter; only the week's own limit counts if nobody knows. */
  findRemainingDays: () => Promise<number | undefined>;
  /** Declares one day, and gives the text of a refusal. */
  declare: (value: DayStatus, day: string) => Promise<string | null>;
  now?: Date;
}

type Outcome = { type: 'success' | 'warning' | 'error'; text: string };

const isDeclared = (status: string | null | undefined) => Boolean(status) && status !== 'undeclared';

/** Whether there is anything in a typical week that could be applied. */
export const hasDefaultWeek = (week: readonly AttendanceDefaultWeek[] = []) =>
  week.some(({ status }) => status.some(isDeclared));

/** What is left open in the typical week stays as the day has it. */
const mergeDay = (status: readonly string[], { fullday, morning, afternoon }: MarkedDay): DayStatus => {
  const firstOf = (...values: (string | null | undefined)[]) => values.find(isDeclared);
  return status.length > 1
    ? { morning: firstOf(status[0], morning, fullday), afternoon: firstOf(status[1], afternoon, fullday) }
    : { fullday: firstOf(status[0], fullday) };
};

const countStatus = ({ fullday, morning, afternoon }: DayStatus, kind?: string | null) =>
  fullday ? countDay([fullday], kind) : countDay([morning, afternoon], kind);

/** How many days of the policy's kind may still be added to the week, counting the days of one month only. */
const getBudget = (
  policy: UserPolicyRulesConfigFragment,
  week: readonly string[],
  month: string,
  markedDays: MarkedDays,
  remainingDays?: number,
) => {
  const isWeekly = policy.periodType === 'weekly';
  const limit = getWeekLimit(policy);
  const counted = week.filter((day) => isWeekly || getMonthOf(day) === month);
  const used = counted.reduce((sum, day) => sum + countStatus(markedDays[day] ?? {}, policy.daysType), 0);
  const ofWeek = limit > 0 ? limit - used : Number.POSITIVE_INFINITY;
  const ofPeriod = isWeekly || !policy.maxDays ? undefined : remainingDays;
  return Math.min(ofWeek, ofPeriod ?? Number.POSITIVE_INFINITY);
};

const groupByMonth = (days: readonly string[]) => {
  const months = [...new Set(days.map(getMonthOf))];
  return months.map((month) => ({ month, days: days.filter((day) => getMonthOf(day) === month) }));
};

const nameDays = (days: readonly string[]) => days.map((day) => readDate(day).format('ddd')).join(', ');

/** Fills a week as the user usually has it, as far as the company lets it be changed, and says how it went. */
export const applyDefaultWeek = async (given: Application): Promise<Outcome> => {
  const { config, selectedDay, markedDays, declare, now } = given;
  const week = getWeek(selectedDay);
  const [rule] = config.policyRules ?? [];
  const policy = rule?.blockLimitReached ? rule : undefined;
  const remainingDays = policy && (await given.findRemainingDays());
  const refused: string[] = [];
  const imported: string[] = [];
  let lastRefusal = '';
  let isApplied = false;
  let isLocked = false;

  const statusOf = (day: string) => config.defaultWeek.find((entry) => entry.day === getWeekDay(day))?.status ?? [];
  for (const { month, days } of groupByMonth(week)) {
    let budget = policy ? getBudget(policy, week, month, markedDays, remainingDays) : 0;
    for (const day of days.filter((one) => statusOf(one).length > 1 || isDeclared(statusOf(one)[0]))) {
      isLocked = isDayLocked(day, config, now);
      if (isLocked) break;
      const current = markedDays[day] ?? defaultMarkedDay;
      const next = mergeDay(statusOf(day), current);
      const freed = countStatus(current, policy?.daysType);
      const taken = countStatus(next, policy?.daysType);
      budget += freed - taken;
      if (policy && taken > 0 && budget < 0 && freed !== taken) {
        lastRefusal = t('ATTENDANCE__TEMPLATE_APPLY_FAIL');
        refused.push(day);
      } else if (current.isSynced) {
        imported.push(day);
      } else {
        const refusal = await declare(next, day);
        if (refusal) {
          lastRefusal = withLabel(nameDays([day]), refusal);
          refused.push(day);
        } else isApplied = true;
      }
    }
  }

  if (!isApplied) {
    return { type: 'error', text: t(isLocked ? 'ATTENDANCE__TEMPLATE_WEEK_LOCK' : 'ATTENDANCE__TEMPLATE_APPLY_FAIL') };
  }
  if (refused.length === 1) return { type: 'warning', text: lastRefusal };
  if (refused.length > 1) {
    return { type: 'warning', text: withLabel(t('ATTENDANCE__TEMPLATE_APPLIED_PARTIALLY'), nameDays(refused)) };
  }
  if (imported.length > 0) {
    return { type: 'warning', text: withLabel(t('ATTENDANCE__STATUS_LOCKED'), nameDays(imported)) };
  }
  return { type: 'success', text: t('ATTENDANCE__TEMPLATE_APPLIED_SUCCESS') };
};
