/*
 * Turns the booking form into stored bookings, for new orders and for changes. Both check the
 * people, lay out the dates, and pass each date through checkTimes and writeBooking, where settle
 * gives the status. writeBooking stores nothing. The dates are stored only when all of them have
 * passed, so a refusal for one leaves the table as it was. A Range holds readings of the local
 * clock in milliseconds, and timesOf applies the zone on writing.
 */
import type { BookingFormData } from '../../../src/screens/Booking/bookingTypes.ts';
import { condos, zoneOf } from '../condos.mts';
import { hasEnoughBadges } from '../doors/accessBadges.mts';
import { newId } from '../ids.mts';
import { reckon } from '../money/purchases.mts';
import { users } from '../people.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, checkRight } from '../rights.mts';
import { daysBy } from '../schedules.mts';
import { orderServices, priceResource, toPurchase, totalOf } from './bookingPrices.mts';
import {
  type Booking,
  bookings,
  isOpen,
  keepBooking,
  listSeries,
  removeBooking,
  timesOf,
  toReading,
} from './bookings.mts';
import { checkTimes, isOpenFor, type Range, refuse } from './bookingTimes.mts';
import type { Resource } from './resources.mts';

const dayLength = 86_400_000;
/**
 * A reading holds the local clock as if it were UTC, so its ISO text begins with the local day.
 */
const toDay = (reading: number) => new Date(reading).toISOString().slice(0, 10);

type People = Pick<Booking, 'bookedFor' | 'participants' | 'externalParticipants'>;

/** Whom a booking is for, and who takes part. `former` may stay, whatever the rights of those who change the rest. */
const readPeople = (
  asker: Asker,
  { condoId, vaubanAccessPoints }: Resource,
  form: BookingFormData,
  former?: People,
): People => {
  const { building, user } = asker;
  const bookedFor = form.bookedFor || (former?.bookedFor ?? user._id);
  // The right is asked only when the person changes. An empty bookedFor keeps the former one, or
  // means the asker in a new booking.
  if (bookedFor !== (former?.bookedFor ?? user._id)) {
    checkRight(asker, condoId, 'reservation.reserveOther');
    if (user.role !== 'manager') throw new Refusal('FORBIDDEN', 'Only managers book for others');
  }
  const { participants, externalParticipants } = form;
  // Undefined without a former booking, so everybody on a new one counts as newly invited.
  const isInvited = (id: string) => former?.participants.includes(id);
  const isKnown = ({ email, lastname }: BookingFormData['externalParticipants'][number]) =>
    former?.externalParticipants.some((one) => one.email === email && one.lastname === lastname);
  // Only additions need the right: taking people off passes, and so does an empty list. A guest is
  // known by email and last name, so a corrected first name is no new invitation.
  if (!participants.every(isInvited) || !externalParticipants.every(isKnown)) {
    checkRight(asker, condoId, user.role === 'manager' ? 'reservation.invit' : 'reservation.invite');
  }
  // Former participants are tested here too: whoever has left the condo has to come off before the
  // booking can be changed.
  const isNeighbour = (id: string) => building.get(users, id)?.condos.includes(condoId);
  if (![bookedFor, ...participants].every(isNeighbour)) throw new Refusal('NOT_FOUND', 'Not a person of the building');
  if (vaubanAccessPoints && !hasEnoughBadges(building, condoId, participants)) {
    throw refuse('RESA_NOT_ENOUGH_BADGES', 'No badge is left');
  }
  return { bookedFor, participants, externalParticipants };
};

/**
 * What the dates of one order have in common; only the range and the former booking differ.
 */
interface Details extends People {
  form: BookingFormData;
  resource: Resource;
  bookedBy: string;
}

