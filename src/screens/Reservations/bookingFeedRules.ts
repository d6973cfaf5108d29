import type { CalendarDay } from '~/components/PvCalendar/calendarDays';
import type { FeedItem } from '~/components/PvFeedList';
import { fromCondoClock, toCondoClock } from '~/core/buildings';
import {
  type BookingDateObject,
  convertDateObject,
  createDateObject,
  DateFormat,
  getLocalDate,
  isSameDay,
  resaTimeToDate,
  toISOShortDate,
} from '~/core/dates';
import type { Booking } from '~/screens/Booking';
import { t } from '~/translations';
import { getStatusPills } from './bookingTexts';

/** What a list of bookings is asked for. Whoever opens one may add what else the server can choose by. */
export interface BookingFeedOptions {
  /** The user's own bookings, not those of the building. */
  myBooking?: boolean;
  dateFilter?: 'future' | 'past' | 'all' | 'today';
  /** A picked day; empty for none. */
  dateObject?: Partial<CalendarDay>;
  searchText?: string;
  statuses?: string[];
  [criterion: string]: unknown;
}

const getPickedDay = ({ dateObject }: BookingFeedOptions) => (dateObject?.dateString ? dateObject : undefined);

/** The server counts months from 0. */
export const getFeedCriteria = (options: BookingFeedOptions): BookingFeedOptions => {
  const day = getPickedDay(options);
  return day?.month ? { ...options, dateObject: { ...day, month: day.month - 1 } } : options;
};

export const getEmptyTexts = ({ myBooking, searchText }: BookingFeedOptions, isTab = false) => {
  if (!isTab || searchText) return { title: t('NO_BREAK_RESULT'), subtitle: t('NO_BREAK_RESULT_SUB') };
  return myBooking
    ? { title: t('NO_AVAILABLE_BOOKING'), subtitle: t('NO_AVAILABLE_RESA_BOOKING_SUB') }
    : { title: t('RESERVATION__MANAGER_NO_BOKING'), subtitle: t('RESERVATION__MANAGER_NO_BOKING_SUB') };
};

const isWithin = (date: Date, { startTime, endTime }: { startTime: BookingDateObject; endTime: BookingDateObject }) =>
  convertDateObject(startTime) < date && date < convertDateObject(endTime);

/** Whether a booking opens a day in its list, and so stands under a heading. */
export const displaySection = (
  { date, prev }: FeedItem,
  booking: Booking,
  previous: Booking | undefined,
  options: BookingFeedOptions,
) => {
  if (!prev) return true;
  if (getPickedDay(options)) return false;
  const toDay = (moment: unknown) => toCondoClock(moment as Date, booking.condoId);
  const [day, formerDay] = [toDay(date), toDay(prev.date)];
  if (toISOShortDate(day) === toISOShortDate(formerDay)) return false;
  if (!booking.isRecurring && isWithin(formerDay, booking)) return false;
  return !(previous?.isRecurring && isWithin(day, previous));
};

export const getDayTitle = ({ startUTC, condoId }: Booking) =>
  getLocalDate(toCondoClock(startUTC, condoId), DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG);

const isOneDay = ({ startTime, endTime }: Booking) =>
  isSameDay(startTime, createDateObject(resaTimeToDate(endTime), true));

/**
 * A booking as its card gets it: one of several days begins on the day that was picked. There is none when it was over
 * by then.
 */
export const getListedBooking = (booking: Booking, options: BookingFeedOptions): Booking | undefined => {
  const { timestamp } = getPickedDay(options) ?? {};
  if (!timestamp) return booking;
  const startUTC = fromCondoClock(new Date(timestamp), booking.condoId).getTime();
  const isLookingBack = options.dateFilter === 'past' || options.dateFilter === 'all';
  if (isOneDay(booking) && (isLookingBack || booking.startUTC >= startUTC)) return booking;
  return isLookingBack || booking.endUTC > startUTC ? { ...booking, startUTC } : undefined;
};

/** Cancelled or rejected, also where only the user reads it so. */
export const isCalledOff = (booking: Booking) => {
  const [pill] = getStatusPills(booking, {});
  const titles = [t('CANCELLED'), t('RESA__REJECTED')];
  return ['cancelled', 'rejected'].includes(booking.status) || titles.includes(pill?.statusTitle ?? '');
};
