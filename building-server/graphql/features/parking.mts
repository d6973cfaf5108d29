/*
 * Shows which parking zones can be booked on which days, and creates, ends and uses bookings. A
 * booking keeps its day and its hours as text; periodOf turns them into moments in the condo's
 * time zone. The calendar and checkRequest both ask findObstacle, so a day is shown and refused by
 * the same rules. Likewise findEnding decides both the action a booking offers and the status it
 * gets when it is ended.
 */
import { nowIn, todayIn, zoneOf } from '../../building/condos.mts';
import { atHour, dayAfter, daysBetween } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import {
  isKnownToParking,
  type ParkingBooking,
  type ParkingZone,
  parkingBookings,
  vehicles,
  zonesIn,
} from '../../building/parking.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';

const minutes = 60_000;

/**
 * Turns a time into a fraction of hours: '08:30' becomes 8 + 30 / 60 = 8.5. Missing minutes count
 * as 0.
 */
const toHours = (text: string) => {
  const [hour = 0, minute = 0] = text.split(':').map(Number);
  return hour + minute / 60;
};

/** Between which moments a space is somebody's. */
const periodOf = ({ building }: Caller, { condoId, day, startHour, endHour }: ParkingBooking) => {
  const timeZone = zoneOf(building, condoId);
  // An end of '00:00' gives 0, which is read as 24, the end of the same day. So '18:00' to '00:00'
  // lasts from 18 to 24 instead of ending before it starts.
  return { start: atHour(day, toHours(startHour), timeZone), end: atHour(day, toHours(endHour) || 24, timeZone) };
};

const gatesOf = ({ condoId, zoneId }: ParkingBooking) => zonesIn(condoId).find(({ id }) => id === zoneId)?.gates ?? [];

/**
 * Released and cancelled bookings no longer count, which frees the space for others and the day
 * for the user.
 */
const takesSpace = ({ status }: ParkingBooking) => status === 'approved' || status === 'pending';

/**
 * Tells how a booking can still be ended: an approved one that has begun is released, one that is
 * pending or still to come is cancelled. Undefined means that it is over or was ended before.
 */
const findEnding = (caller: Caller, booking: ParkingBooking) => {
  const { start, end } = periodOf(caller, booking);
  const now = new Date();
  if (!takesSpace(booking) || now > end) return undefined;
  return booking.status === 'approved' && now >= start ? 'release' : 'cancel';
};

const describeBooking = (caller: Caller, booking: ParkingBooking) => {
  const { _id: id, condoId, zoneId, vehiclePlate, status } = booking;
  const { start, end } = periodOf(caller, booking);
  return {
    id,
    actions: [findEnding(caller, booking)].filter(Boolean),
    zoneId,
    vehiclePlate,
    title: zonesIn(condoId).find((zone) => zone.id === zoneId)?.name,
    status,
    startDtm: start.toISOString(),
    endDtm: end.toISOString(),
    gates: gatesOf(booking),
  };
};

/**
 * A date without a time is parsed as midnight UTC, so the weekday is read in UTC too. In a zone
 * west of it, the name would be that of the day before.
 */
const weekdayOf = (day: string) =>
  new Date(day).toLocaleDateString('en', { weekday: 'long', timeZone: 'UTC' }).toLowerCase();

/** Why a zone takes nobody on a day; null when it does. */
const findObstacle = ({ building }: Caller, condoId: string, zone: ParkingZone, day: string) => {
  // The first reason that applies is the one reported, so a full zone on a day off is
  // 'not_working_day'.
  if (!zone.workingDays.includes(weekdayOf(day))) return 'not_working_day';
  // Days are compared as text, which needs the year-first form. The last day within
  // maxFutureBookingDays can still be booked.
  if (day > dayAfter(todayIn(building, condoId), zone.maxFutureBookingDays)) return 'not_opened';
  // closeTime is in hours: 18 gives 18 * 60 * 60,000 = 64,800,000 ms after the day's midnight in
  // UTC. The comparison needs nowIn to express the condo's local clock on that same scale. Days
  // gone by count as closed too.
  if (nowIn(building, condoId) >= Date.parse(day) + zone.closeTime * 60 * minutes) return 'closed';
  const taken = building
    .list(parkingBookings)
    .filter((one) => one.condoId === condoId && one.zoneId === zone.id && one.day === day && takesSpace(one));
  // With 3 spaces, 2 bookings leave room and a third makes the zone full. The hours don't matter:
  // a booking takes its space for the whole day.
  return taken.length < zone.availableSpaces ? null : 'full';
};

/**
 * The order is the precedence when zones differ: one full zone makes the day 'full', even if the
 * others don't work then. 'closed' is absent because a later day can't have passed its closing
 * time yet.
 */
const dayStates = ['full', 'not_opened', 'not_working_day'];

/** A later day on which nothing can be had lists no zone, but says why. */
const describeDay = (caller: Caller, condoId: string, date: string) => {
  const zones = zonesIn(condoId).map((zone) => ({ ...zone, state: findObstacle(caller, condoId, zone, date) }));
  const isLater = date > todayIn(caller.building, condoId);
  // Today and earlier days list their zones even if none is free, and so does a later day with at
  // least one free zone. Each zone then carries its own state.
  if (!isLater || zones.some(({ state }) => !state)) return { date, state: null, zones };
  return { date, state: dayStates.find((state) => zones.some((zone) => zone.state === state)), zones: [] };
};

