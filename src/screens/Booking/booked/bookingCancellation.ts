import { Alerts } from '~/components/alerts';
import type { PvAlertInputHandle } from '~/components/PvAlertInput';
import type { CondoPalette } from '~/core/buildings';
import { showActionModal } from '~/navigation/operations';
import { getErrorText } from '~/server/errorText';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import {
  bookRecurringCancel,
  cancelPaidReservation,
  reservationRefundPolicy,
  updateBookStatus,
} from '../bookingService';
import type { Booking, RefundSettings } from '../bookingTypes';
import type { RefundData } from '../prices/refundTypes';
import { calculateTotalPrice } from './bookingRights';
import { __updateCancelReservationStats } from './bookingStatistics';

/** The calls tell a failure themselves, and then give nothing. */
const cancel = async (booking: Booking, call: Promise<unknown>) => {
  const hasSucceeded = (await call) !== undefined;
  if (hasSucceeded) __updateCancelReservationStats(booking);
  return hasSucceeded;
};

export const onPressCancelReservation = async (booking: Booking, note = '', onDone?: () => void) => {
  await cancel(booking, updateBookStatus(booking._id, 'cancelled', note));
  onDone?.();
};

/** Lets the user choose what is given back, then cancels; nothing happens when the user leaves the choice. */
const cancelPaid = async (booking: Booking) => {
  const refundData = await reservationRefundPolicy(booking._id);
  const { result, close } = showActionModal<{ note?: string; refundData?: RefundData } | null>({
    screen: 'reservations.managerCancelBook',
    passProps: { reservation: booking, refundData, cancellationType: 'cancelled' },
  });
  const choice = await result;
  close();
  if (choice) await cancel(booking, cancelPaidReservation(booking._id, choice.note, choice.refundData));
};

const confirm = (
  booking: Booking,
  prompt: PvAlertInputHandle,
  color: string | undefined,
  onDone?: () => void,
  componentId?: string,
) => {
  const keep = { title: t('RESERVATION__CANCEL_BOOKING_BUTTON1'), color, isCancel: true };
  const cancelThis = {
    title: t(booking.isRecurring ? 'RESERVATION__ONLY_THIS' : 'RESERVATION__CANCEL_BOOKING_BUTTON2'),
    color,
    alwaysEnable: true,
    onPress: (note?: string) => onPressCancelReservation(booking, note, onDone),
  };
  const cancelAll = {
    title: t('RESERVATION__ALL_BOOKINGS'),
    color,
    alwaysEnable: true,
    onPress: (note?: string) => cancel(booking, bookRecurringCancel(booking._id, note, componentId)),
  };
  prompt.show(
    t('RESERVATION__CANCEL_BOOKING'),
    t(booking.isRecurring ? 'RESERVATION__CANCEL_BOOKING_RECUR_MESSAGE' : 'RESERVATION__CANCEL_BOOKING_MESSAGE'),
    null,
    booking.isRecurring ? [keep, cancelThis, cancelAll] : [keep, cancelThis],
  );
};

/**
 * Cancels a booking once the user has confirmed it, and has chosen the refund of a paid one. `onDone` is called when the
 * question stands, and again when the booking was cancelled from there; for a paid one, at the end. `componentId` is that
 * of the booking's screen.
 */
export const handleReservationCancellation = async (
  refundSettings: RefundSettings | null | undefined,
  booking: Booking,
  user: Pick<UserDocument, '_id' | 'role'>,
  prompt: PvAlertInputHandle | null | undefined,
  colors: Partial<Pick<CondoPalette, 'primary'>>,
  onDone?: () => void,
  componentId?: string,
) => {
  const isPaid = booking.paid && !booking.isFree && calculateTotalPrice(booking) !== 0;
  const mayBeRefunded =
    user.role === 'manager' || (user._id === booking.bookedFor && Boolean(refundSettings?.values?.length));
  if (!isPaid || !mayBeRefunded) {
    if (prompt) confirm(booking, prompt, colors.primary, onDone, componentId);
    return onDone?.();
  }
  try {
    await cancelPaid(booking);
    onDone?.();
  } catch (error) {
    Alerts.standard(t('ERROR_OCCURED'), getErrorText(error, t('UNKNOWN_ERROR')));
  }
};
