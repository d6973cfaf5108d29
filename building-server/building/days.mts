const dayLength = 86_400_000;

export const today = () => new Date().toISOString().slice(0, 10);

export const dayAfter = (day: string, days: number) =>
  new Date(Date.parse(day) + days * dayLength).toISOString().slice(0, 10);

export const isWeekend = (day: string) => [0, 6].includes(new Date(day).getUTCDay());

/** How far the clocks of a zone are from UTC at a moment, in minutes east. */
export const offsetIn = (timeZone = 'UTC', moment = new Date()) => {
  const parts = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' }).formatToParts(moment);
  const name = parts.find(({ type }) => type === 'timeZoneName')?.value ?? '';
  const [, sign, hours, minutes] = /([+-])(\d+):(\d+)/.exec(name) ?? [];
  return sign ? Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes)) : 0;
};

/** An order for lists. */
export const newestFirst = (one: { createdAt: Date }, other: { createdAt: Date }) =>
  other.createdAt.getTime() - one.createdAt.getTime();

/** The days from the first to the last, both included; a quarter at most. */
export const daysBetween = (first: string, last: string) => {
  const count = Math.round((Date.parse(last) - Date.parse(first)) / dayLength) + 1;
  return Array.from({ length: Math.min(Math.max(count, 0), 92) }, (_, days) => dayAfter(first, days));
};
