/*
 * Lays bookings out by day, as a calendar of several resources or as the slots of one resource.
 * Days and opening hours are reckoned as readings of the building's clock, in milliseconds as if
 * it ran on UTC, while bookings are compared as moments; momentOf leads from the first to the
 * second. Both views split bookings at midnight with splitByDay and repeat them by unit.
 * describeDays also cuts the opening hours into slots and gives each a status.
 */
import { nowIn, zoneOf } from '../condos.mts';
import { momentOf } from '../days.mts';
import { users } from '../people.mts';
import type { Asker } from '../rights.mts';
import { type Booking, bookings, countTaken, isOpen, isOwn, meet, toReading } from './bookings.mts';
import { hoursOn, listClosures, listTaken, type Range } from './bookingTimes.mts';
import type { Resource } from './resources.mts';

const minute = 60_000;
const dayLength = 1440 * minute;

/** The parts of a booking by the days on which they lie, each from and to a reading of the clock. */
const splitByDay = ({ startTime, endTime }: Booking) => {
  const [start, end] = [toReading(startTime), toReading(endTime)];
  const first = start - (start % dayLength);
  // From 22:00 to 02:00 the end lies 26 hours after the first midnight, which makes 2 parts: 22:00
  // to 24:00 and 00:00 to 02:00. An end exactly at midnight adds no empty part.
  return Array.from({ length: Math.ceil((end - first) / dayLength) }, (_, index) => {
    const midnight = first + index * dayLength;
    return { midnight, start: Math.max(start, midnight), end: Math.min(end, midnight + dayLength) };
  });
};

/** A booking of several units is listed as often. */
const byUnit = <Part,>({ quantity }: Booking, part: Part) => Array.from({ length: quantity }, () => part);

/** Who has booked, unless that is for themselves and managers to know. */
export const describeBooker = ({ building, user }: Asker, booking: Booking) => {
  const { bookedFor, isDisclosed } = booking;
  const isTold = isDisclosed || isOwn(booking, user._id) || user.role === 'manager';
  // Without a person the result has the same fields, all undefined, the user's id included.
  const person = isTold ? building.get(users, bookedFor) : undefined;
  const { firstname, lastname } = person?.profile ?? {};
  return { userId: person?._id, firstname, lastname, avatarId: person?.avatar?.fileId };
};

const toDay = (reading: number) => new Date(reading).toISOString().slice(0, 10);
/**
 * 9.5 hours give 900 + 30 = 930, and the end of a day gives 2400 rather than 0.
 */
const toClockNumber = (reading: number) => Math.floor(reading / 3_600_000) * 100 + ((reading / minute) % 60);

/** By resource and day, what is booked and what is only asked for; hours as 930 for 09:30. */
export const listCalendar = ({ building }: Asker, resourceIds: string[], days: Range, excludedId?: string | null) => {
  const found = new Map<string, { resourceId: string; date: number; slotsTaken: object[] }>();
  // Sorted here so that the slots of a day are added in the order in which their bookings start.
  const open = building
    .list(bookings)
    .filter((one) => resourceIds.includes(one.resourceId) && one._id !== excludedId && isOpen(one))
    .sort((one, other) => one.startUTC - other.startUTC);
  for (const booking of open) {
    const { _id: reservationId, resourceId, status, bookedFor: userId } = booking;
    for (const { midnight, start, end } of splitByDay(booking)) {
      // The range is compared with midnights and includes its end, so the day that begins at
      // days.end is still listed.
      if (midnight < days.start || midnight > days.end) continue;
      // The date as a number: 2026-06-01 becomes 20260601.
      const date = Number(toDay(midnight).replaceAll('-', ''));
      const key = `${resourceId} ${date}`;
      const entry = found.get(key) ?? { resourceId, date, slotsTaken: [] };
      const [from, to] = [toClockNumber(start - midnight), toClockNumber(end - midnight)];
      const stretch = { start: from, end: to, reservationId, pending: status === 'pending', userId };
      entry.slotsTaken.push(...byUnit(booking, stretch));
      found.set(key, entry);
    }
  }
  return [...found.values()];
};

interface DayPart extends Range {
  /**
   * A gap between two stretches of opening hours.
   */
  isClosed?: boolean;
  /**
   * A preset interval, which is booked as a whole.
   */
  isLocked?: boolean | null;
}