interface Period {
  condoId: string;
  startDay: string;
  endDay: string;
}
interface One {
  condoId: string;
  bookingId: string;
}
type Request = Pick<ParkingBooking, 'condoId' | 'zoneId' | 'vehiclePlate' | 'startHour' | 'endHour'> & { date: string };

/**
 * A booking of another user is refused as not found, just like one that doesn't exist.
 */
const findBooking = (caller: Caller, { condoId, bookingId }: One) => {
  const booking = findIn(caller, parkingBookings, condoId, bookingId, 'booking');
  if (booking.userId !== caller.user._id) throw refusal('NOT_FOUND', 'No such booking');
  return booking;
};

const ownBookings = ({ building, user }: Caller, condoId: string) =>
  building.list(parkingBookings).filter((booking) => booking.userId === user._id && booking.condoId === condoId);

/**
 * 'full' has no text here, since checkRequest refuses it earlier with a code of its own.
 */
const obstacles = {
  not_working_day: 'This zone is closed on that day',
  not_opened: 'That day can’t be booked yet',
  closed: 'This zone has closed for today',
};

/** Says what is wrong with a request, and gives its zone. */
const checkRequest = (caller: Caller, { condoId, zoneId, vehiclePlate, date, startHour, endHour }: Request) => {
  const { building, user } = caller;
  const zone = zonesIn(condoId).find(({ id }) => id === zoneId);
  if (!zone) throw refusal('NOT_FOUND', 'No such zone');
  if (!building.find(vehicles, ({ userId, plate }) => userId === user._id && plate === vehiclePlate)) {
    throw refusal('BAD_REQUEST', 'Not one of your vehicles');
  }
  // Reads an end of 0 as 24, as periodOf does; the two have to agree, or a booking until midnight
  // would be refused.
  if (toHours(startHour) >= (toHours(endHour) || 24)) throw refusal('BAD_REQUEST', 'Ends before it begins');
  // One space a day in each condo, whatever the zone or the hours. A cancelled or released booking
  // doesn't stand in the way of a new one.
  if (ownBookings(caller, condoId).some((booking) => booking.day === date && takesSpace(booking))) {
    throw refusal('CONFLICT', 'You have a space on that day');
  }
  const obstacle = findObstacle(caller, condoId, zone, date);
  if (obstacle === 'full') throw refusal('PARKING__NO_SPOT_AVAILABLE');
  if (obstacle) throw refusal('BAD_REQUEST', obstacles[obstacle]);
  return zone;
};

const openBefore = 30 * minutes;

const feature: Feature = {
  getParkingUserId: answerWith('parking.see', (_: { condoId: string }, { user }) => ({
    id: isKnownToParking(user._id) ? user._id : '',
  })),
  getParkingZoneWorkingDays: answerWith('parking.see', ({ condoId, startDay, endDay }: Period, caller) =>
    daysBetween(startDay, endDay).map((date) => describeDay(caller, condoId, date)),
  ),
  getParkingBookings: answerWith('parking.see', ({ condoId, startDay, endDay }: Period, caller) => {
    const own = ownBookings(caller, condoId);
    return daysBetween(startDay, endDay).map((date) => ({
      date,
      bookings: own.filter(({ day }) => day === date).map((booking) => describeBooking(caller, booking)),
    }));
  }),
  createParkingBooking: answerWith('parking.see', (request: Request, caller) => {
    // Nothing is stored until the whole request has passed. The request's date becomes the
    // booking's day.
    const { gates } = checkRequest(caller, request);
    const { date: day, condoId, zoneId, vehiclePlate, startHour, endHour } = request;
    const booking: ParkingBooking = {
      _id: newId(),
      userId: caller.user._id,
      ...{ condoId, zoneId, vehiclePlate, day, startHour, endHour },
      status: gates.length > 0 ? 'approved' : 'pending', // where nobody opens a gate, somebody has to say yes
    };
    return describeBooking(caller, caller.building.put(parkingBookings, booking));
  }),
  cancelParkingBooking: answerWith('parking.see', (one: One, caller) => {
    const booking = findBooking(caller, one);
    // Undefined covers a booking whose time has passed as well as one that was already cancelled
    // or released, so a booking can't be ended twice.
    const ending = findEnding(caller, booking);
    if (!ending) throw refusal('BAD_REQUEST', 'Over already');
    const status = ending === 'release' ? 'released' : 'cancelled';
    return describeBooking(caller, caller.building.put(parkingBookings, { ...booking, status }));
  }),
  openParkingGateById: answerWith('parking.see', ({ gateId, ...one }: One & { gateId: string }, caller) => {
    const booking = findBooking(caller, one);
    const { start, end } = periodOf(caller, booking);
    const now = Date.now();
    // The gate opens from half an hour before the start until the end: for 09:00 to 17:00, from
    // 08:30 to 17:00.
    const isNow = now >= start.getTime() - openBefore && now <= end.getTime();
    if (booking.status !== 'approved' || !isNow || !gatesOf(booking).some(({ id }) => id === gateId)) {
      throw refusal('FORBIDDEN', 'The gate stays shut');
    }
    const { openings = {} } = booking;
    // Each gate has its own pause of 60,000 ms: a second try after 45 seconds is refused, one
    // after a full minute passes. A gate not opened before counts from 0 and so opens at once.
    if (now < (openings[gateId] ?? 0) + minutes) throw refusal('PARKING__GATE_PROCESSING_ERROR');
    // The earlier openings are copied along, or the pauses of the booking's other gates would be
    // forgotten.
    caller.building.update(parkingBookings, booking._id, { openings: { ...openings, [gateId]: now } });
    return true;
  }),
};
export default feature;
