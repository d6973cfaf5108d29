import {
  type Booking,
  candEditReservation,
  canUserValidateReservation,
  type DefaultContacts,
  isReservationCancelable,
  type RefundSettings,
} from '~/screens/Booking';
import type { UserDocument } from '~/server/meteor/documents';
import { canCheckIn } from './bookingTexts';

type User = Pick<UserDocument, '_id' | 'role'>;

/** What the building says of its bookings; what isn't known allows less. */
export interface BookingRules {
  defaultContacts?: DefaultContacts | null;
  refundPolicies?: RefundSettings | null;
}

/** What the user can do with a booking now. */
export const findBookingActions = (booking: Booking, user: User, rules: BookingRules) => {
  const { status, paid, isFree, disableEdit, bookedBy, bookedFor, __resource } = booking;
  const isManager = user.role === 'manager';
  const isOwn = [bookedBy, bookedFor].includes(user._id);
  const awaitsPayment = !paid && !isFree;
  const isPaidHere = !__resource?.acceptOutsidePayment;
  const isOpen = status !== 'cancelled' && status !== 'rejected';
  return {
    finishPayment: awaitsPayment && isPaidHere && isOwn && !isManager && isOpen,
    decide: status === 'pending' && canUserValidateReservation(booking, user, rules.defaultContacts),
    confirmPayment: awaitsPayment && !isPaidHere && isManager && status === 'validated',
    cancel: isReservationCancelable(booking, user, rules.refundPolicies),
    checkIn: canCheckIn(booking, user._id),
    addToCalendar: status === 'validated' && !disableEdit,
    edit: candEditReservation(booking, user),
    /** Before an edit, the user is asked whether it is about the payment. */
    choosesEdit: awaitsPayment && isPaidHere && isOwn && !isManager,
  };
};

export type BookingActions = ReturnType<typeof findBookingActions>;
