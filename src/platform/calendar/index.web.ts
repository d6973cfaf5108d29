import { randomUUID } from '../crypto';
import { saveFile } from '../documents/saveFile';
import { toCalendarFile } from './calendarFile';
import type { CalendarEvent } from './types';

export { type CalendarEvent, CalendarRefused } from './types';

/** A browser reaches no calendar: the user gets a file that every calendar opens. */
export const saveCalendarEvent = async (event: CalendarEvent) => {
  const file = toCalendarFile(event, randomUUID(), new Date());
  saveFile(new Blob([file], { type: 'text/calendar' }), 'event.ics');
};
