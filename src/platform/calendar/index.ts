import { EntityTypes, getCalendars, getDefaultCalendarSync, requestCalendarPermissions } from 'expo-calendar';
import { Platform } from 'react-native';
import { type CalendarEvent, CalendarRefused } from './types';

export { type CalendarEvent, CalendarRefused } from './types';

/** Android knows no default calendar, and lists those that can only be read too. */
const findCalendar = async () => {
  if (Platform.OS === 'ios') return getDefaultCalendarSync();
  const calendars = (await getCalendars(EntityTypes.EVENT)).filter(({ allowsModifications }) => allowsModifications);
  return calendars.find(({ isPrimary }) => isPrimary) ?? calendars[0];
};

/** Writes into the phone's calendar, after asking the user for access. */
export const saveCalendarEvent = async ({ start, end, ...event }: CalendarEvent) => {
  const { granted } = await requestCalendarPermissions(true);
  if (!granted) throw new CalendarRefused();
  const calendar = await findCalendar();
  if (!calendar) throw new Error('The phone has no calendar to write into');
  await calendar.createEvent({ ...event, startDate: start, endDate: end });
};
