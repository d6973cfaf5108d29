import type { CalendarEvent } from './types';

const toStamp = (date: Date) => date.toISOString().replace(/[-:]|\.\d+/g, '');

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
export const toCalendarFile = ({ title, start, end, location, notes }: CalendarEvent, id: string, now: Date) =>
  [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Dovra//EN',
    'BEGIN:VEVENT',
    `UID:${id}`,
    `DTSTAMP:${toStamp(now)}`,
    `DTSTART:${toStamp(start)}`,
    `DTEND:${toStamp(end)}`,
    `SUMMARY:${quote(title)}`,
    ...(location ? [`LOCATION:${quote(location)}`] : []),
    ...(notes ? [`DESCRIPTION:${quote(notes)}`] : []),
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ]
    .map(fold)
    .join('\r\n');
