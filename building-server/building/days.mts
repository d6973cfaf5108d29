const dayLength = 86_400_000;

export const today = () => new Date().toISOString().slice(0, 10);

export const dayAfter = (day: string, days: number) =>
  new Date(Date.parse(day) + days * dayLength).toISOString().slice(0, 10);

export const isWeekend = (day: string) => [0, 6].includes(new Date(day).getUTCDay());

/** So many days from today, or the Monday after when that is at a weekend. */
export const workdayFrom = (days: number): string => {
  const day = dayAfter(today(), days);
  return isWeekend(day) ? workdayFrom(days + 1) : day;
};

/** It takes long to make one. */
const clocks = new Map<string, Intl.DateTimeFormat>();
/** By zone and quarter of an hour, since lists of slots ask for thousands. */
const offsets = new Map<string, Map<number, number>>();

const findOffset = (timeZone: string, moment: Date) => {
  const clock = clocks.get(timeZone) ?? new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
  clocks.set(timeZone, clock);
  const [, sign, hours, minutes] = /([+-])(\d+):(\d+)$/.exec(clock.format(moment)) ?? [];
  return sign ? Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes)) : 0;
};

/** How far the clocks of a zone are from UTC at a moment, in minutes east. */
export const offsetIn = (timeZone = 'UTC', moment = new Date()) => {
  const known = offsets.get(timeZone) ?? new Map<number, number>();
  offsets.set(timeZone, known);
  const quarter = Math.floor(moment.getTime() / 900_000);
  const offset = known.get(quarter) ?? findOffset(timeZone, moment);
  known.set(quarter, offset);
  return offset;
};

// What a zone's clocks read is held as if it were UTC, in milliseconds: so it can be counted with.

export const readClock = (moment: number, timeZone?: string) => moment + offsetIn(timeZone, new Date(moment)) * 60_000;

/** The moment of a reading; one beside it for what the clocks leave out in spring, one of two for what they show twice. */
export const momentOf = (reading: number, timeZone?: string) => {
  const guess = reading - offsetIn(timeZone, new Date(reading)) * 60_000;
  return reading - offsetIn(timeZone, new Date(guess)) * 60_000;
};

/** The moment of a day when the clocks of a zone show an hour, such as 16.5. */
export const atHour = (day: string, hour: number, timeZone?: string) =>
  new Date(momentOf(Date.parse(day) + hour * 3_600_000, timeZone));

/** An hour such as 9.5 as "09:30". */
export const writeHour = (hour: number) =>
  `${String(Math.floor(hour)).padStart(2, '0')}:${String((hour % 1) * 60).padStart(2, '0')}`;

/** What clocks that read "2026-06-03T07:30:00" read so many minutes later. */
export const minutesAfter = (reading: string, minutes: number) =>
  new Date(Date.parse(`${reading}Z`) + minutes * 60_000).toISOString().slice(0, 19);

/** What somebody did at a moment of the night, they did in the evening before. */
export const byDaylight = (moment: Date, timeZone?: string) => {
  const there = new Date(moment.getTime() + offsetIn(timeZone, moment) * 60_000);
  const hour = there.getUTCHours() + there.getUTCMinutes() / 60;
  if (hour >= 7.5 && hour < 20) return moment;
  const day = there.toISOString().slice(0, 10);
  return atHour(hour < 7.5 ? dayAfter(day, -1) : day, 17 + (hour % 1) * 2.5, timeZone);
};

/** An order for lists. */
export const newestFirst = (one: { createdAt: Date }, other: { createdAt: Date }) =>
  other.createdAt.getTime() - one.createdAt.getTime();

/** The days from the first to the last, both included; a quarter at most. */
export const daysBetween = (first: string, last: string) => {
  const count = Math.round((Date.parse(last) - Date.parse(first)) / dayLength) + 1;
  return Array.from({ length: Math.min(Math.max(count, 0), 92) }, (_, days) => dayAfter(first, days));
};
