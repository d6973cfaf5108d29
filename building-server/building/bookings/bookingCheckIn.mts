import type { Building } from '../building.mts';
import { idOf } from '../ids.mts';
import { letters, writeLetter } from '../letters.mts';
import { users } from '../people.mts';
import type { Asker } from '../rights.mts';
import { type Booking, bookings, isOpen, keepBooking } from './bookings.mts';
import type { Resource } from './resources.mts';

const usualMargin = 15;

const isCheckInTime = (resource: Resource, { startUTC }: Booking) => {
  const { checkinBeforeStartTime: before = usualMargin, checkinAfterStartTime: after = usualMargin } = resource;
  const minutes = Math.ceil((Date.now() - startUTC) / 60_000);
  return -before <= minutes && minutes <= after;
};

const confirm = (building: Building, booking: Booking) =>
  booking.occupation?.confirmed
    ? booking
    : keepBooking(building, { ...booking, occupation: { ...booking.occupation, confirmed: true } });

/** Whoever stands before a resource that is booked for them now has come; nothing without such a booking. */
export const checkIn = ({ building, user }: Asker, resource: Resource) => {
  const booking = building.find(
    bookings,
    (one) =>
      one.resourceId === resource._id &&
      one.status === 'validated' &&
      one.endUTC > Date.now() &&
      (one.bookedFor === user._id || one.participants.includes(user._id)) &&
      isCheckInTime(resource, one),
  );
  return booking && resource.allowQrCodeCheckIn ? confirm(building, booking) : undefined;
};

/** Where nobody was seen, the person it is for is asked by letter. */
letters.bring((building) =>
  building.list(bookings).flatMap(({ _id, bookedFor, occupation }) => {
    const user = occupation?.confirmed === false && building.get(users, bookedFor);
    return user ? [{ ...writeLetter(idOf(`confirmation of ${_id}`), 'confirmation', user), bookingId: _id }] : [];
  }),
);

/** Keeps the booking that an unused letter asks about, if there is one to keep; whoever has the letter may. */
export const confirmByLetter = (building: Building, letterId: string) => {
  const letter = building.get(letters, letterId);
  const booking = building.get(bookings, letter?.bookingId);
  if (!letter || letter.isUsed || !booking || !isOpen(booking) || booking.endUTC <= Date.now()) return false;
  building.update(letters, letter._id, { isUsed: true });
  confirm(building, booking);
  return true;
};

/** The outside system makes the badge of a booking anew, and succeeds. */
export const remakeBadge = (building: Building, booking: Booking) =>
  keepBooking(building, { ...booking, veveviDReservationStatus: { hasError: false, isPending: false } });
