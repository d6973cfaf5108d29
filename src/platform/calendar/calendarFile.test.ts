import { toCalendarFile } from './calendarFile';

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
