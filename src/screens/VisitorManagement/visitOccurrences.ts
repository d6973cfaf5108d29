import { dayStringAddDay, dayStringAddMonth } from '~/core/dates';
import { getOccurrenceDays } from '~/core/recurrence';
import type { VmVisitStatusFragment, VmVisitViewFragment } from '~/graphql';

/**
 * What one visitor has of a visit, on one day. Day and hours are the texts `date`, `visit.startTime` and `visit.endTime`,
 * which the building's clocks read: `createDovraDate(date, visit.startTime)`.
 */
export interface VisitOccurrence extends VmVisitViewFragment {
  /** Unlike `_id`, different for each day of a visit that repeats. */
  key: string;
  /** "YYYY-MM-DD" */
  date: string;
  /** None is missing: it isn't known yet whether something was noted about the day. */
  status?: VmVisitStatusFragment | null;
}

const toOccurrence = (view: VmVisitViewFragment, date: string): VisitOccurrence => ({
  ...view,
  key: `${view._id}-${date}`,
  date,
});

/** The days of a visit between two days, both included. */
const getDays = ({ visit }: VmVisitViewFragment, from: string, to: string) => {
  const rule = visit?.recurrence?.rruleString;
  if (rule) return getOccurrenceDays(rule, from, to);
  const day = visit?.startDate;
  return day && day >= from && day <= to ? [day] : [];
};

/** The visit on a day, or null when it doesn't take place then. What happens once needs no day. */
export const getEventOnDate = (view: VmVisitViewFragment, day?: string | null) => {
  const date = day || (view.visit?.recurrence ? undefined : view.visit?.startDate);
  return date && getDays(view, date, date).length > 0 ? toOccurrence(view, date) : null;
};

/** The days on which a visit may take place, as months: "2026-03". */
const getSpan = ({ visit }: VmVisitViewFragment) => {
  const first = visit?.recurrence?.startDate ?? visit?.startDate ?? '';
  const last = visit?.recurrence?.endDate ?? visit?.endDate ?? first;
  return [first, last].map((day) => day.slice(0, 7)) as [string, string];
};

const getStart = ({ date, visit }: VisitOccurrence) => `${date} ${visit?.startTime ?? ''}`;
const byStart = (one: VisitOccurrence, other: VisitOccurrence) => {
  const [start, otherStart] = [getStart(one), getStart(other)];
  return start === otherStart ? 0 : start < otherStart ? -1 : 1;
};

/** In milliseconds: how long the visits of a month may keep the screen from answering. */
const patience = 8;
const pause = () => new Promise((resolve) => setTimeout(resolve, 0));

/** All that takes place in a month ("YYYY-MM"), in order. Rules take time to read, so the screen gets its turns. */
export const processEvents = async (views: readonly VmVisitViewFragment[], month: string) => {
  const first = `${month}-01`;
  const last = dayStringAddDay(dayStringAddMonth(first), -1);
  const found: VisitOccurrence[] = [];
  let began = Date.now();
  for (const view of views) {
    const [start, end] = getSpan(view);
    if (start > month || end < month) continue;
    for (const day of getDays(view, first, last)) found.push(toOccurrence(view, day));
    if (Date.now() - began < patience) continue;
    await pause();
    began = Date.now();
  }
  return found.sort(byStart);
};
