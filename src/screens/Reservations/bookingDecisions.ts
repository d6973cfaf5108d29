import { showActionModal } from '~/navigation/operations';
import {
  __updateCancelReservationStats,
  __updateReservationRejectionSuggestionStats,
  __updateSendManagerActionStats,
  __updateStatsFromValidPayment,
  type Booking,
  cancelPaidReservation,
  reservationRefundPolicy,
  updateBookStatus,
  validateOutsidePayment,
} from '~/screens/Booking';
import { t } from '~/translations';
import type { CancelBookResult } from './CancelBookScreen';

// Calls that give nothing have failed, and have told the user.

export const validateBooking = async (booking: Booking) => {
  const answer = await updateBookStatus(booking._id, 'validated');
  if (answer !== undefined) __updateSendManagerActionStats(booking);
};

const sendRejection = (booking: Booking, { note, refundData, selectedResourceSuggestion }: CancelBookResult) => {
  const { _id, isFree, payOutsidePlatform } = booking;
  if (!isFree && !payOutsidePlatform) return cancelPaidReservation(_id, note, refundData, true);
  // With another resource in its place, the booking stands.
  const status = selectedResourceSuggestion ? 'validated' : 'rejected';
  return updateBookStatus(_id, status, note, selectedResourceSuggestion?._id, null, refundData);
};

/** Asks for a word, a refund or another resource, then rejects; nothing happens when the user leaves the question. */
export const rejectBooking = async (booking: Booking) => {
  const refundData = await reservationRefundPolicy(booking._id);
  const { result, close } = showActionModal<CancelBookResult | null>({
    screen: 'reservations.managerCancelBook',
    title: t('RESERVATION__REJECT_BOOKING'),
    passProps: { reservation: booking, refundData, cancellationType: 'rejected' },
  });
  const choice = await result;
  close();
  if (!choice || (await sendRejection(booking, choice)) === undefined) return;
  const { selectedResourceSuggestion: suggested } = choice;
  const { condoId, __resource } = booking;
  if (suggested)
    __updateReservationRejectionSuggestionStats(booking, { condoId, type: __resource?.type, ...suggested });
  else __updateCancelReservationStats(booking);
};

/** The money was given to a manager. */
export const confirmPayment = async (booking: Booking) => {
  await validateOutsidePayment(booking._id);
  __updateStatsFromValidPayment(booking);
};
