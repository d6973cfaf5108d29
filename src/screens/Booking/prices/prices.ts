// The local building reckons with this file too: it imports nothing but types and a file like it, by its whole name.
import {
  dayMinutes,
  fromClockMinute,
  getFirstEndOpenDays,
  getWeekday,
  startOfWeek,
  toClockMinute,
  toEndMinute,
} from '../availability/openHours.ts';
import type { OpenDay, OpenHoursEntry, OpenHoursSummary, PeriodName, PricePeriod } from '../resourceTypes';
import type { DateRange, DurationPrice, Payer, PeriodAmount } from './priceTypes';

/** A part of a booking, in minutes of the clock. */
interface Stretch {
  unit: PeriodName;
  /** Open minutes. */
  used: number;
  /** To where it leads, closed minutes included. */
  end: number;
}

/** What a unit without a price is priced by. */
const fallbacks: Record<PeriodName, PeriodName[]> = {
  month: ['month'],
  week: ['week', 'day', 'hour'],
  halfday: ['halfday'],
  day: ['day', 'hour', 'week'],
  hour: ['hour', 'day', 'week'],
};

const addUnits = (a: number, b: number) => Math.round((a + b) * 100) / 100;

const openMinutes = ({ start, end, closedHours }: OpenDay) => end - start - closedHours;

/** The next time at which a day opens. */
const findOpening = (minute: number, { weekOpenHours }: OpenHoursSummary) => {
  const openings = [0, 1, 2, 3, 4, 5, 6, 7].map((days) => {
    const day = minute + days * dayMinutes;
    return startOfWeek(day) + (weekOpenHours[getWeekday(day)]?.start ?? Number.NaN);
  });
  return openings.find((opening) => opening >= minute) ?? Number.POSITIVE_INFINITY;
};

/** When a month that begins now closes: on the day before the same day of the next month, or on an open one before. */
const findEndOfMonth = (minute: number, { weekOpenHours }: OpenHoursSummary) => {
  const start = fromClockMinute(minute);
  const [year, month] = [start.getFullYear(), start.getMonth()];
  const lastOfNextMonth = new Date(year, month + 2, 0).getDate();
  const last = new Date(year, month + 1, Math.min(start.getDate() - 1, lastOfNextMonth));
  for (let date = last.getDate(); date > 0; date--) {
    const day = toClockMinute(new Date(last.getFullYear(), last.getMonth(), date));
    const span = weekOpenHours[getWeekday(day)];
    if (span) return startOfWeek(day) + span.end;
  }
  return undefined;
};

