import type { AttendanceConfigFragment, AttendanceReservationFragment } from '~/graphql';

/**
 * What somebody does on a day or half of it: "onSite" in the selected building, "onSite - " and a building's id in
 * another one, "undeclared", "no_working_day", or a status of the company.
 */
export type AttendanceStatusId = string;

/** Either the whole day, or its two halves. */
export interface DayStatus {
  fullday?: AttendanceStatusId | null;
  morning?: AttendanceStatusId | null;
  afternoon?: AttendanceStatusId | null;
}

/** A day of the user as the calendar shows it. */
export interface MarkedDay extends DayStatus {
  /** The desk that the user has booked. */
  reservation?: (Pick<AttendanceReservationFragment, '_id' | 'name'> & Partial<AttendanceReservationFragment>) | null;
  /** The building is full. */
  showBlocked?: boolean;
  /** The building is nearly full. */
  showWarning?: boolean;
  /** Comes from another system, and can't be changed here. */
  isSynced?: boolean;
  /** The user is in the building, and a desk is free. */
  canBook?: boolean;
}

/** By day, "YYYY-MM-DD". */
export type MarkedDays = Record<string, MarkedDay>;

/** A weekday of somebody's typical week. */
export interface AttendanceDefaultWeek {
  /** Sunday is 0. */
  day: number;
  /** Of the whole day, or of its two halves. */
  status: AttendanceStatusId[];
}

/** A day as the limits of a policy count it. */
export interface AttendanceEntry {
  /** Monday is 1, Sunday 7; in a typical week Sunday may also be 0. */
  day: number;
  /** Missing in a typical week. */
  dayString?: string;
  status: AttendanceStatusId[];
}

/** What the user's company allows, with the user's typical week. */
export type AttendanceSettings = AttendanceConfigFragment & { defaultWeek: AttendanceDefaultWeek[] };

/** How many people fit into a building, and what happens when they are there. */
export interface AttendanceCapacity {
  capacity: number;
  /** The percentage of the capacity from which users are warned; 0 for never. */
  overCapacityWarning: number;
  /** A full building can't be chosen. */
  overCapacityBlocked: boolean;
}
