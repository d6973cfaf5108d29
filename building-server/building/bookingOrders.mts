import type { BookingFormData } from '../../src/screens/Booking/bookingTypes.ts';
import type { ExtraServicesSelection } from '../../src/screens/Booking/resourceTypes.ts';
import { hasEnoughBadges } from './accessBadges.mts';
import { getPriceForDuration } from './bookingRules.mts';
import {
  type Booking,
  bookings,
  isOpen,
  isTakenFor,
  keepBooking,
  listSeries,
  meet,
  removeBooking,
  timesOf,
  toReading,
  zoneOf,
} from './bookings.mts';
import { checkTimes, isOpenFor, type Range, refuse, toLocalDate } from './bookingTimes.mts';
import type { Building } from './building.mts';
import { condos } from './condos.mts';
import { newId } from './ids.mts';
import { users } from './people.mts';
import { type Purchase, reckon } from './purchases.mts';
import { Refusal } from './refusal.mts';
import { type Resource, servicesOf } from './resources.mts';
import { type Asker, checkRight } from './rights.mts';
import { daysBy } from './schedules.mts';

const dayLength = 86_400_000;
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
  if (bookedFor !== (former?.bookedFor ?? user._id)) {
    checkRight(asker, condoId, 'reservation.reserveOther');
    if (user.role !== 'manager') throw new Refusal('FORBIDDEN', 'Only managers book for others');
  }
  const { participants, externalParticipants } = form;
  const isInvited = (id: string) => former?.participants.includes(id);
  const isKnown = ({ email, lastname }: BookingFormData['externalParticipants'][number]) =>
    former?.externalParticipants.some((one) => one.email === email && one.lastname === lastname);
  if (!participants.every(isInvited) || !externalParticipants.every(isKnown)) {
    checkRight(asker, condoId, user.role === 'manager' ? 'reservation.invit' : 'reservation.invite');
  }
  const isNeighbour = (id: string) => building.get(users, id)?.condos.includes(condoId);
  if (![bookedFor, ...participants].every(isNeighbour)) throw new Refusal('NOT_FOUND', 'Not a person of the building');
  if (vaubanAccessPoints && !hasEnoughBadges(building, condoId, participants)) {
    throw refuse('RESA_NOT_ENOUGH_BADGES', 'No badge is left');
  }
  return { bookedFor, participants, externalParticipants };
};

/** The chosen services with their prices, as far as they are in stock while the booking lasts. */
const orderServices = (
  asker: Asker,
  resource: Resource,
  selection: ExtraServicesSelection,
  booking: Booking,
  isFree: boolean,
): Booking['extraServices'] => {
  const { building } = asker;
  const former = building.get(bookings, booking._id)?.extraServices ?? {};
  const chosen = Object.entries(selection).flatMap(([id, choice]) => (choice?.quantity ? [{ id, ...choice }] : []));
  const isNew = chosen.some(({ id, quantity }) => quantity > (former[id]?.quantity ?? 0));
  if (isNew) checkRight(asker, resource.condoId, 'reservation.reserveOther');
  const offered = servicesOf(building, resource);
  const others = building
    .list(bookings)
    .filter((one) => one._id !== booking._id && isTakenFor(one, booking.bookedBy) && meet(one, booking));
  return Object.fromEntries(
    chosen.map(({ id, quantity, note }) => {
      const service = offered.find(({ _id }) => _id === id);
      if (!service) throw new Refusal('NOT_FOUND', 'No such service');
      const inUse = others.reduce((sum, { extraServices }) => sum + (extraServices[id]?.quantity ?? 0), 0);
      if (!service.unlimited && inUse + quantity > service.quantity) throw refuse('RESA__OUT_OF_STOCK', 'Out of stock');
      const { name, category, photo } = service;
      const priceInclVat = isFree ? 0 : service.priceInclVat * quantity;
      return [id, { name, category, photo, quantity, priceInclVat, note: note?.slice(0, 300) || undefined }];
    }),
  );
};

/** The lines of a resource's price; managers pay nothing. */
export const priceResource = (
  { priceList, openHours }: Resource,
  { start, end }: Range,
  quantity: number,
  role?: string,
) => {
  const range = { start: toLocalDate(start), end: toLocalDate(end) };
  try {
    const { pricesDetails } = getPriceForDuration(priceList, range, openHours, quantity, { role });
    return Object.entries(pricesDetails).flatMap(([period, line]) =>
      line.quantity > 0
        ? [
            {
              period: period as keyof typeof pricesDetails,
              quantity: line.quantity,
              priceInclVat: line.priceInclVat,
              priceExclVat: line.priceExclVat,
            },
          ]
        : [],
    );
  } catch {
    throw refuse('RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE', 'It has no price for this time');
  }
};

/** What the resource and the services cost, in cents. */
export const totalOf = ({ priceDetails, extraServices }: Pick<Booking, 'priceDetails' | 'extraServices'>) =>
  Math.round([...priceDetails, ...Object.values(extraServices)].reduce((sum, line) => sum + line.priceInclVat, 0));

/** The booking as something to pay for, by those whom it is for. */
export const toPurchase = (building: Building, booking: Booking, resource: Resource): [Asker, Purchase] => {
  const user = building.get(users, booking.bookedFor);
  if (!user) throw new Refusal('NOT_FOUND', 'No such user');
  const { _id, condoId, resourceId, title, startTime, promoCode } = booking;
  const payWith = {
    credit: booking.payWithCredits && resource.acceptCredits,
    tab: booking.payWithCompanyTab && resource.canBeAddedToCompanyTab,
    persoCredits: booking.payWithPersoCredits && resource.acceptCredits,
  };
  const amount = totalOf(booking);
  const name = title || resource.name;
  return [
    { building, user },
    { _id, condoId, itemId: resourceId, title: name, amount, day: startTime, payWith, promoCode },
  ];
};

