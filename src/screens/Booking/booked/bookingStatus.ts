/*
 * Turns a booking into at most two coloured labels: where it stands, and that a payment is
 * awaited. The status picks the function that makes the first, which may give none; for a
 * validated booking a label about the check-in takes the place of the validation. Check-in is
 * reckoned in whole minutes from the start, negative before it. The result also depends on the
 * present time and the logged-in user, so the same booking can read differently later.
 */
import { getUserName } from '~/core/people';
import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { color } from '~/theme';
import { t } from '~/translations';
import type { Booking } from '../bookingTypes';

export interface BookingStatusPill {
  statusTitle: string;
  /** Behind the title, and of its dot. */
  backgroundColor: readonly [light: string, strong: string];
  /** When it was cancelled, or rejected; else empty. */
  cancellationDate: string;
  rejectedDate: string;
}

const colors = {
  green: [color.lightGreen, color.status.green],
  yellow: [color.lightYellow, color.status.yellow],
  gray: [color.lightGray, color.status.gray],
  red: [color.lightRed, color.status.red],
  purple: [color.lightPurple, color.status.purple],
} as const;

/**
 * The given dates are spread last, so that they replace the empty ones.
 */
const makePill = (
  statusTitle: string,
  name: keyof typeof colors,
  dates?: Partial<BookingStatusPill>,
): BookingStatusPill => ({
  statusTitle,
  backgroundColor: colors[name],
  cancellationDate: '',
  rejectedDate: '',
  ...dates,
});

const usualMargin = 15;

/** The minutes before and after the start in which people check in. */
const getCheckInWindow = ({ __resource }: Booking) => {
  const { checkinBeforeStartTime: before, checkinAfterStartTime: after } = __resource ?? {};
  // Tests for numbers because 0 is a valid setting. Both are needed: 30 before without an after
  // gives 15 and 15.
  const isKnown = typeof before === 'number' && typeof after === 'number';
  return isKnown ? { before, after } : { before: usualMargin, after: usualMargin };
};

/**
 * Rounds up: 15 minutes 20 seconds before the start is -15, when the usual check-in is already
 * open, and 15 minutes 20 seconds after it is 16, which is too late.
 */
const getMinutesSinceStart = ({ startUTC }: Booking) => Math.ceil((Date.now() - startUTC) / 60_000);

export const isCheckinTime = (booking: Booking) => {
  const { before, after } = getCheckInWindow(booking);
  const minutes = getMinutesSinceStart(booking);
  return -before <= minutes && minutes <= after;
};

type CheckInStatus = 'checked_in' | 'pending_checkin' | 'not_checked_in';

/** Nothing before people can check in. */
export const returnCheckInStatus = (booking: Booking): CheckInStatus | undefined => {
  // Once confirmed, the check-in holds whatever the time.
  if (booking.occupation?.confirmed) return 'checked_in';
  if (isCheckinTime(booking)) return 'pending_checkin';
  // The window is closed here: after it the check-in was missed, before it there is nothing to
  // tell.
  return getMinutesSinceStart(booking) > getCheckInWindow(booking).after ? 'not_checked_in' : undefined;
};

const getCheckInPill = (booking: Booking) => {
  // Whoever was checked in long before sees the validation until then.
  const isDue = getMinutesSinceStart(booking) > -getCheckInWindow(booking).before;
  const status = isDue && returnCheckInStatus(booking);
  if (status === 'checked_in') return makePill(t('RESERVATION__CHECKED_IN'), 'green');
  if (status === 'pending_checkin') return makePill(t('RESERVATION__PENDING_CHECKED_IN'), 'yellow');
  return status ? makePill(t('RESERVATION__NOT_CHECKED_IN'), 'gray') : undefined;
};

/** Who last validated, rejected or cancelled the booking; the bare id when the user isn't known. */
type Validator = Pick<UserDocument, '_id' | 'profile'> | string | null | undefined;

interface StatusQuestion {
  booking: Booking;
  validator: Validator;
  /** The resource has a code with which people check in. */
  hasCheckIn: boolean;
  /** "Booking cancelled on ... at ..." */
  dateLine: string;
}