/** What is taken off the price, and whether the booking holds at once or waits for a payment or a validator. */
const settle = ({ building, user }: Asker, resource: Resource, draft: Booking, former?: Booking): Booking => {
  // Undefined for a new booking, which counts as not risen.
  const hasRisen = former && totalOf(draft) > totalOf(former);
  if (former?.paid) {
    if (hasRisen) throw new Refusal('FORBIDDEN', 'It is paid, and would cost more now');
    // What was paid stands: if the change makes it cheaper, the former prices stay with the
    // booking.
    return { ...draft, priceDetails: former.priceDetails, isFree: former.isFree, status: former.status };
  }
  const [payer, purchase] = toPurchase(building, draft, resource);
  const [reductions] = draft.isFree ? [] : reckon(payer, [purchase]);
  // Only a forecast until payBooking spends it and sets the mark to true.
  const reckoned = { ...draft, reductions: reductions && { ...reductions, hasBeenConsumed: false } };

  // Without a former booking the first comparison is true already, so former.endUTC is never read
  // on undefined.
  const isMoved = former?.startUTC !== draft.startUTC || former.endUTC !== draft.endUTC;
  // A validated booking stays so if it costs no more and keeps its time; a manager may move it
  // too. Going from 20 to 25 sends it through the rules below again.
  const holdsStill = former?.status === 'validated' && !hasRisen && (!isMoved || user.role === 'manager');
  if (holdsStill) return { ...reckoned, status: 'validated' };
  const isSettled = draft.isFree || draft.payOutsidePlatform;
  // Stays pending, as the draft has it, and loses the mark of an earlier validation. Example:
  // without validation, a price of 0 holds at once, while 30 to be paid here waits.
  if (draft.needValidation || !isSettled) return { ...reckoned, validatedBy: undefined, validatedAt: undefined };
  return { ...reckoned, status: 'validated', validatedBy: draft.bookedBy, validatedAt: new Date() };
};

/** One date as it will be kept, with its price reckoned. `former` is what it has been until now. */
const writeBooking = (
  asker: Asker,
  { form, resource, ...people }: Details,
  range: Range,
  former?: Booking,
): Booking => {
  const { building } = asker;
  const { condoId, allowMessage, type } = resource;
  const { bookedBy } = people;
  // The role of the booker, not of the asker: when a manager changes an occupant's booking, the
  // occupant's price and need for validation still apply.
  const role = building.get(users, bookedBy)?.role ?? undefined;
  const isManagers = role === 'manager';
  const needValidation = resource.needsValidation && !isManagers && !resource.validators.includes(bookedBy);
  const _id = former?._id ?? newId();
  const withTeamsLink = form.generateTeamsLink && resource.allowGenerateTeamsLink;
  // The former booking comes first, so what the form doesn't cover survives, such as seriesId.
  // extraServices and isFree are placeholders, filled in below from the draft itself.
  const draft: Booking = {
    ...former,
    ...people,
    ...timesOf(range.start, range.end, zoneOf(building, condoId)),
    _id,
    condoId,
    resourceId: resource._id,
    createdAt: former?.createdAt ?? new Date(),
    status: 'pending',
    title: form.title,
    isAllDay: form.isAllDay,
    isHalfDay: form.isHalfDay,
    isRecurring: form.isRecurring,
    recurringFrequency: form.isRecurring ? form.recurringFrequency : undefined,
    recurringEnd: form.isRecurring ? form.recurringEnd : undefined,
    quantity: form.quantity,
    participantsCount: Number(form.participantsCount) || 0,
    edlDirection: type === 'edl' ? form.edlDirection : undefined,
    message: allowMessage ? form.message : undefined,
    promoCode: form.promoCode || '',
    payWithCompanyTab: form.payWithCompanyTab,
    payWithCredits: form.payWithCredits,
    payWithPersoCredits: form.payWithPersoCredits,
    isDisclosed: form.isDisclosed,
    teamsLink: withTeamsLink ? `https://meet.brightlane.test/${_id}` : former?.teamsLink,
    extraServices: {},
    priceDetails: priceResource(resource, range, form.quantity, role),
    vat: resource.vat,
    currency: building.get(condos, condoId)?.currency ?? '',
    isFree: false,
    paid: former?.paid ?? false,
    payOutsidePlatform: resource.acceptOutsidePayment,
    needValidation,
  };
  draft.extraServices = orderServices(asker, resource, form.extraServices ?? {}, draft, isManagers);
  // Needs the services from the line above, as totalOf counts them. On quotation a total of 0
  // means no price yet, so it is free for managers only.
  draft.isFree = totalOf(draft) === 0 && (isManagers || !resource.onQuotation);
  return settle(asker, resource, draft, former);
};

