/*
 * Works out which periods of one day are open, closed or taken. Opening hours come as minutes
 * since Monday and bookings as clock numbers such as 930; both are placed on the day as dates, so
 * that periods can be compared and cut by their overlap. `removeClosedHours` first takes closures
 * out of the opening hours, and its open periods have the shape that `addTakenSlots` then divides
 * by bookings. For a resource with several units, bookings are first grouped, so that only time
 * with no unit left counts as taken. Nothing is shared between calls, and inputs aren't changed.
 */
import { dayjs, getDayOfWeek, moveClock } from '~/core/dates';
import type { OpenHoursEntry, TakenStretch } from '../resourceTypes';
import { dayMinutes, toClockMinute } from './openHours';

// What of one day is open, closed and taken. All dates read the building's clock.

export const minutesInADay = dayMinutes;

/**
 * Maps both ways, from name to number and back, so a change to one half needs the same change in
 * the other.
 */
export const SlotStatus = { CLOSED: 0, TAKEN: 1, OPEN: 2, 0: 'CLOSED', 1: 'TAKEN', 2: 'OPEN' } as const;

/**
 * Used for open and taken time as well as closures. The end doesn't belong to the period: one that
 * ends at 10 and one that starts at 10 don't overlap.
 */
export interface ClosedPeriod {
  startMoment: Date;
  endMoment: Date;
}

export type TimedTakenSlot = Omit<TakenStretch, 'start' | 'end'> & ClosedPeriod;

/** Bookings that hold units at the same time. Those of a resource with a single unit stand alone. */
export interface TakenSlotGroup extends TimedTakenSlot {
  /**
   * Set only for a resource with more than one unit; the booking that the group was built from
   * comes first.
   */
  reservations?: string[];
  /** The units that they hold together. */
  quantity?: number;
}

export interface DayPeriod extends ClosedPeriod {
  /**
   * A preset interval, which is offered whole: a closure that touches any part of it removes all
   * of it.
   */
  isLocked: boolean;
  isHalfDay: boolean;
  isTaken: boolean;
  /**
   * The whole group with its own times, which may reach beyond this period.
   */
  takenBy?: TakenSlotGroup;
}

/**
 * 95 gives 1 hour and 35 minutes. With a unit of 100 it splits clock numbers instead: 930 gives 9
 * and 30.
 */
export const convertMinuteToDayHour = (minutes: number, unit = 60) => ({
  hour: Math.floor(minutes / unit),
  minutes: Math.floor(minutes % unit),
});

/** Minutes since Monday as minutes of a day: of their own, or of the one given. */
export const fixHour = (minutes: number, dayIndex = Math.floor(minutes / dayMinutes)) =>
  minutes - dayIndex * dayMinutes;

/**
 * The minutes may pass the end of the day: 1440 gives the next midnight. As the date is built from
 * clock values, 480 is 8:00 even on a day when the clocks change.
 */
const placeOnDay = (day: Date, minutes: number) =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, minutes);

/** The day's week, and its own minutes in it; of today, from the next quarter of an hour. */
export const getDayDetails = (date: Date, now: Date) => {
  const day = getDayOfWeek(date);
  const midnight = placeOnDay(date, 0);
  // A minute that has begun counts as passed, so 14:15:30 rounds up to 14:30 and not down to
  // 14:15. For a day still to come the result is negative and is raised to 0 below; for a past day
  // it exceeds 1440, which puts `dayStart` after that day's hours.
  const passed = toClockMinute(now) - toClockMinute(midnight) + (now.getSeconds() || now.getMilliseconds() ? 1 : 0);
  return {
    day,
    startDate: dayjs(date).startOf('isoWeek').toDate(),
    endDate: dayjs(date).endOf('isoWeek').toDate(),
    dayStart: day * dayMinutes + Math.ceil(Math.max(0, passed) / 15) * 15,
    dayEnd: (day + 1) * dayMinutes,
  };
};

/**
 * Sorted by start because `addTakenSlots` walks through a period in one direction and doesn't go
 * back.
 */
export const convertSlotTakenToMoment = (slots: readonly TakenStretch[] | undefined, day: Date): TimedTakenSlot[] => {
  const place = (time: number) => placeOnDay(day, Math.floor(time / 100) * 60 + (time % 100));
  return (slots ?? [])
    .map(({ start, end, ...slot }) => ({ ...slot, startMoment: place(start), endMoment: place(end) }))
    .sort((a, b) => Number(a.startMoment) - Number(b.startMoment));
};