const getValidatedPill = ({ booking, validator, hasCheckIn }: StatusQuestion) => {
  const checkInPill = hasCheckIn && getCheckInPill(booking);
  if (checkInPill) return checkInPill;
  // Without a pill from here the awaited payment is the only label, unless the booking was made
  // for somebody else.
  if (!booking.isFree && !booking.paid && !booking.needValidation) return undefined;
  const user = getUserName(validator);
  // A bare id never counts as the booker's own, even when it is the same.
  const isOwn = typeof validator === 'object' && validator?._id === booking.bookedBy;
  // An id that belongs to no known user gets the name of a deactivated account, and then nobody is
  // named.
  const isAutomatic = isOwn || user === t('DEACTIVATED_ACCOUNT');
  return makePill(
    isAutomatic ? t('RESERVATION__BOOKING_AUTO_APPROVED') : t('RESERVATION__BOOKING_APPROVED', { user }),
    'green',
  );
};

const getCancelledPill = ({ booking, validator, dateLine }: StatusQuestion) => {
  // It takes both: the window has passed and the booking was marked as cancelled in its
  // occupation. This goes before the other titles, so nobody is named for it.
  const isMissed = getMinutesSinceStart(booking) > getCheckInWindow(booking).after && booking.occupation?.canceledAt;
  const getTitle = () => {
    if (isMissed) return t('RESERVATION__CANCEL_NOT_CHECKED_IN');
    if (booking.validatedBy === booking.bookedFor) return t('CANCELLED');
    return t('RESERVATION__CANCELLED_BY', { user: getUserName(validator) });
  };
  return makePill(getTitle(), 'red', { cancellationDate: dateLine });
};

const getPendingPill = ({ booking }: StatusQuestion) => {
  const { isFree, paid, endUTC, __resource } = booking;
  const awaitsValidation = isFree || paid || __resource?.acceptOutsidePayment;
  // What nobody has decided on by its end reads as rejected, though its status is still pending.
  if (awaitsValidation && Date.now() >= endUTC) return makePill(t('RESA__REJECTED'), 'red');
  // With undefined, the booking waits for its payment alone, and getReservationStatus adds that
  // label.
  return awaitsValidation || __resource?.onQuotation
    ? makePill(t('RESERVATION__BOOKING_PENDING'), 'yellow')
    : undefined;
};

const getMainPill = (question: StatusQuestion) => {
  const { booking, validator, dateLine } = question;
  switch (booking.status) {
    case 'validated':
      return getValidatedPill(question);
    case 'cancelled':
      return getCancelledPill(question);
    case 'rejected': {
      const title = validator ? t('RESERVATION__REJECTED_BY', { user: getUserName(validator) }) : t('RESA__REJECTED');
      return makePill(title, 'red', { rejectedDate: dateLine });
    }
    case 'pending':
      return getPendingPill(question);
    default:
      return undefined;
  }
};

/**
 * How a booking stands: its status, and whether a payment is awaited. There may be neither. Date and hour are those of
 * `validatedAt`, as texts.
 */
export const getReservationStatus = (
  booking: Booking,
  validator?: Validator,
  hasCheckIn = false,
  date = '',
  hour = '',
): BookingStatusPill[] => {
  const dateLine = t('RESERVATION__BOOKING_CANCELLATION_DATE', { date, hour });
  const pill = getMainPill({ booking, validator, hasCheckIn, dateLine });
  const { _id: userId, role } = Meteor.user;
  // An occupant has no more to do with what was booked for somebody else.
  const isHandedOver = role === 'occupant' && booking.bookedBy === userId && booking.bookedFor !== userId;
  // The dates are carried over, so a cancelled booking that was made for somebody else still tells
  // when.
  const { cancellationDate, rejectedDate } = pill ?? {};
  const mainPill = isHandedOver ? makePill(t('CANCELLED'), 'red', { cancellationDate, rejectedDate }) : pill;
  // The payment comes second, or stands alone. A paid or free booking without a main label gives
  // an empty list.
  return [
    ...(mainPill ? [mainPill] : []),
    ...(booking.paid || booking.isFree ? [] : [makePill(t('RESERVATION__PENDING_PAYMENT'), 'purple')]),
  ];
};
