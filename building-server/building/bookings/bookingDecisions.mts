/*
 * Decides what becomes of a booking: validated, rejected, cancelled or paid. Each operation runs
 * its checks first, and these throw a Refusal. Only then does it hand a changed copy of the
 * booking to keepBooking, with the new fields spread after the old ones so that they win. Both
 * ways of paying end in payBooking, which asks nothing about who is calling.
 */
import type { Building } from '../building.mts';
import { reckon, spend } from '../money/purchases.mts';
import { managersIn } from '../people.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, checkRight } from '../rights.mts';
import { toPurchase, totalOf } from './bookingPrices.mts';
import {
  type Booking,
  bookings,
  isBookingManager,
  isOpen,
  isOwn,
  keepBooking,
  listSeries,
  toReading,
} from './bookings.mts';
import { checkFree, checkTimes, refuse } from './bookingTimes.mts';
import { type Resource, resources } from './resources.mts';

/** Who answers for a building's bookings. */
export const bookingContactsOf = (building: Building, condoId: string) =>
  managersIn(building, condoId)
    .slice(0, 1)
    .map(({ _id }) => _id);

/**
 * Listed validators replace the building's contact; with an empty list the first manager of
 * managersIn answers. The role is tested in both cases, so a listed person who isn't a manager
 * can't validate.
 */
export const isValidator = ({ building, user }: Asker, { condoId, validators }: Resource) =>
  user.role === 'manager' &&
  (validators.length > 0 ? validators : bookingContactsOf(building, condoId)).includes(user._id);

/**
 * Needs no more than a resourceId, so validateBooking can look up a suggested resource with it as
 * well.
 */
export const resourceOf = (building: Building, { resourceId }: Pick<Booking, 'resourceId'>) => {
  const resource = building.get(resources, resourceId);
  if (!resource) throw new Refusal('NOT_FOUND', 'No such resource');
  return resource;
};

/** The bookings that wait for the asker to validate them. */
export const listToValidate = (asker: Asker, condoId: string) => {
  const { building } = asker;
  // The resource is looked up last, and just for pending bookings of this condo that aren't over,
  // because resourceOf throws when it finds none.
  return building
    .list(bookings)
    .filter((one) => one.condoId === condoId && one.status === 'pending' && one.needValidation)
    .filter((one) => one.endUTC > Date.now() && isValidator(asker, resourceOf(building, one)));
};

/**
 * Shared by all three decisions. A cancellation therefore also leaves whoever cancelled in
 * validatedBy.
 */
export const decided = ({ user }: Asker, status: Booking['status']) => ({
  status,
  validatedBy: user._id,
  validatedAt: new Date(),
});

export const checkDecidable = (asker: Asker, booking: Booking) => {
  // The right comes first, so somebody who is no validator gets the same answer whatever state the
  // booking is in.
  if (!isValidator(asker, resourceOf(asker.building, booking))) throw new Refusal('FORBIDDEN', 'Not a validator');
  if (booking.status !== 'pending') throw new Refusal('BAD_REQUEST', 'It is decided already');
  // A booking that ends at this very moment counts as over.
  if (booking.endUTC <= Date.now()) throw refuse('RESERVATION__PAST_DATE', 'It is over');
};

/** Accepts a booking, or gives another resource in its place. */
export const validateBooking = (asker: Asker, booking: Booking, suggestedId?: string | null) => {
  const { building } = asker;
  checkDecidable(asker, booking);
  // Null, undefined and an empty suggestion all mean the resource that was booked.
  const resource = resourceOf(building, { resourceId: suggestedId || booking.resourceId });
  if (resource.condoId !== booking.condoId) throw new Refusal('NOT_FOUND', 'No such resource');
  const isMoved = resource._id !== booking.resourceId;
  // The price stored with the booking isn't reckoned again here, so only a free booking can change
  // its resource.
  if (isMoved && !booking.isFree) throw new Refusal('BAD_REQUEST', 'What costs something isn’t moved');
  const { startTime, endTime, isAllDay, isHalfDay, quantity, _id } = booking;
  const range = { start: toReading(startTime), end: toReading(endTime) };
  // Wishes of the validator's own don't count against others.
  const wish = { ...range, isAllDay, isHalfDay, quantity, userId: '', replaced: [_id] };
  // Another resource has its own rules for times, so a moved booking goes through checkTimes; one
  // that stays only has to be free still. The booking is in the table already, which is why its
  // own id stands in replaced.
  if (isMoved) checkTimes(building, resource, wish);
  else checkFree(building, resource, wish);
  return keepBooking(building, { ...booking, ...decided(asker, 'validated'), resourceId: resource._id });
};

/**
 * Money that was taken here. A booking with payOutsidePlatform stays false even after
 * recordPayment has set paid.
 */
const costsHere = ({ paid, isFree, payOutsidePlatform }: Booking) => paid && !isFree && !payOutsidePlatform;

const checkUnpaid = (booking: Booking) => {
  // The total is tested too: a booking on quotation can be paid, not free, and still come to 0.
  if (costsHere(booking) && totalOf(booking) > 0)
    throw new Refusal('BAD_REQUEST', 'It is paid, and ends with a refund');
};

