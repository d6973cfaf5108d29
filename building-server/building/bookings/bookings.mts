import type { BookingDateObject } from '../../../src/core/dates/index.ts';
import type { BookingFormData, BookingStatus } from '../../../src/screens/Booking/bookingTypes.ts';
import type { PeriodName } from '../../../src/screens/Booking/resourceTypes.ts';
import type { Attachment } from '../attachments.mts';
import { type Building, type Row, table } from '../building.mts';
import { momentOf } from '../days.mts';
import type { Reductions } from '../money/purchases.mts';
import { type Asker, hasRight } from '../rights.mts';

interface OrderedService {
  name: string;
  category: string;
  photo?: Attachment;
  quantity: number;
  /** Cents for all of them, and for one. */
  priceInclVat: number;
  unitPriceInclVat: number;
  /** A percentage. */
  vat: number;
  note?: string;
}

type FormFields = Omit<BookingFormData, 'bookedFor' | 'extraServices' | 'generateTeamsLink'>;

/** One date for which something is booked. */
export interface Booking extends Row, FormFields {
  condoId: string;
  resourceId: string;
  /** What joins it with the other dates of its series. */
  seriesId?: string;
  bookedBy: string;
  bookedFor: string;
  createdAt: Date;
  status: BookingStatus;
  /** The moments of `startTime` and `endTime`, in milliseconds. */
  startUTC: number;
  endUTC: number;
  extraServices: Record<string, OrderedService>;
  /** The resource's price by hours, days, ..., in cents. */
  priceDetails: {
    period: PeriodName;
    quantity: number;
    priceInclVat: number;
    priceExclVat: number;
    unitPriceInclVat: number;
  }[];
  /** A percentage. */
  vat: number;
  currency: string;
  isFree: boolean;
  paid: boolean;
  payOutsidePlatform: boolean;
  needValidation: boolean;
  /** What credits, tab and code take off the price; taken once it has been consumed. */
  reductions?: Reductions & { hasBeenConsumed: boolean };
  /** Who last decided about it: validated, rejected or cancelled it. */
  validatedBy?: string;
  validatedAt?: Date;
  rejectionMessage?: string;
  /** The check-in; not confirmed once nobody has been seen there. */
  occupation?: { confirmed?: boolean; canceledAt?: Date };
  teamsLink?: string;
  disableEdit?: boolean;
  /** The doors that its access badge opens, and how the making of the badge goes. */
  veveviD?: { devices: { _id: string; name: string }[] };
  veveviDReservationStatus?: { hasError: boolean; isPending: boolean };
}

/** `bookingFixtures.mts` brings those that are there from the start. */
export const bookings = table<Booking>();

// When

/** What the clock reads at a start or an end, as `readClock` gives it. Forms write the end of a day as 23:59 or 24:00. */
export const toReading = ({ year, month, day, time = '00:00' }: BookingDateObject) => {
  const [hour = 0, minute = 0] = (time === '23:59' ? '24:00' : time).split(':').map(Number);
  return Date.UTC(year, month - 1, day, hour, minute);
};

/** An end at midnight belongs to the day before. */
const toDateObject = (reading: number, isEnd = false): BookingDateObject => {
  const endsDay = isEnd && reading % 86_400_000 === 0;
  const text = new Date(endsDay ? reading - 1 : reading).toISOString();
  const [year = 0, month = 0, day = 0] = text.slice(0, 10).split('-').map(Number);
  return { year, month, day, time: endsDay ? '24:00' : text.slice(11, 16) };
};

/** From one reading of the clock to another, in the two ways in which a booking keeps it. */
export const timesOf = (start: number, end: number, timeZone?: string) => ({
  startTime: toDateObject(start),
  endTime: toDateObject(end, true),
  startUTC: momentOf(start, timeZone),
  endUTC: momentOf(end, timeZone),
});

/** Whether it takes up some of the day that begins at a reading. */
export const isOn = ({ startTime, endTime }: Booking, midnight: number) =>
  toReading(startTime) < midnight + 86_400_000 && toReading(endTime) > midnight;

