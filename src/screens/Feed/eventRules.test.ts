/*
 * Checks hasStarted against one fixed moment, for events with an hour and for those that last all
 * day.
 */
import { readText } from '~/core/dates';
import { hasStarted } from './eventRules';

/**
 * Passed as the second argument, so the default, which reads the real clock, is never used and the
 * results don't change with the day of the run.
 */
const now = readText('24/12/2026 09:30', 'DD/MM/YYYY HH:mm');

test.each<[string, string, string | undefined, boolean]>([
  ['earlier today', '24/12/2026', '09:00', true],
  ['at this minute', '24/12/2026', '09:30', true],
  ['later today', '24/12/2026', '10:00', false],
  ['today, all day', '24/12/2026', '-1', true],
  ['tomorrow, all day', '25/12/2026', undefined, false],
  ['last month', '30/11/2026', '18:00', true],
])('an event %s', (_when, startDate, startHour, isStarted) => {
  // Both '-1' and a missing hour count as 00:00, so today's all-day event has begun by 09:30 while
  // tomorrow's hasn't.
  expect(hasStarted({ startDate, startHour }, now)).toBe(isStarted);
});
