import { type CalendarMarkedDay, getCalendarDay } from '~/components/PvCalendar';
import type { GetParkingBookingsQuery, ParkingBookingFragment } from '~/graphql';
import { color } from '~/theme';
import { enTranslations, t } from '~/translations';

export const Status = {
  pending: 'pending',
  approved: 'approved',
  admin_cancelled: 'admin_cancelled',
  rejected: 'rejected',
  cancelled: 'cancelled',
  released: 'released',
} as const;

const gray = { background: color.lightGray, dot: color.status.gray };
const yellow = { background: color.lightYellow, dot: color.status.yellow };
const green = { background: color.lightGreen, dot: color.status.green };
const red = { background: color.lightRed, dot: color.status.red };

const colors: Partial<Record<string, { background: string; dot: string }>> = {
  [Status.pending]: yellow,
  [Status.approved]: green,
  [Status.admin_cancelled]: red,
  [Status.rejected]: red,
};

export const getStatusColor = (status?: string | null) => colors[status ?? ''] ?? gray;

export const getStatusLabel = (status?: string | null) => {
  if (!status) return '';
  const key = `WAYLEADR__STATUS_${status.toUpperCase()}`;
  return t(enTranslations.has(key) ? key : 'UNKNOWN');
};

type Booking = Pick<ParkingBookingFragment, 'status'>;

/** What was cancelled or given back is listed nowhere. */
export const isVisible = ({ status }: Booking) => status !== Status.cancelled && status !== Status.released;

/** Somebody has a space, or will have one unless it is refused. */
export const isActive = ({ status }: Booking) => status === Status.approved || status === Status.pending;

/** The booking by which a day goes: the first approved one, else the last that has a colour of its own. */
export const findDecisiveBooking = <One extends Booking>(bookings: readonly One[]) =>
  bookings.find(({ status }) => status === Status.approved) ??
  bookings.findLast(({ status }) => colors[status ?? ''] !== undefined);

interface DayOfBookings {
  /** "YYYY-MM-DD" */
  date: string;
  bookings: ParkingBookingFragment[];
}

/** What the server tells of each day, without the bookings that are listed nowhere. */
export const getDaysWithBookings = (answer?: GetParkingBookingsQuery): DayOfBookings[] =>
  (answer?.getParkingBookings ?? []).map(({ date, bookings }) => ({
    date: date ?? '',
    bookings: (bookings ?? []).filter(isVisible),
  }));

/** How calendars mark a day, if there is something on it. */
export const getMarkedDay = ({ date, bookings }: DayOfBookings): CalendarMarkedDay[] => {
  const status = findDecisiveBooking(bookings)?.status;
  if (!date || !status) return [];
  const { day, month, year } = getCalendarDay(date);
  return [{ day, month, year, dotColor: getStatusColor(status).dot, label: getStatusLabel(status) }];
};