/** What two periods have in common. */
export const getOverlap = (one: ClosedPeriod, other: ClosedPeriod): ClosedPeriod | undefined => {
  const startMoment = new Date(Math.max(Number(one.startMoment), Number(other.startMoment)));
  const endMoment = new Date(Math.min(Number(one.endMoment), Number(other.endMoment)));
  // Periods that merely touch give undefined and not an empty period, so callers can take any
  // result as real time.
  return startMoment < endMoment ? { startMoment, endMoment } : undefined;
};

/**
 * Compares the times as numbers, since two Date objects with the same time aren't equal by `===`.
 */
const isSamePeriod = (one: ClosedPeriod, other: ClosedPeriod) =>
  Number(one.startMoment) === Number(other.startMoment) && Number(one.endMoment) === Number(other.endMoment);

type CountedBooking = TimedTakenSlot & { quantity: number };

/** Each booking once, with its number of units. */
const countUnits = (slots: readonly TimedTakenSlot[]) => {
  // A Map keeps the order in which bookings were first seen, so they stay sorted by start.
  const bookings = new Map<string, CountedBooking>();
  for (const slot of slots) {
    const quantity = (bookings.get(slot.reservationId)?.quantity ?? 0) + 1;
    // Fields already stored win over those of the later slot, and the new count wins over both.
    // Three slots of booking 'a' from 14 to 15 become one with quantity 3.
    bookings.set(slot.reservationId, { ...slot, ...bookings.get(slot.reservationId), quantity });
  }
  return [...bookings.values()];
};

/** When all units are taken; with `keepAll`, also when only some are. */
export const checkQuantitySlots = (
  slots: readonly TimedTakenSlot[],
  resourceQuantity?: number | null,
  keepAll = false,
): readonly TakenSlotGroup[] => {
  // With a single unit every booking fills the resource, so the slots go back as they came, even
  // where they overlap.
  if (!resourceQuantity || resourceQuantity <= 1) return slots;
  const bookings = countUnits(slots);
  const groups: (CountedBooking & { reservations: string[] })[] = [];

  for (const booking of bookings) {
    let quantity = booking.quantity;
    let period: ClosedPeriod | undefined;
    const reservations = [booking.reservationId];
    for (const other of bookings) {
      // A booking isn't held against itself, and no more are gathered once all units are used.
      if (other === booking || quantity === resourceQuantity) continue;
      const overlap = getOverlap(booking, other);
      if (!overlap) continue;
      // The same stretch may have been found from another booking already; it is then extended and
      // not listed twice.
      const known = groups.find((group) => isSamePeriod(group, overlap));
      if (!known) {
        period = overlap;
        reservations.push(other.reservationId);
        quantity += other.quantity;
        continue;
      }
      const missing = [booking, other].filter(({ reservationId }) => !known.reservations.includes(reservationId));
      const [newcomer] = missing;
      // Adds units only for a booking that the group lacks. With two units and a, b and c all from
      // 9 to 11, a and b form the group; c joins when b is compared with it, and the quantity
      // becomes 3.
      if (newcomer && missing.length === 1) {
        known.reservations.push(newcomer.reservationId);
        known.quantity += newcomer.quantity;
      }
    }
    const isGrouped = groups.some((group) => group.reservations.includes(booking.reservationId));
    // A booking starts a group if it shares time not yet listed, or fills the resource by itself.
    // With `keepAll`, one that is in no group yet is also listed alone.
    if (period || quantity === resourceQuantity || (keepAll && !isGrouped)) {
      groups.push({ ...booking, ...period, reservations, quantity });
    }
  }
  // A group can hold more units than the resource has, as bookings join it later, hence `>=`.
  return keepAll ? groups : groups.filter(({ quantity }) => quantity >= resourceQuantity);
};

/**
 * Leaves `keepAll` off, so time in which a unit is still free isn't returned for a resource with
 * several units.
 */
const findFullPeriods = (slots: readonly TakenStretch[] | undefined, day: Date, resourceQuantity?: number | null) =>
  checkQuantitySlots(convertSlotTakenToMoment(slots, day), resourceQuantity);

/** What a resource's preparation closes before and after its bookings. */
export const createPreparationClosedSlots = (
  preparationMinutes: number,
  takenSlots: readonly TakenStretch[] | undefined,
  day: Date,
  resourceQuantity?: number | null,
): ClosedPeriod[] =>
  findFullPeriods(takenSlots, day, resourceQuantity).flatMap(({ startMoment, endMoment }) => [
    { startMoment: moveClock(startMoment, -preparationMinutes), endMoment: startMoment },
    { startMoment: endMoment, endMoment: moveClock(endMoment, preparationMinutes) },
  ]);

