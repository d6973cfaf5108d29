import { toClockReading } from '../timeZones';
import type { CalendarEvent, CalendarSeries } from './types';

const toStamp = (date: Date) => date.toISOString().replace(/[-:]|\.\d+/g, '');

const readClock = (date: Date, timeZone: string) =>
  toStamp(new Date(toClockReading(date.getTime(), timeZone))).replace('Z', '');

/** "+0530" */
const writeOffset = (minutes: number) => {
  const [hour, minute] = [Math.abs(minutes) / 60, Math.abs(minutes) % 60].map((part) => `${Math.floor(part)}`);
  return `${minutes < 0 ? '-' : '+'}${hour?.padStart(2, '0')}${minute?.padStart(2, '0')}`;
};

/** How far the clocks of a series are from UTC: a calendar may not know their zone. They change before the day begins. */
const describeZone = ({ timeZone, starts }: CalendarSeries) => {
  let before: string | undefined;
  const changes = starts.flatMap((start) => {
    const offset = writeOffset((toClockReading(start.getTime(), timeZone) - start.getTime()) / 60_000);
    if (offset === before) return [];
    const day = readClock(start, timeZone).slice(0, 8);
    const change = [`DTSTART:${day}T000000`, `TZOFFSETFROM:${before ?? offset}`, `TZOFFSETTO:${offset}`];
    before = offset;
    return ['BEGIN:STANDARD', ...change, 'END:STANDARD'];
  });
  return ['BEGIN:VTIMEZONE', `TZID:${timeZone}`, ...changes, 'END:VTIMEZONE'];
};

const describeTimes = ({ start, end, series }: CalendarEvent) => {
  if (!series) return [`DTSTART:${toStamp(start)}`, `DTEND:${toStamp(end)}`];
  const { rule, timeZone, starts } = series;
  return [
    `DTSTART;TZID=${timeZone}:${readClock(start, timeZone)}`,
    `DTEND;TZID=${timeZone}:${readClock(end, timeZone)}`,
    `RRULE:${rule};UNTIL=${toStamp(starts.at(-1) ?? start)}`,
  ];
};

const quote = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\r\n?|\n/g, '\\n');

/** Lines of at most 75 bytes; a longer one goes on after a line break and a blank. */
const fold = (line: string) => {
  const encoder = new TextEncoder();
  let folded = '';
  let size = 0;
  for (const character of line) {
    const bytes = encoder.encode(character).length;
    if (size + bytes > 75) {
      folded += '\r\n ';
      size = 1;
    }
    folded += character;
    size += bytes;
  }
  return folded;
};

/** The event as every calendar program reads it (iCalendar). */
export const toCalendarFile = (event: CalendarEvent, id: string, now: Date) => {
  const { title, location, notes, series } = event;
  return [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Dovra//EN',
    ...(series ? describeZone(series) : []),
    'BEGIN:VEVENT',
    `UID:${id}`,
    `DTSTAMP:${toStamp(now)}`,
    ...describeTimes(event),
    `SUMMARY:${quote(title)}`,
    ...(location ? [`LOCATION:${quote(location)}`] : []),
    ...(notes ? [`DESCRIPTION:${quote(notes)}`] : []),
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ]
    .map(fold)
    .join('\r\n');
};
