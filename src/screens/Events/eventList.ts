import { type EventDate, generateFormatDate, getComparable, getDateText } from '~/core/dates';
import { t } from '~/translations';
import type { BuildingEvent } from './buildingEvent';

export type CalendarDay = Pick<EventDate, 'year' | 'month' | 'day'>;
export type CalendarPage = Omit<CalendarDay, 'day'>;

export interface EventRow {
  /** The event's id; "empty" where there is none. */
  key: string;
  unread: boolean;
  /** The event began on an earlier day. */
  continuation: boolean;
  title: string;
  /** By which the rows of a day are sorted. */
  hour?: string;
  content: string;
  hasAttachments: boolean;
  recurring: boolean;
  pinned: boolean;
}

export interface EventDaySection {
  /** The day, as "D/M/YYYY"; a month without events has none. */
  key?: string;
  title: string;
  start?: EventDate;
  data: EventRow[];
}

/** Finds the events of a month, also those that only reach into it. */
export const getMonthSelector = ({ year, month }: CalendarPage) => {
  const hasBegun = [{ 'start.year': { $lt: year } }, { 'start.year': year, 'start.month': { $lte: month } }];
  const lastsLongEnough = [{ 'end.year': { $gt: year } }, { 'end.year': year, 'end.month': { $gte: month } }];
  const hasNoEnd = { end: null, 'start.year': year, 'start.month': month };
  return { $or: [hasNoEnd, { $and: [{ $or: hasBegun }, { $or: lastsLongEnough }] }] };
};

/** For events that begin in the month of the day. */
export const isOnDay = ({ start, end }: Pick<BuildingEvent, 'start' | 'end'>, day: CalendarDay) => {
  const [first, last] = [getComparable(start), getComparable(end ?? start)];
  return first === getComparable(day) || (first < getComparable(day) && last >= getComparable(day));
};

const emptyRow = (): EventRow => ({
  key: 'empty',
  unread: true,
  continuation: false,
  title: t('EVENTS_NEW'),
  content: t('EVENTS_NEW_SUB'),
  hasAttachments: false,
  recurring: false,
  pinned: false,
});

const describeEvent = (event: BuildingEvent): Omit<EventRow, 'continuation'> => ({
  key: event._id,
  unread: Boolean(event.unread),
  title: event.title,
  hour: event.start.hour?.replace(':', '') || '0',
  content: getDateText(event.start, event.end),
  hasAttachments: Boolean(event.attachments?.length),
  recurring: event.isRecurring === true,
  pinned: event.pinned === true,
});

/** The events of a month under their days, and the days that have any: an event stands on each day that it covers. */
export const getEventList = (events: readonly BuildingEvent[], { year, month }: CalendarPage) => {
  const calendarEvents: CalendarDay[] = [];
  if (events.length === 0) {
    const title = generateFormatDate({ year, month, day: 1 }, 'MMMM YYYY');
    return { calendarEvents, monthEvents: [{ title, data: [emptyRow()] } as EventDaySection] };
  }
  const isInMonth = (date: EventDate) => date.year === year && date.month === month;
  const sections = new Map<number, EventDaySection>();
  for (const event of events) {
    const { start } = event;
    const end = event.end ?? start;
    const row = describeEvent(event);
    const lastDay = isInMonth(end) ? end.day : new Date(year, month, 0).getDate();
    for (let day = isInMonth(start) ? start.day : 1; day <= lastDay; day++) {
      const date = { day, month, year };
      const title = () => generateFormatDate(date, t('DATE_FORMAT_FULL'));
      const section = sections.get(day) ?? { key: `${day}/${month}/${year}`, title: title(), start, data: [] };
      section.data.push({ ...row, continuation: getComparable(start) !== getComparable(date) });
      sections.set(day, section);
      calendarEvents.push(date);
    }
  }
  for (const { data } of sections.values()) data.sort((one, other) => Number(one.hour) - Number(other.hour));
  const monthEvents = [...sections].sort(([one], [other]) => one - other).map(([, section]) => section);
  return { calendarEvents, monthEvents };
};

/** What stands above the days. */
export const getPinnedRows = (events: readonly BuildingEvent[]): EventRow[] =>
  events.filter(({ pinned }) => pinned).map((event) => ({ ...describeEvent(event), continuation: false }));

/** The days without the pinned events; a day that has no other is left out. */
export const leaveOutPinned = (sections: readonly EventDaySection[]) =>
  sections
    .map((section) => ({ ...section, data: section.data.filter(({ pinned }) => !pinned) }))
    .filter(({ data }) => data.length > 0);
