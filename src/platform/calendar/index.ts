import { EntityTypes, getCalendars, getDefaultCalendarSync, requestCalendarPermissions } from 'expo-calendar';
import { Platform } from 'react-native';
import { toRecurrenceRule } from './recurrenceRule';
import { type CalendarEvent, CalendarRefused } from './types';

export { type CalendarEvent, CalendarRefused } from './types';

/** Android knows no default calendar, and lists those that can only be read too. */
const findCalendar = async () => {
  if (Platform.OS === 'ios') return getDefaultCalendarSync();
  const calendars = (await getCalendars(EntityTypes.EVENT)).filter(({ allowsModifications }) => allowsModifications);
  return calendars.find(({ isPrimary }) => isPrimary) ?? calendars[0];
};

/** Android is told of no weekdays, so there each day of a series becomes an event. */
const describeEvents = ({ start, end, series, ...event }: CalendarEvent) => {
  if (!series) return [{ ...event, startDate: start, endDate: end }];
  const { rule, timeZone, starts } = series;
  if (Platform.OS === 'ios') {
    const recurrenceRule = toRecurrenceRule(rule, starts.at(-1));
    return [{ ...event, startDate: start, endDate: end, timeZone, recurrenceRule }];
  }
  const length = end.getTime() - start.getTime();
  return starts.map((startDate) => ({ ...event, startDate, endDate: new Date(startDate.getTime() + length) }));
};

/** Writes into the phone's calendar, after asking the user for access. */
export const saveCalendarEvent = async (event: CalendarEvent) => {
  const { granted } = await requestCalendarPermissions(true);
  if (!granted) throw new CalendarRefused();
  const calendar = await findCalendar();
  if (!calendar) throw new Error('The phone has no calendar to write into');
  for (const one of describeEvents(event)) await calendar.createEvent(one);
};