export const rejectBooking = (asker: Asker, booking: Booking, rejectionMessage?: string) => {
  checkDecidable(asker, booking);
  checkUnpaid(booking);
  // The message is written even when it is undefined, which clears an earlier one.
  return keepBooking(asker.building, { ...booking, ...decided(asker, 'rejected'), rejectionMessage });
};

/** Whoever it is for waits until it is paid, unless they have booked it themselves. */
export const checkEditable = (asker: Asker, booking: Booking) => {
  const { user } = asker;
  const { bookedBy, bookedFor, paid, isFree, payOutsidePlatform, status, disableEdit, endUTC, condoId } = booking;
  // Example: a manager books a priced room for an occupant. The occupant can't change it while it
  // is pending and unpaid, but can once it is paid or validated.
  const awaitsPayment = !paid && !isFree && !payOutsidePlatform && status === 'pending';
  const isTheirs = bookedBy === user._id || (bookedFor === user._id && !awaitsPayment);
  // disableEdit comes before everything else and stops booking managers too.
  if (disableEdit || !(isTheirs || isBookingManager(asker, condoId)))
    throw new Refusal('FORBIDDEN', 'Not to be changed');
  if (!isOpen(booking)) throw new Refusal('BAD_REQUEST', 'It is cancelled');
  if (endUTC <= Date.now()) throw refuse('RESERVATION__PAST_DATE', 'It is over');
};

/** Their own people may, and managers who have the right. */
export const checkCancellable = (asker: Asker, booking: Booking) => {
  const { user } = asker;
  // Managers need this right for their own bookings as well, since isOwn is only asked for other
  // roles.
  if (user.role === 'manager') checkRight(asker, booking.condoId, 'reservation.canCancel');
  else if (!isOwn(booking, user._id)) throw new Refusal('FORBIDDEN', 'Not your booking');
  if (!isOpen(booking)) throw new Refusal('BAD_REQUEST', 'It is cancelled already');
  if (booking.endUTC <= Date.now()) throw refuse('RESERVATION__PAST_DATE', 'It is over');
};

export const cancelBooking = (asker: Asker, booking: Booking, rejectionMessage?: string) => {
  checkCancellable(asker, booking);
  checkUnpaid(booking);
  return keepBooking(asker.building, { ...booking, ...decided(asker, 'cancelled'), rejectionMessage });
};

/** All dates of the series that aren't over. */
export const cancelSeries = (asker: Asker, booking: Booking, note?: string) => {
  // Checked before the series is listed, so the refusal comes even if listSeries gives nothing.
  checkCancellable(asker, booking);
  return listSeries(asker.building, booking).map((one) => cancelBooking(asker, one, note));
};

// Payment

/**
 * What has been paid is kept for its people, unless somebody else had the hour in the meantime. The credits, the tab and
 * the code are taken now. For the checkout, when the card has paid the rest.
 */
export const payBooking = (building: Building, booking: Booking) => {
  // Callers must have checked the asker's right, as payByReductions and recordPayment do.
  const resource = resourceOf(building, booking);
  if (booking.paid || booking.isFree) throw new Refusal('BAD_REQUEST', 'There is nothing to pay');
  if (!isOpen(booking)) throw new Refusal('BAD_REQUEST', 'It is cancelled');
  const { startTime, endTime, quantity, _id, bookedBy: userId } = booking;
  const range = { start: toReading(startTime), end: toReading(endTime) };
  // The last check before spend, so that nothing is taken for an hour that somebody else holds.
  checkFree(building, resource, { ...range, quantity, userId, replaced: [_id] });
  const [payer, purchase] = toPurchase(building, booking, resource);
  const [reductions] = spend(payer, [purchase]);
  // Payment doesn't stand in for a validator: such a booking is kept as paid and still pending.
  // Otherwise it becomes validated, and a manager who validated it before the payment stays in
  // validatedBy.
  const awaitsValidation = booking.needValidation && booking.status === 'pending';
  return keepBooking(building, {
    ...booking,
    paid: true,
    reductions: reductions && { ...reductions, hasBeenConsumed: true },
    ...(!awaitsValidation && {
      status: 'validated',
      validatedBy: booking.validatedBy ?? userId,
      validatedAt: new Date(),
    }),
  });
};

/** Ends the checkout of a booking for which credits, the tab and a code pay everything. */
export const payByReductions = (asker: Asker, booking: Booking) => {
  const { building, user } = asker;
  if (!isOwn(booking, user._id)) throw new Refusal('FORBIDDEN', 'Not your booking');
  const [payer, purchase] = toPurchase(building, booking, resourceOf(building, booking));
  // Only reckoned here, to refuse while something is left; the spending happens in payBooking.
  const [reductions] = reckon(payer, [purchase]);
  if (reductions?.leftToPay) throw new Refusal('BAD_REQUEST', 'There is something left to pay');
  return payBooking(building, booking);
};

/** A manager has been given the money. */
export const recordPayment = (asker: Asker, booking: Booking) => {
  if (!isBookingManager(asker, booking.condoId)) throw new Refusal('FORBIDDEN', 'Only managers record payments');
  return payBooking(asker.building, booking);
};
