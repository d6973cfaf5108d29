/** Hours as "HH:mm"; "24:00" is the end of the day. */
export interface HourRange {
  start: string;
  end: string;
}

/** The hours that a day begins with. */
export const defaultHours: HourRange[] = [{ start: '08:00', end: '20:00' }];

/** A weekday with the hours at which something is open or somebody can be reached. */
export interface ScheduleDay {
  /** The weekday, from Sunday, 0: only the first one counts. */
  dow: number[];
  open: boolean;
  /** Absent in schedules that know one range only, `start` to `end`. */
  openHours?: HourRange[];
  start?: string;
  end?: string;
  open24?: boolean;
}

/** One for each weekday, from Monday. */
export type ScheduleType = ScheduleDay[];

/** What the editor of a week (`trombi.formOpeningTime`) takes. */
export interface OpeningTimeProps {
  schedule: ScheduleType;
  /** The same hours count on every open day. */
  allDay?: boolean;
  /** Nothing can be open day and night. */
  disable24?: boolean;
  /** Called once the editor has closed. */
  setSchedule: (allDay: boolean, schedule: ScheduleType) => void | Promise<void>;
}