/**
 * 732 days, counted from the start of the first date.
 */
const longestSeries = 2 * 366 * dayLength;

/** The dates of a series, beginning with the given one, each as a range; a single one without a rhythm. */
const planDates = (resource: Resource, form: BookingFormData, first: Range): Range[] => {
  const { isRecurring, recurringFrequency, recurringEnd } = form;
  if (!isRecurring) return [first];
  const isOffered = recurringFrequency && resource.recurringPeriod.includes(recurringFrequency);
  if (!isOffered || !recurringEnd) throw new Refusal('BAD_REQUEST', 'It can’t be repeated like this');
  const last = toReading({ ...recurringEnd, time: '00:00' });
  if (last > first.start + longestSeries) throw new Refusal('BAD_REQUEST', 'The series is too long');
  const [startDate, endDate] = [toDay(first.start), toDay(last)];
  // ISO days compare in order as text. An end before the start gives no days, and only the first
  // date is left.
  const days = endDate < startDate ? [] : daysBy({ frequency: recurringFrequency.toUpperCase(), startDate, endDate });
  // The first day is left out because first stands for it. The others move by whole days and keep
  // their hours: from the 2nd at 10:00 to the 9th is 7 days, again at 10:00.
  const others = days.slice(1).map((day) => {
    const moved = Date.parse(day) - Date.parse(startDate);
    return { start: first.start + moved, end: first.end + moved };
  });
  // A daily series leaves out the days on which the resource is closed.
  return [first, ...others.filter((range) => isOpenFor(resource, range))];
};

const checkQuantity = ({ quantity }: BookingFormData) => {
  // Refuses 0, 1.5 and NaN before a price is reckoned from the quantity.
  if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal('BAD_REQUEST', 'Not a number of units');
};

const checkRepeated = ({ isRecurring }: BookingFormData, planned: Booking[]) => {
  // One date with a price is enough to refuse the series; a single booking may cost something.
  if (isRecurring && planned.some(({ isFree }) => !isFree)) {
    throw new Refusal('BAD_REQUEST', 'What costs something isn’t repeated');
  }
};

const readRange = ({ startTime, endTime }: BookingFormData): Range => ({
  start: toReading(startTime),
  end: toReading(endTime),
});

/** Books a resource for all dates of the form, or for none of them. Gives the first. */
export const book = (asker: Asker, resource: Resource, form: BookingFormData): Booking => {
  const { building, user } = asker;
  checkQuantity(form);
  const details = { ...readPeople(asker, resource, form), form, resource, bookedBy: user._id };
  const { isAllDay, isHalfDay, quantity } = form;
  const seriesId = form.isRecurring ? newId() : undefined;
  const first = readRange(form);
  const wish = { isAllDay, isHalfDay, quantity, userId: user._id, replaced: [] };
  // The first date is tested before the rhythm, so a bad time is refused before planDates works
  // from it.
  checkTimes(building, resource, { ...first, ...wish });
  const planned = planDates(resource, form, first).map((range) => {
    checkTimes(building, resource, { ...range, ...wish });
    return { ...writeBooking(asker, details, range), seriesId };
  });
  checkRepeated(form, planned);
  // Only now is something stored, after each date has been checked and priced.
  for (const booking of planned) keepBooking(building, booking);
  return planned[0] as Booking;
};

