/*
 * Checks the limits of the reminder rules against a fixed time, so the results don't depend on
 * when the tests run.
 */
import { getHourFromContact, getReminderHours, isReminderReady } from './reminderRules';

const now = Date.parse('2026-06-10T12:00:00Z');
const inMinutes = (minutes: number) => new Date(now + minutes * 60_000);

// 59 minutes are 0.98 hours, cut to 0 and too soon; 61 are 1.02, cut to 1 and enough. A date
// without the toggle counts for nothing.
test.each([
  [{ toggled: false, reminderDate: inMinutes(500) }, -1, true],
  [{ toggled: true }, -1, false],
  [{ toggled: true, reminderDate: inMinutes(59) }, 0, false],
  [{ toggled: true, reminderDate: inMinutes(61) }, 1, true],
])('%j reminds after %p hours and may be sent: %p', (reminder, hours, isReady) => {
  expect(getReminderHours(reminder, now)).toBe(hours);
  expect(isReminderReady(reminder, now)).toBe(isReady);
});

// Days begin above 24 hours, not at 24.
test.each([
  [36, '1.5 days'],
  [48, '2 days'],
  [24, '24 hours'],
  [1, '1 hour'],
  [undefined, '?h'],
])('%p hours read "%s"', (timeValue, text) => {
  const contact = { _id: 'c', condoId: 'c', contactReminder: [{ priorityId: 'urgent', timeValue }] };
  expect(getHourFromContact(contact, 'urgent')).toBe(text);
});