const inList = ([asker, purchase]: [Asker, Purchase]): [Asker, Purchase[]] => [asker, [purchase]];

interface Details extends People {
  form: BookingFormData;
  resource: Resource;
  bookedBy: string;
}

/** One date as it will be kept, with its price reckoned. `former` is what it has been until now. */
const writeBooking = (
  asker: Asker,
  { form, resource, ...people }: Details,
  range: Range,
  former?: Booking,
): Booking => {
  const { building, user } = asker;
  const { condoId, allowMessage, type } = resource;
  const { bookedBy } = people;
  const { role } = building.get(users, bookedBy) ?? user;
  const isManagers = role === 'manager';
  const needValidation = resource.needsValidation && !isManagers && !resource.validators.includes(bookedBy);
  const _id = former?._id ?? newId();
  const withTeamsLink = form.generateTeamsLink && resource.allowGenerateTeamsLink;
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
    priceDetails: priceResource(resource, range, form.quantity, role ?? undefined),
    currency: building.get(condos, condoId)?.currency ?? '',
    isFree: false,
    paid: former?.paid ?? false,
    payOutsidePlatform: resource.acceptOutsidePayment,
    needValidation,
  };
  draft.extraServices = orderServices(asker, resource, form.extraServices ?? {}, draft, isManagers);
  draft.isFree = totalOf(draft) === 0 && (isManagers || !resource.onQuotation);
  if (former?.paid) {
    if (totalOf(draft) > totalOf(former)) throw new Refusal('FORBIDDEN', 'It is paid, and would cost more now');
    return { ...draft, priceDetails: former.priceDetails, isFree: former.isFree, status: former.status };
  }

  const [reductions] = draft.isFree ? [] : reckon(...inList(toPurchase(building, draft, resource)));
  const reckoned = { ...draft, reductions: reductions && { ...reductions, hasBeenConsumed: false } };
  const isSame = former?.startUTC === draft.startUTC && former.endUTC === draft.endUTC;
  if (former?.status === 'validated' && (isSame || user.role === 'manager') && totalOf(draft) <= totalOf(former)) {
    return { ...reckoned, status: 'validated' };
  }
  const isSettled = draft.isFree || draft.payOutsidePlatform;
  if (needValidation || !isSettled) return { ...reckoned, validatedBy: undefined, validatedAt: undefined };
  return { ...reckoned, status: 'validated', validatedBy: bookedBy, validatedAt: new Date() };
};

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
  const days = endDate < startDate ? [] : daysBy({ frequency: recurringFrequency.toUpperCase(), startDate, endDate });
  const others = days.slice(1).map((day) => {
    const moved = Date.parse(day) - Date.parse(startDate);
    return { start: first.start + moved, end: first.end + moved };
  });
  // A daily series leaves out the days on which the resource is closed.
  return [first, ...others.filter((range) => isOpenFor(resource, range))];
};

const checkQuantity = ({ quantity }: BookingFormData) => {
  if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal('BAD_REQUEST', 'Not a number of units');
};

const checkRepeated = ({ isRecurring }: BookingFormData, planned: Booking[]) => {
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
  checkTimes(building, resource, { ...first, ...wish });
  const planned = planDates(resource, form, first).map((range) => {
    checkTimes(building, resource, { ...range, ...wish });
    return { ...writeBooking(asker, details, range), seriesId };
  });
  checkRepeated(form, planned);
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
  const details = { ...readPeople(asker, resource, form, booking), form, resource, bookedBy: booking.bookedBy };
  const [before, after] = [rangeOf(booking), readRange(form)];
  const isMoved = before.start !== after.start || before.end !== after.end;
  if (booking.paid && !booking.isFree && (isMoved || form.quantity !== booking.quantity)) {
    throw new Refusal('FORBIDDEN', 'It is paid, and keeps its time');
  }

  const series = isForAll ? listSeries(building, booking) : [booking];
  const move = (one: Booking): Range => ({
    start: rangeOf(one).start + after.start - before.start,
    end: rangeOf(one).end + after.end - before.end,
  });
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

  const seriesId = form.isRecurring ? (booking.seriesId ?? newId()) : undefined;
  const start = form.isRecurring ? move(series[0] ?? booking) : after;
  const dates = new Map(planDates(resource, form, start).map((range) => [toDay(range.start), range]));
  const kept = series.filter(
    (one) => dates.has(toDay(move(one).start)) && (form.isRecurring || one._id === booking._id),
  );
  const cancelled = building
    .list(bookings)
    .filter((one) => booking.seriesId && one.seriesId === booking.seriesId && !isOpen(one));
  for (const one of [...kept, ...cancelled]) dates.delete(toDay(move(one).start));
  const planned = [...kept.map((one) => write(move(one), one)), ...[...dates.values()].map((range) => write(range))];
  checkRepeated(form, planned);
  for (const one of series) if (!kept.includes(one)) removeBooking(building, one);
  for (const one of planned) keepBooking(building, { ...one, seriesId });
  return building.get(bookings, booking._id) ?? (planned[0] as Booking);
};