// What is taken

export const isOwn = ({ bookedBy, bookedFor }: Booking, userId: string) => bookedBy === userId || bookedFor === userId;

export const isOpen = ({ status }: Booking) => status !== 'rejected' && status !== 'cancelled';

/** What awaits validation or payment keeps nobody from booking but those whose it is. */
export const isTakenFor = (booking: Booking, userId: string) =>
  booking.status === 'validated' || (isOpen(booking) && isOwn(booking, userId));

interface Span {
  startUTC: number;
  endUTC: number;
}

export const meet = (one: Span, other: Span, margin = 0) =>
  one.startUTC < other.endUTC + margin && one.endUTC > other.startUTC - margin;

/** How many units are taken at once at most, while the span lasts. `margin` stays free around each booking. */
export const countTaken = (taken: Booking[], span: Span, margin = 0) => {
  const met = taken.filter((booking) => meet(booking, span, margin));
  const countAt = (moment: number) =>
    met
      .filter(({ startUTC, endUTC }) => startUTC - margin <= moment && moment < endUTC + margin)
      .reduce((sum, { quantity }) => sum + quantity, 0);
  return Math.max(0, ...met.map(({ startUTC }) => countAt(Math.max(startUTC - margin, span.startUTC))));
};

// Who may see and change them

/** Managers who may do more than look on. */
export const isBookingManager = (asker: Asker, condoId: string) =>
  asker.user.role === 'manager' && hasRight(asker, condoId, 'reservation.reserveOther');

/** Managers who may only look on at a booking in which they have no part. */
export const isOnlooker = (asker: Asker, booking: Booking) =>
  asker.user.role === 'manager' &&
  !isBookingManager(asker, booking.condoId) &&
  !isOwn(booking, asker.user._id) &&
  !booking.participants.includes(asker.user._id);

export const canSeeBooking = (asker: Asker, booking: Booking) => {
  const { user } = asker;
  if (!user.condos.includes(booking.condoId)) return false;
  if (isOwn(booking, user._id) || booking.participants.includes(user._id)) return true;
  return user.role === 'manager' && hasRight(asker, booking.condoId, 'reservation.seeAll');
};

// Changes

/** The days on which the bookings of a resource have changed, as YYYYMMDD; devices then ask for them again. */
interface ChangedDays extends Row {
  condoId: string;
  resourceId: string;
  date: number;
  endDate: number;
  /** Each change makes another document of it. */
  changes: number;
}
export const changedDays = table<ChangedDays>();

const toDayNumber = ({ year, month, day }: BookingDateObject) => year * 10_000 + month * 100 + day;

const tellDays = (building: Building, { condoId, resourceId, startTime, endTime }: Booking) => {
  const [date, endDate] = [toDayNumber(startTime), toDayNumber(endTime)];
  const _id = `${resourceId} ${date} ${endDate}`;
  const { changes = 0 } = building.get(changedDays, _id) ?? {};
  building.put(changedDays, { _id, condoId, resourceId, date, endDate, changes: changes + 1 });
};

/** Whatever becomes of a booking is written here, so that everybody's slots follow. */
export const keepBooking = (building: Building, booking: Booking) => {
  const before = building.get(bookings, booking._id);
  building.put(bookings, booking);
  const hasMoved =
    before &&
    (before.resourceId !== booking.resourceId ||
      before.startUTC !== booking.startUTC ||
      before.endUTC !== booking.endUTC);
  if (hasMoved) tellDays(building, before);
  tellDays(building, booking);
  return booking;
};

export const removeBooking = (building: Building, booking: Booking) => {
  building.remove(bookings, booking._id);
  tellDays(building, booking);
};

/** The open dates of its series that aren't over, in their order; itself alone without a series. */
export const listSeries = (building: Building, booking: Booking) =>
  building
    .list(bookings)
    .filter(({ _id, seriesId }) => _id === booking._id || (seriesId && seriesId === booking.seriesId))
    .filter((one) => isOpen(one) && one.endUTC > Date.now())
    .sort((one, other) => one.startUTC - other.startUTC);