const isMidnight = (date: Date) => date.getHours() === 0 && date.getMinutes() === 0;

/** Takes closures out of a day's opening hours; a preset interval closes as a whole. Nothing is left of a past day. */
export const removeClosedHours = (
  openHours: readonly OpenHoursEntry[],
  closures: readonly ClosedPeriod[],
  date: Date,
  now: Date,
) => {
  const newClosedSlots: ClosedPeriod[] = [];
  const newOpenHour: DayPeriod[] = [];
  const { day, dayStart, dayEnd } = getDayDetails(date, now);
  const [midnight, nextMidnight] = [placeOnDay(date, 0), placeOnDay(date, dayMinutes)];

  for (const { start, end, isLocked, isHalfDay } of openHours) {
    // Skips hours that are over and those of other weekdays: Tuesday's 1920 to 2520 lies beyond
    // Monday's end at 1440. An interval that has begun but not ended stays in, with its original
    // start.
    if (end <= dayStart || dayEnd < end) continue;
    // The part that is still open; each closure that meets it makes it smaller, until nothing may
    // be left.
    let rest: ClosedPeriod | undefined = {
      startMoment: placeOnDay(date, fixHour(start, day)),
      endMoment: placeOnDay(date, fixHour(end, day)),
    };
    const addOpen = (period: ClosedPeriod) =>
      newOpenHour.push({ ...period, isLocked: !!isLocked, isHalfDay: !!isHalfDay, isTaken: false });

    for (const closure of closures) {
      const closed: ClosedPeriod | undefined = rest && getOverlap(rest, closure);
      if (!rest || !closed) continue;
      const before = getOverlap(rest, { startMoment: midnight, endMoment: closed.startMoment });
      const after = getOverlap(rest, { startMoment: closed.endMoment, endMoment: nextMidnight });
      // Tells whether the closure continues into a later day. One that ends exactly at a midnight
      // doesn't count as continuing, nor does one in hours that last until midnight.
      const goesOn =
        rest.endMoment < nextMidnight && nextMidnight < closure.endMoment && !isMidnight(closure.endMoment);
      // A closure that takes this day among others isn't told as one of its own.
      if (!goesOn || closure.startMoment >= midnight) {
        // For hours from 8 to 18 and a closure from 16 today to 10 tomorrow, the closed period
        // keeps that real end, as open time remains before it. If the closure covers the opening
        // too, it is cut to the opening hours.
        if (isLocked) newClosedSlots.push(rest);
        else newClosedSlots.push(goesOn && before ? { ...closed, endMoment: closure.endMoment } : closed);
      }
      // A closure in the middle splits the period: the first part is finished, and later closures
      // are held only against the second. If only the first part remains, it stays in `rest`, so
      // that a later entry in the list can still cut it.
      if (before && after && !isLocked) addOpen(before);
      rest = isLocked ? undefined : (after ?? before);
    }
    if (rest) addOpen(rest);
  }
  return { newClosedSlots, newOpenHour };
};

/** Divides open periods into what is free and what is taken. */
export const addTakenSlots = (
  openPeriods: readonly DayPeriod[],
  takenSlots: readonly TakenStretch[] | undefined,
  day: Date,
  resourceQuantity?: number | null,
): DayPeriod[] => {
  const groups = findFullPeriods(takenSlots, day, resourceQuantity);
  return openPeriods.flatMap((period) => {
    const pieces: DayPeriod[] = [];
    // The part not yet divided; it starts as the whole period and shrinks from the front with each
    // booking.
    let free: ClosedPeriod | undefined = period;
    for (const takenBy of groups) {
      const taken: ClosedPeriod | undefined = free && getOverlap(free, takenBy);
      if (!free || !taken) continue;
      // Without this check, a booking at the very start, or right after another, would add a free
      // piece of no length.
      if (free.startMoment < taken.startMoment) {
        pieces.push({ ...period, startMoment: free.startMoment, endMoment: taken.startMoment });
      }
      pieces.push({ ...period, ...taken, isTaken: true, takenBy });
      // Goes on from the end of the booking, or ends with undefined if that reaches the end of the
      // period. Where single-unit bookings overlap, as 9 to 11 and 10 to 12, the second piece
      // therefore covers only 11 to 12.
      free = getOverlap({ startMoment: taken.endMoment, endMoment: period.endMoment }, period);
    }
    // Without any booking this is a copy of the whole period, still free.
    return free ? [...pieces, { ...period, ...free }] : pieces;
  });
};