/** Cuts a booking into months, weeks, days, half days and hours, and prices each by the minutes that are open. */
export const getBookPricesPeriods = (
  priceList: readonly PricePeriod[],
  range: DateRange,
  openHours: readonly OpenHoursEntry[],
): PeriodAmount[] => {
  const entries = openHours.filter(({ start, end }) => start < end);
  if (entries.length === 0 || priceList.every(({ priceInclVat }) => !priceInclVat)) return [];

  const prices = new Map(priceList.map((price) => [price.period, price]));
  const isPriced = (unit: PeriodName) => Boolean(prices.get(unit)?.priceExclVat);
  const summary = getFirstEndOpenDays(entries);
  const { weekOpenHours, weekStartDay, weekTime, halfDaySlots } = summary;
  const openWeek = weekOpenHours.reduce((sum, day) => sum + (day ? openMinutes(day) : 0), 0);
  const end = toEndMinute(range.end);

  // The same hours may be listed twice, once as a half day.
  const distinct = [...new Map(entries.map((entry) => [`${entry.start}-${entry.end}`, entry])).values()];
  /** Open minutes between two minutes of one week. */
  const countOpen = (from: number, to: number) =>
    distinct.reduce((sum, entry) => sum + Math.max(0, Math.min(to, entry.end) - Math.max(from, entry.start)), 0);

  const findStretch = (start: number, day: OpenDay): Stretch | undefined => {
    const week = startOfWeek(start);
    const [opening, closing] = [week + day.start, week + day.end];
    const isOpening = start === opening;

    const endOfMonth = isOpening && isPriced('month') ? findEndOfMonth(start, summary) : undefined;
    if (endOfMonth && start < endOfMonth && endOfMonth <= end) {
      return { unit: 'month', used: endOfMonth - start, end: endOfMonth };
    }

    const halfDay = halfDaySlots.find((slot) => week + slot.start === start);
    const isHalfDay = halfDay !== undefined && week + halfDay.end <= end;
    const isWeek = isOpening && getWeekday(start) === weekStartDay && start + weekTime <= end;
    if (isWeek && (isPriced('week') || isPriced('day') || !isHalfDay)) {
      return { unit: 'week', used: openWeek, end: start + weekTime };
    }
    if (isOpening && closing <= end && (isPriced('day') || !isHalfDay)) {
      return { unit: 'day', used: openMinutes(day), end: closing };
    }
    if (isHalfDay) return { unit: 'halfday', used: halfDay.end - halfDay.start, end: week + halfDay.end };
    if (start < opening || closing < start) return undefined;

    const stop = Math.min(end, closing);
    // A half day that follows is priced as one.
    const nextHalfDay = halfDaySlots
      .filter((slot) => start < week + slot.start && week + slot.end <= stop)
      .map((slot) => week + slot.start);
    const hoursEnd = Math.min(stop, ...nextHalfDay);
    return { unit: 'hour', used: countOpen(start - week, hoursEnd - week), end: hoursEnd };
  };

  const priceStretch = ({ unit, used }: Stretch, day: OpenDay): PeriodAmount => {
    const unitMinutes = { hour: 60, day: openMinutes(day), week: openWeek, halfday: used, month: used };
    const period = fallbacks[unit].find((name) => prices.get(name)?.priceInclVat);
    const price = period && prices.get(period);
    if (!price) throw new Error(`No price for a booking by the ${unit}`);
    return {
      unit: price.period,
      quantity: Math.ceil((used * 100) / unitMinutes[price.period]) / 100,
      unitPriceInclVat: price.priceInclVat,
      unitPriceExclVat: price.priceExclVat,
    };
  };

  const amounts: PeriodAmount[] = [];
  let cursor = toClockMinute(range.start);
  while (cursor < end) {
    const day = weekOpenHours[getWeekday(cursor)];
    const stretch = day ? findStretch(cursor, day) : { unit: 'day' as const, used: 0, end: cursor };
    if (!stretch) break;
    if (day && stretch.used > 0) {
      const amount = priceStretch(stretch, day);
      const former = amounts.at(-1);
      if (former?.unit === amount.unit) former.quantity = addUnits(former.quantity, amount.quantity);
      else amounts.push(amount);
    }
    const isWithinDay = day && stretch.end < startOfWeek(cursor) + day.end;
    cursor = isWithinDay ? stretch.end : findOpening(stretch.end, summary);
  }
  return amounts;
};

const nothing = { quantity: 0, priceInclVat: 0, priceExclVat: 0, unitPriceInclVat: 0, unitPriceExclVat: 0 };

/** The price of so many units of a resource. Fails when the resource has prices, but none for the chosen time. */
export const getPriceForDuration = (
  priceList: readonly PricePeriod[],
  range: DateRange,
  openHours: readonly OpenHoursEntry[],
  quantity: number,
  payer: Payer,
): DurationPrice => {
  const pricesDetails: DurationPrice['pricesDetails'] = {
    hour: { ...nothing },
    day: { ...nothing },
    week: { ...nothing },
    halfday: { ...nothing },
    month: { ...nothing },
  };
  const amounts = payer.role === 'manager' ? [] : getBookPricesPeriods(priceList, range, openHours);
  for (const { unit, quantity: units, unitPriceInclVat, unitPriceExclVat } of amounts) {
    const line = pricesDetails[unit];
    line.quantity = addUnits(line.quantity, units);
    line.priceInclVat += units * unitPriceInclVat * quantity;
    line.priceExclVat += units * unitPriceExclVat * quantity;
    Object.assign(line, { unitPriceInclVat, unitPriceExclVat });
  }
  const lines = Object.values(pricesDetails);
  return {
    totalPrice: Math.round(lines.reduce((sum, line) => sum + line.priceInclVat, 0)),
    totalPriceExclVat: Math.round(lines.reduce((sum, line) => sum + line.priceExclVat, 0)),
    pricesDetails,
  };
};
