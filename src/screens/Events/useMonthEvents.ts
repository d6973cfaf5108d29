import { useMemo } from 'react';
import { useCondo } from '~/core/buildings';
import { useCollection, usePublication } from '~/server/meteor';
import { useReportedContent } from '~/server/usersService';
import { type CalendarPage, getEventList, getMonthSelector, getPinnedRows, leaveOutPinned } from './eventList';

const useMonth = ({ year, month }: CalendarPage, distance = 0) => {
  const { id: condoId } = useCondo();
  const first = new Date(year, month - 1 + distance);
  return usePublication(condoId && 'monthly-events', first.getFullYear(), first.getMonth() + 1, condoId);
};

/** What the calendar and the list show of a month in the selected building. */
export const useMonthEvents = ({ year, month }: CalendarPage) => {
  const { id: condoId } = useCondo();
  const publication = useMonth({ year, month });
  // They are there when the page is turned.
  useMonth({ year, month }, -1);
  useMonth({ year, month }, 1);

  const events = useCollection('events', { condoId, ...getMonthSelector({ year, month }) });
  const reported = useReportedContent();
  const shown = useMemo(() => {
    const allowed = events.filter(({ _id }) => !reported.get(_id)?.isBlocked);
    const { calendarEvents, monthEvents } = getEventList(allowed, { year, month });
    return { calendarEvents, pinned: getPinnedRows(events), days: leaveOutPinned(monthEvents) };
  }, [events, reported, year, month]);
  return { publication, ...shown };
};
