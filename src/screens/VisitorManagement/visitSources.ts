import { dayStringAddMonth } from '~/core/dates';
import type { CalendarData } from './CalendarService';
import type { VisitOccurrence } from './visitOccurrences';
import { readStatusPage } from './visitStatusService';

/** Gives what comes next, of any length, and nothing at the end. After a failure it can be asked again. */
export type VisitSource = () => Promise<readonly VisitOccurrence[] | undefined>;

/** What takes place between two days, both included. The last one needn't exist: "2026-02-31". */
export const getOcurrences = (calendar: CalendarData, from: string, to: string): VisitSource => {
  let month = from.slice(0, 7);
  return async () => {
    if (month > to.slice(0, 7)) return undefined;
    const found = await calendar.getMonth(month);
    month = dayStringAddMonth(`${month}-01`).slice(0, 7);
    return found.filter(({ date }) => date >= from && date <= to);
  };
};

/** The visits of a day that have a status; "onSite" is the one of those who checked in by themselves. */
export const getByStatusOcurrences = (calendar: CalendarData, day: string, status: string): VisitSource => {
  const selfCheckIn = status === 'onSite';
  const searchBy = {
    status: selfCheckIn ? 'checkedIn' : (status as 'checkedIn' | 'checkedOut'),
    startDate: day,
    endDate: day,
    selfCheckIn,
  };
  const pageSize = 20;
  let cursor: string | null | undefined;
  return async () => {
    if (cursor === null) return undefined;
    const visits = await calendar.getMonth(day.slice(0, 7));
    const page = await readStatusPage({ condoId: calendar.condoId, cursor, pageSize, searchBy });
    const records = page?.items ?? [];
    cursor = records.length < pageSize ? null : (page?.data?.endCursor ?? null);
    return records.flatMap((record) => {
      const visit = visits.find(({ _id, date }) => _id === record.visitViewId && date === record.day);
      return visit ? { ...visit, status: record } : [];
    });
  };
};