/** The opening hours of a day cut into what can be booked at once, with the closed hours in between. */
const cutDay = (resource: Resource, midnight: number): DayPart[] => {
  const { timeSlotMinutes, durationMin } = resource;
  // Without a slot length the shortest booking sets it, but at least 30 minutes.
  const length = (timeSlotMinutes ?? Math.max(durationMin, 30)) * minute;
  // The gaps are found by looking at the stretch before, which needs them in order of time.
  const hours = hoursOn(resource, midnight).sort((one, other) => one.start - other.start);
  return hours.flatMap(({ start, end, isLocked }, index) => {
    // The first stretch has none before it, so the time before opening isn't listed as a gap.
    const before = hours[index - 1]?.end ?? start;
    const step = isLocked ? end - start : length;
    // What is left over is too short for a slot and is dropped: 08:00 to 09:45 by 30 minutes gives
    // 3 slots, up to 09:30.
    const parts = Array.from({ length: Math.floor((end - start) / step) }, (_, place) => ({
      start: start + place * step,
      end: start + (place + 1) * step,
      isLocked,
    }));
    return before < start ? [{ start: before, end: start, isClosed: true }, ...parts] : parts;
  });
};

/** What of the resource is taken on these days, and how each of them is divided. Hours are moments. */
export const describeDays = (asker: Asker, resource: Resource, days: string[]) => {
  const { building, user } = asker;
  const zone = zoneOf(building, resource.condoId);
  const now = nowIn(building, resource.condoId);
  const margin = resource.preparationTime * minute;
  // The longer of the two applies, not their sum. With 60 minutes of notice at 10:07, a slot that
  // isn't preset must start at 11:07 or later.
  const notice = Math.max(resource.preparationTime, resource.blockedHoursFromNow * 60) * minute;
  const toText = (reading: number) => new Date(momentOf(reading, zone)).toISOString();
  const taken = listTaken(building, resource._id, user._id).sort((one, other) => one.startUTC - other.startUTC);

  // Read from the first and last day, so the days must come in ascending order. Without any days
  // the dates are NaN and no closure matches.
  const closures = listClosures(resource, {
    start: Date.parse(days[0] ?? ''),
    end: Date.parse(days.at(-1) ?? '') + dayLength,
  });

  const describeSlot = ({ start, end, isClosed, isLocked }: DayPart) => {
    const slot = { start: toText(start), end: toText(end) };
    // Closures and slots are both readings here; one that ends just as the slot starts doesn't
    // close it.
    const isInClosure = closures.some((closure) => closure.start < end && closure.end > start);
    if (isClosed || isInClosure) return { ...slot, status: 'closed' };
    // From here on the slot is compared with bookings, so it is turned into moments.
    const span = { startUTC: momentOf(start, zone), endUTC: momentOf(end, zone) };
    const isFull = countTaken(taken, span, margin) >= resource.quantity;
    // The margin counts towards being full but isn't passed to meet. A slot blocked just by
    // preparation time can therefore find no booking here, and ends up as unavailable instead of
    // booked.
    const booking = isFull && taken.find((one) => meet(one, span));
    if (booking) {
      const { userId, firstname, lastname } = describeBooker(asker, booking);
      const pending = booking.status === 'pending';
      const pendingPayement = pending && !booking.isFree && !booking.paid && !booking.payOutsidePlatform;
      return { ...slot, status: 'booked', userId, firstname, lastname, pending, pendingPayement };
    }
    // Preset intervals can still be had when they have begun.
    const isLate = isLocked ? end <= now : start < now - (now % minute) + notice;
    return { ...slot, status: isFull || isLate ? 'unavailable' : 'available' };
  };

  return {
    takenSlots: days.map((day) => ({
      day,
      takenSlots: taken.flatMap((booking) => {
        // A booking over several days shows up under each of them with that day's part.
        const part = splitByDay(booking).find(({ midnight }) => toDay(midnight) === day);
        if (!part) return [];
        const { userId, firstname, lastname, avatarId } = describeBooker(asker, booking);
        return byUnit(booking, {
          start: toText(part.start),
          end: toText(part.end),
          reservationId: booking._id,
          userId,
          userFirstName: firstname,
          userLastName: lastname,
          avatarId,
        });
      }),
    })),
    slotsByDay: days.map((day) => ({ day, slots: cutDay(resource, Date.parse(day)).map(describeSlot) })),
  };
};
