/*
 * Decides from a booking's fields what a user may do with it, whether a payment is awaited and
 * what it costs. Cancelling builds on the right to edit and narrows it. Whether a booking is over
 * is read on the building's clock for editing, but from endUTC for validating and rating.
 */
import { checkUserHasRight, getCondoNow } from '~/core/buildings';
import { resaTimeToDate } from '~/core/dates';
import type { UserDocument } from '~/server/meteor/documents';
import type { Booking, DefaultContacts, RefundSettings } from '../bookingTypes';

type User = Pick<UserDocument, '_id' | 'role'>;

const isManager = ({ role }: User) => role === 'manager';

export const candEditReservation = (booking: Booking, user: User, now = getCondoNow(booking.condoId)) => {
  const { bookedBy, bookedFor, status, endTime, disableEdit, paid, isFree, __resource } = booking;
  // A booking that ends exactly now is already over.
  const isOver = resaTimeToDate(endTime) <= now || status === 'rejected' || status === 'cancelled';
  if (disableEdit || isOver) return false;
  if (isManager(user) || bookedBy === user._id) return true;
  // Whoever it was booked for waits until it is paid.
  const awaitsPayment = !paid && !isFree && !__resource?.acceptOutsidePayment && status === 'pending';
  return bookedFor === user._id && !awaitsPayment;
};

export const isReservationCancelable = (
  booking: Booking,
  user: User,
  refundSettings?: RefundSettings | null,
  now?: Date,
) => {
  if (!candEditReservation(booking, user, now)) return false;
  // For a manager the right alone decides, so neither the payment nor the refund settings matter
  // here.
  if (isManager(user)) return checkUserHasRight('reservation.canCancel', user._id, booking.condoId);
  return !booking.paid || Boolean(refundSettings?.values?.length);
};

/** Those who validate are named by the resource, else by the building for its bookings, else by the building at all. */
export const canUserValidateReservation = (booking: Booking, user: User, contacts?: DefaultContacts | null) => {
  const { __resource: resource, endUTC } = booking;
  if (!isManager(user) || !resource?.needsValidation || endUTC <= Date.now()) return false;
  const named = [resource.validators, contacts?.reservationsContact?.userId, contacts?.defaultContact?.userIds];
  // The first list that isn't empty decides alone. With validators [] and a reservations contact
  // of ['a'], 'a' may validate and the default contact isn't asked.
  return Boolean(named.find((userIds) => userIds?.length)?.includes(user._id));
};

export const canRateReservation = ({ status, endUTC }: Booking) => status === 'validated' && endUTC < Date.now();

/** Whether a payment is awaited. */
export const isReservationPending = ({ paid, isFree, status, __resource, extraServices }: Booking) => {
  if (paid || isFree) return false;
  // Outside payment follows the validation, other payment comes before it.
  const awaitedStatus = __resource?.acceptOutsidePayment ? 'validated' : 'pending';
  return status === awaitedStatus || Object.keys(extraServices ?? {}).length > 0;
};

/** The price with tax, in cents. */
export const calculateTotalPrice = ({
  priceDetails,
  extraServices,
}: Pick<Booking, 'priceDetails' | 'extraServices'>) => {
  const lines = [...(priceDetails ?? []), ...Object.values(extraServices ?? {})];
  // Rounds the sum and not each line: 100.4 + 100.4 gives 201, not 200.
  return Math.round(lines.reduce((sum, line) => sum + (line?.priceInclVat ?? 0), 0));
};
