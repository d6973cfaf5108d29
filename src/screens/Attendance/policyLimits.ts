import { getWeek } from '~/components/PvCalendar';
import { dayStringAddMonth } from '~/core/dates';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { getMonthOf } from './attendanceRules';
import type { AttendanceDefaultWeek, AttendanceEntry, DayStatus } from './attendanceTypes';
import { countDay, getWeekLimit } from './policyRules';

/** What is left of a period of one month or more. */
interface Remaining {
  /** Below 0 when the limit is exceeded. */
  count: number;
  /** The same for all months of a period, which share the count. */
  periodId: string;
}
/** By month, "YYYY-MM". */
export type RemainingByMonth = Readonly<Record<string, Remaining>>;

interface PeriodAnswer {
  remainingDays: number | null;
  periodStart: string | null;
  periodEnd: string | null;
}

/** The server answers for a whole period. */
export const spreadOverMonths = (answer?: PeriodAnswer | null): RemainingByMonth => {
  const { remainingDays, periodStart, periodEnd } = answer ?? {};
  if (!periodStart || !periodEnd) return {};
  const months: Record<string, Remaining> = {};
  for (let day = `${getMonthOf(periodStart)}-01`; day <= periodEnd; day = dayStringAddMonth(day)) {
    months[getMonthOf(day)] = { count: remainingDays ?? 0, periodId: getMonthOf(periodStart) };
  }
  return months;
};

/** The user's days that are known, by day string. */
type KnownDays = ReadonlyMap<string, AttendanceEntry>;

/**
 * The kind of days that the policy lets nobody add to these days, "remote" say. One day asks whether a limit is reached;
 * several are taken in turn, as if each became such a day.
 */
export const getDisabledKind = (
  policy: UserPolicyRulesConfigFragment | undefined,
  days: readonly string[],
  known: KnownDays,
  remaining: RemainingByMonth,
) => {
  const kind = policy?.daysType;
  if (!policy?.blockLimitReached || !kind) return undefined;
  const count = (day: string) => countDay(known.get(day)?.status, kind);
  const weekLimit = getWeekLimit(policy);
  const hasPeriodLimit = policy.periodType !== 'weekly' && Boolean(policy.maxDays);
  const added = new Map<string, number>();
  /** What the days before this one add to its week or period. */
  const addTo = (key: string, amount: number) => {
    const total = (added.get(key) ?? 0) + amount;
    added.set(key, total);
    return days.length > 1 ? total - 1 : 0;
  };

  const isFull = days.some((day) => {
    const amount = 1 - count(day);
    const week = getWeek(day);
    const inWeek = week.reduce((sum, one) => sum + count(one), addTo(`week ${week[0]}`, amount));
    const period = remaining[getMonthOf(day)];
    const left = period && period.count - addTo(`period ${period.periodId}`, amount);
    return (weekLimit > 0 && inWeek >= weekLimit) || (hasPeriodLimit && left !== undefined && left < 1);
  });
  return isFull ? kind : undefined;
};

interface EditedWeekday {
  policy: UserPolicyRulesConfigFragment;
  defaultWeek: readonly AttendanceDefaultWeek[];
  /** The one that is being edited; Sunday is 0. */
  weekday: number;
  /** What is chosen for its halves; nothing for a whole day. */
  halves?: DayStatus;
}

/** The kind of days for which a typical week has no room left, its other weekdays considered. */
export const getDisabledKindOfWeekday = ({ policy, defaultWeek, weekday, halves }: EditedWeekday) => {
  if (!policy.blockLimitReached) return undefined;
  const kind = policy.daysType ?? 'onsite';
  const limit = getWeekLimit(policy);
  const others = defaultWeek.filter(({ day }) => day % 7 !== weekday);
  const ofOthers = others.reduce((sum, { status }) => sum + countDay(status, kind), 0);
  const ofHalves = countDay([halves?.morning, halves?.afternoon], kind) > 0 ? 0.5 : 0;
  return limit > 0 && ofOthers + ofHalves >= limit ? kind : undefined;
};