/** When it is now, as its form has it. */
const rangeOf = ({ startTime, endTime }: Booking): Range => ({
  start: toReading(startTime),
  end: toReading(endTime),
});

/**
 * Changes one date, or all coming dates of its series, which move as far as this one. Dates that no longer belong to the
 * series go, new ones come, and those that were cancelled stay so.
 */
export const changeBooking = (
  asker: Asker,
  resource: Resource,
  booking: Booking,
  form: BookingFormData,
  isForAll: boolean,
): Booking => {
  const { building } = asker;
  checkQuantity(form);
  // bookedBy stays with whoever booked it first, whoever makes the change.
  const details = { ...readPeople(asker, resource, form, booking), form, resource, bookedBy: booking.bookedBy };
  const [before, after] = [rangeOf(booking), readRange(form)];
  const isMoved = before.start !== after.start || before.end !== after.end;
  // The amount paid was for this time and quantity. The title or the people can still change.
  if (booking.paid && !booking.isFree && (isMoved || form.quantity !== booking.quantity)) {
    throw new Refusal('FORBIDDEN', 'It is paid, and keeps its time');
  }

  const series = isForAll ? listSeries(building, booking) : [booking];
  // Start and end move separately, so a new length carries over: if 10 to 11 becomes 11 to 13,
  // another date at 10 to 11 gets one hour on its start and two on its end.
  const move = (one: Booking): Range => ({
    start: rangeOf(one).start + after.start - before.start,
    end: rangeOf(one).end + after.end - before.end,
  });
  // The ids of the whole series are in replaced, so that a date can move to where another date of
  // the series is now.
  const wish = {
    isAllDay: form.isAllDay,
    isHalfDay: form.isHalfDay,
    quantity: form.quantity,
    userId: booking.bookedBy,
    replaced: series.map(({ _id }) => _id),
  };
  const write = (range: Range, former?: Booking) => {
    checkTimes(building, resource, { ...range, ...wish, former: former && rangeOf(former) });
    return writeBooking(asker, details, range, former);
  };
  if (!isForAll) {
    // The rhythm stays that of the series.
    const { isRecurring, recurringFrequency, recurringEnd } = booking;
    return keepBooking(building, { ...write(after, booking), isRecurring, recurringFrequency, recurringEnd });
  }

  // A single booking that becomes repeated gets a new series; one that is no longer repeated loses
  // its own.
  const seriesId = form.isRecurring ? (booking.seriesId ?? newId()) : undefined;
  // The rhythm is laid out from the first date of the list, not from the one that was opened, so
  // that earlier coming dates stay in it.
  const start = form.isRecurring ? move(series[0] ?? booking) : after;
  const dates = new Map(planDates(resource, form, start).map((range) => [toDay(range.start), range]));
  // A date is kept if its day after the move is still planned. Without a rhythm only the opened
  // booking stays.
  const kept = series.filter(
    (one) => dates.has(toDay(move(one).start)) && (form.isRecurring || one._id === booking._id),
  );
  const cancelled = building
    .list(bookings)
    .filter((one) => booking.seriesId && one.seriesId === booking.seriesId && !isOpen(one));
  // What is left are the new days. With dates on the 1st and 15th, a cancelled 8th and an end on
  // the 22nd, only the 22nd is booked anew.
  for (const one of [...kept, ...cancelled]) dates.delete(toDay(move(one).start));
  const planned = [...kept.map((one) => write(move(one), one)), ...[...dates.values()].map((range) => write(range))];
  checkRepeated(form, planned);
  // Removed only after the checks for the new dates, so a refusal above loses nothing.
  for (const one of series) if (!kept.includes(one)) removeBooking(building, one);
  for (const one of planned) keepBooking(building, { ...one, seriesId });
  // The opened booking may have been dropped from the series; the first planned date is given
  // then.
  return building.get(bookings, booking._id) ?? (planned[0] as Booking);
};
