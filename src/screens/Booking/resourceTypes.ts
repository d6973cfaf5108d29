import type { Attachment } from '~/server/attachments';

/** The servers leave out what they don't know, or say null. */
export type Known<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** An interval of the week, in minutes since Monday 00:00. One that ends with the week ends at 10080. */
export interface OpenHoursEntry {
  start: number;
  end: number;
  /** Can only be booked as a whole. */
  isLocked?: boolean | null;
  /** A half day. Of two on a weekday, the first is the morning. */
  isHalfDay?: boolean | null;
}

export interface OpenDay {
  /** In minutes since Monday 00:00, as `end`. */
  start: number;
  end: number;
  /** Minutes between the day's intervals. */
  closedHours: number;
}

/** The opening hours by weekday, of which Monday is 0. */
export interface OpenHoursSummary {
  /** The first open weekday; -1 when there is none. */
  weekStartDay: number;
  /** Null for a closed weekday. */
  weekOpenHours: (OpenDay | null)[];
  /** Minutes from the week's first opening to its last closing. */
  weekTime: number;
  halfDaySlots: Pick<OpenHoursEntry, 'start' | 'end'>[];
  /** Each day's intervals, in hours since its midnight. */
  dailyOpenHours: OpenHoursEntry[][];
}

export type PeriodName = 'hour' | 'halfday' | 'day' | 'week' | 'month';

/** What a resource costs by the hour, the day, ..., in cents; 0 where it isn't offered so. */
export interface PricePeriod {
  period: PeriodName;
  priceInclVat: number;
  priceExclVat: number;
}

export type TimeScale = 'minutes' | 'hours' | 'days' | 'months';

interface ResourceFields {
  name: string;
  description: string;
  note: string;
  /** "meeting", "office", "auditorium", "coworking", "workstation", "edl" (moving in or out), "equipment", ... */
  type: string;
  floor: number;
  /** In square metres. */
  surfaceArea: number;
  photos: Attachment[];
  includedServices: string[];
  seatsPlaces: number;
  standingPlaces: number;
  /** How many of its kind can be booked at the same time; one when absent. */
  quantity: number;
  openHours: OpenHoursEntry[];
  priceList: PricePeriod[];
  /** In percent. */
  vat: number;
  acceptCreditCard: boolean;
  acceptCredits: boolean;
  canBeAddedToCompanyTab: boolean;
  /** It is paid outside the application, and a manager records that. */
  acceptOutsidePayment: boolean;
  paymentLocation: string;
  onQuotation: boolean;
  needsValidation: boolean;
  /** User ids; when there is none, the building's contacts validate. */
  validators: string[];
  allowWholeDayBook: boolean;
  /** Whole days, or half days, can be booked once they have begun. */
  allowPassedWholeDayBook: boolean;
  allowPassedHalfDayBook: boolean;
  /** How long ahead it can be booked at most. */
  limitEarlyBookingValue: number;
  limitEarlyBookingScale: TimeScale;
  /** Minutes of notice, which also stay free before and after each booking. */
  preparationTime: number;
  durationMin: number;
  timeSlotDuration: number;
  /** The least minutes of an "edl" booking. */
  edlDuration: number;
  tags: string[];
  /** Its mailbox in an outside calendar. */
  mail: string;
}

/** A booking that holds one unit of the resource. */
export interface TakenSlot
  extends Known<{
    reservationId: string;
    userId: string;
    userFirstName: string;
    userLastName: string;
    avatarId: string;
  }> {
  start: Date;
  end: Date;
}

/** A part of a day, as the server divides it. */
export interface DaySlot
  extends Known<{
    userId: string;
    firstname: string;
    lastname: string;
    pending: boolean;
    pendingPayement: boolean;
  }> {
  start: Date;
  end: Date;
  status: 'available' | 'unavailable' | 'closed' | 'booked';
}

interface StoredFields {
  closedIntervals: { start: Date; end: Date }[];
  durationMax: number;
  /** A booking lasts a whole number of such slots. */
  timeSlotMinutes: number;
  blockedHoursFromNow: number;
  mapLocation: Known<{ x: number; y: number; width: number; height: number; rotation: number }>;
  isFavorite: boolean;
  occupied: boolean;
  /** How a booking can be repeated; none when it can't. */
  recurringPeriod: string[];
  allowMessage: boolean;
  allowGenerateTeamsLink: boolean;
  /** By day, as "YYYY-MM-DD". */
  takenSlots: { day: string; takenSlots: TakenSlot[] }[];
  slotsByDay: { day: string; slots: DaySlot[] }[];
}

/** What can be booked, as the store holds it. All its dates read the building's clock. */
export interface Resource extends Known<ResourceFields & StoredFields> {
  _id: string;
  condoId: string;
}

interface DetailFields {
  /** The readings of the building's clock as if they were UTC, in milliseconds. */
  closedHours: { start: number; end: number }[];
  /** Closed each year, from and to a month, day, hour and minute: MMDDHHmm as a number. */
  yearlyClosedHours: { start: number; end: number }[];
  /** What `timeSlotDuration` counts. */
  timeSlotScale: 'minutes' | 'hours';
  /** People check in with the resource's code. */
  allowQrCodeCheckIn: boolean;
  /** Minutes before and after the start in which people check in; 15 unless both are given. */
  checkinBeforeStartTime: number;
  checkinAfterStartTime: number;
  /** It lies behind doors that open to badges. */
  vaubanAccessPoints: unknown[];
  saltoKSLocks: unknown[];
  /** The names of its numbered units. */
  labels: string[];
  /** What refunded credits are good for, when occupants cancel. */
  refundConfig: Known<{ eligibleResources: { id: string }[] }>;
}

/** The same as `get-resource-detail` answers it, and as bookings carry it. */
export interface ResourceDetails extends Known<ResourceFields & DetailFields> {
  _id: string;
  condoId: string;
}

/** A part of a day, as HHmm: 930 is 09:30, 2400 the midnight at the day's end. */
export interface TakenStretch {
  start: number;
  end: number;
  /** A booking of several units is listed as often. */
  reservationId: string;
  /** It waits for validation or payment, and keeps nobody else from booking. */
  pending?: boolean;
  userId?: string;
}

/** The answer of `get-calendar-book`: the taken parts by resource and day. */
export type CalendarTakenSlots = {
  resourceId: string;
  /** YYYYMMDD */
  date: number;
  slotsTaken?: TakenStretch[];
}[];

/** Something that can be ordered with a booking. Prices are in cents for one unit. */
export interface ResourceExtraService
  extends Known<{
    priceInclVat: number;
    priceExclVat: number;
    vat: number | string;
    description: string;
    photo: Attachment;
    /** What is in stock, unless it is `unlimited`. */
    quantity: number;
    unlimited: boolean;
  }> {
  _id: string;
  name: string;
  /** "catering", "equipment", "other", ... */
  category: string;
}

export type ServicesByCategory = Partial<Record<string, ResourceExtraService[]>>;

export interface ResourceExtraServicesData {
  hasFreeServices: boolean;
  hasPaidServices: boolean;
  extraServices: ServicesByCategory;
}

/** The chosen services by their ids. */
export type ExtraServicesSelection = Partial<Record<string, { quantity: number; note?: string }>>;
