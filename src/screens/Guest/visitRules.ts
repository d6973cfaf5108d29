import { dayStringAddDay } from '~/core/dates';
import { getOccurrenceDays } from '~/core/recurrence';
import type { NewVisitFragment } from '~/graphql';
import type { NewGuestVisitStatus } from '~/graphql/generated/schema';

/** A visit on one of its days, which is its first and last one here. */
export interface VisitDay extends NewVisitFragment {
  startDate: string;
  endDate: string;
}

const getLastDay = ({ recurrence, startDate, endDate }: NewVisitFragment) =>
  recurrence?.endDate ?? endDate ?? startDate ?? '';

const getDays = (visit: NewVisitFragment, from: string) => {
  const { startDate, recurrence } = visit;
  const lastDay = getLastDay(visit);
  if (!startDate || lastDay < from) return [];
  return recurrence?.rruleString ? getOccurrenceDays(recurrence.rruleString, from, lastDay) : [startDate];
};

const onDay = (visit: NewVisitFragment, day: string): VisitDay => ({ ...visit, startDate: day, endDate: day });

const getStart = ({ startDate, startTime }: VisitDay) => `${startDate} ${startTime}`;

/** Who is expected from a day on, in the order in which they come. */
export const getVisitDays = (visits: readonly NewVisitFragment[], from: string) =>
  visits
    .flatMap((visit) => getDays(visit, from).map((day) => onDay(visit, day)))
    .map((visit) => ({ visit, start: getStart(visit) }))
    .sort((a, b) => (a.start < b.start ? -1 : Number(a.start > b.start)))
    .map(({ visit }) => visit);

/** The visit on the first of its days from that one on; where none is left, on its last. */
export const findVisitDay = (visit: NewVisitFragment, from: string) => {
  const [next] = getDays(visit, from);
  return onDay(visit, next ?? getDays(visit, '0001-01-01').at(-1) ?? getLastDay(visit));
};

/** How a visit went on its days, as far as somebody has noted it. */
export type DayStatuses = Readonly<Record<string, NewGuestVisitStatus | undefined>>;

/** Who hasn't been checked in by the second day after has not come. */
export const getDayStatus = (noted: DayStatuses, day: string, today: string): NewGuestVisitStatus =>
  noted[day] ?? (day < dayStringAddDay(today, -1) ? 'notShown' : 'upcoming');
