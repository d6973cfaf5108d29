import type { DaySlot } from '../resourceTypes';
import { findPresentSlot, getShownSlots, getSlotText } from './daySlots';

const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
const slot = (start: Date, status: DaySlot['status'] = 'available', more?: Partial<DaySlot>): DaySlot => ({
  start,
  end: new Date(start.getTime() + 30 * 60_000),
  status,
  ...more,
});

test('what has passed, or begins too soon, can’t be booked', () => {
  const starts = [at(9, 30), at(9, 45), at(12), at(12, 15)];
  const slotsByDay = [{ day: '2026-06-01', slots: starts.map((start) => slot(start)) }];
  const show = (blockedHoursFromNow?: number, day = at(0)) =>
    getShownSlots({ slotsByDay, blockedHoursFromNow, durationMin: 30 }, day, at(10)).map(({ status }) => status);
  expect(show(2)).toEqual(['available', 'unavailable', 'unavailable', 'available']);
  expect(new Set(show())).toEqual(new Set(['available']));
  expect(show(2, at(24))).toEqual([]);
  // Later on the same day
  const later = getShownSlots({ slotsByDay }, at(0), at(12)).map(({ status }) => status);
  expect(later).toEqual(['unavailable', 'unavailable', 'available', 'available']);
});

test('the present slot is the first that holds the minute', () => {
  const slots = [slot(at(9, 30)), slot(at(10))];
  expect(findPresentSlot(slots, at(10))).toBe(slots[0]);
  expect(findPresentSlot(slots, at(10, 1))).toBe(slots[1]);
  expect(findPresentSlot(slots, at(11))).toBeUndefined();
});

const ada = { userId: 'ada', firstname: 'Ada', lastname: 'Brook' };
test.each<[DaySlot['status'], Partial<DaySlot>, string]>([
  ['closed', {}, 'Closed'],
  ['available', {}, 'Book'],
  ['booked', ada, 'Booked by Ada Brook'],
  ['booked', { userId: 'ada' }, 'Booked'],
  ['booked', { userId: 'me' }, 'Booked by you'],
  ['booked', { ...ada, pending: true }, "Pending manager's approval"],
  ['booked', { pendingPayement: true, pending: true }, 'Pending payment'],
])('a slot that is %s (%p) says "%s"', (status, more, text) => {
  expect(getSlotText(slot(at(9), status, more), 'me')).toBe(text);
});
