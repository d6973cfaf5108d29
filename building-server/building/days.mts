const dayLength = 86_400_000;

export const today = () => new Date().toISOString().slice(0, 10);

export const dayAfter = (day: string, days: number) =>
  new Date(Date.parse(day) + days * dayLength).toISOString().slice(0, 10);

export const isWeekend = (day: string) => [0, 6].includes(new Date(day).getUTCDay());

/** It takes long to make one. */
const clocks = new Map<string, Intl.DateTimeFormat>();

/** How far the clocks of a zone are from UTC at a moment, in minutes east. */
export const offsetIn = (timeZone = 'UTC', moment = new Date()) => {
  const clock = clocks.get(timeZone) ?? new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
  clocks.set(timeZone, clock);
  const parts = clock.formatToParts(moment);
  const name = parts.find(({ type }) => type === 'timeZoneName')?.value ?? '';
  const [, sign, hours, minutes] = /([+-])(\d+):(\d+)/.exec(name) ?? [];
  return sign ? Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes)) : 0;
};

/** The moment of a day when the clocks of a zone show an hour, such as 16.5. */
export const atHour = (day: string, hour: number, timeZone?: string) => {
  const there = Date.parse(day) + hour * 3_600_000;
  return new Date(there - offsetIn(timeZone, new Date(there)) * 60_000);
};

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
