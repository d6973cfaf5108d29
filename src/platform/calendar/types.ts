export interface CalendarEvent {
  title: string;
  start: Date;
  end: Date;
  location?: string;
  notes?: string;
}

/** The user doesn't let the application write into the calendar. */
export class CalendarRefused extends Error {}
