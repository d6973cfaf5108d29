export interface CalendarEvent {
  title: string;
  start: Date;
  end: Date;
  location?: string;
  notes?: string;
  /** Of an event that repeats. */
  series?: CalendarSeries;
}

export interface CalendarSeries {
  /** As in a calendar file, but without its end: "FREQ=WEEKLY;BYDAY=MO". */
  rule: string;
  /** By whose clocks the series goes. */
  timeZone: string;
  /** When the event begins on each of its days, the first included. */
  starts: Date[];
}

/** The user doesn't let the application write into the calendar. */
export class CalendarRefused extends Error {}
