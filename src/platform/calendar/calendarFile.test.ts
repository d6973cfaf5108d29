import { toCalendarFile } from './calendarFile';
import { toRecurrenceRule } from './recurrenceRule';

it('keeps what a calendar would take for its own signs, and folds long lines between characters', () => {
  const file = toCalendarFile(
    {
      title: 'Soup; bread, cheese',
      start: new Date('2026-03-29T10:00:00Z'),
      end: new Date('2026-03-29T11:30:00Z'),
      location: `Café ${'é'.repeat(60)}`,
      notes: 'First line\r\nSecond line\rEND:VCALENDAR',
    },
    'one',
    new Date('2026-01-01T00:00:00Z'),
  );
  const lines = file.split('\r\n');
  expect(lines).toContain('SUMMARY:Soup\\; bread\\, cheese');
  expect(lines).toContain('DTSTART:20260329T100000Z');
  expect(lines).toContain('DESCRIPTION:First line\\nSecond line\\nEND:VCALENDAR');
  expect(lines.filter((line) => line === 'END:VCALENDAR')).toHaveLength(1);
  for (const line of lines) expect(new TextEncoder().encode(line).length).toBeLessThanOrEqual(75);
  expect(file.replace(/\r\n /g, '')).toContain(`LOCATION:Café ${'é'.repeat(60)}`);
});

it('lets a series go by the clocks of its place, up to its last day', () => {
  const starts = ['2026-10-19T22:30:00Z', '2026-10-26T23:30:00Z', '2026-11-02T23:30:00Z'].map((date) => new Date(date));
  const [start = new Date()] = starts;
  const series = { rule: 'FREQ=WEEKLY;INTERVAL=1;BYDAY=TU', timeZone: 'Europe/Paris', starts };
  const file = toCalendarFile({ title: 'Visit', start, end: new Date('2026-10-19T23:15:00Z'), series }, 'one', start);
  const zone = `BEGIN:VTIMEZONE
TZID:Europe/Paris
BEGIN:STANDARD
DTSTART:20261020T000000
TZOFFSETFROM:+0200
TZOFFSETTO:+0200
END:STANDARD
BEGIN:STANDARD
DTSTART:20261027T000000
TZOFFSETFROM:+0200
TZOFFSETTO:+0100
END:STANDARD
END:VTIMEZONE`;
  const times = `DTSTART;TZID=Europe/Paris:20261020T003000
DTEND;TZID=Europe/Paris:20261020T011500
RRULE:FREQ=WEEKLY;INTERVAL=1;BYDAY=TU;UNTIL=20261102T233000Z`;
  expect(file.replaceAll('\r', '')).toContain(zone);
  expect(file.replaceAll('\r', '')).toContain(times);
});

const on = (...days: number[]) => ({ daysOfTheWeek: days.map((dayOfTheWeek) => ({ dayOfTheWeek })) });
it.each([
  ['FREQ=WEEKLY;INTERVAL=2;BYDAY=SU,TU', { frequency: 'weekly', interval: 2, ...on(1, 3) }],
  ['FREQ=MONTHLY;BYDAY=SA;BYSETPOS=-1', { frequency: 'monthly', interval: 1, ...on(7), setPositions: [-1] }],
  ['FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=31', { frequency: 'monthly', interval: 1, daysOfTheMonth: [31] }],
])('%s is a rule for iOS too', (rule, expected) => {
  expect(toRecurrenceRule(rule)).toEqual(expected);
});
