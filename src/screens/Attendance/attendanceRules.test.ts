/*
 * Checks the day rules as tables of input and expected result: marking, capacity, locking,
 * comparing, sending and drawing. Marking and capacity both go through getMarkedDays, so they also
 * cover how records and occupation are joined by day. The lock cases get a fixed now and don't
 * depend on the clock.
 */
import type { AttendanceFragment, AttendanceOccupationFragment } from '~/graphql';
import {
  compareAttendances,
  getAttendanceImage,
  getMarkedDays,
  isDayLocked,
  toStatusList,
  toWholeDay,
} from './attendanceRules';
import type { DayStatus } from './attendanceTypes';

const record = (day: string, statusList: string[], isLocked = false) =>
  ({ day, statusList, source: { isLocked }, reservation: null }) as AttendanceFragment;
/**
 * Without a capacity of its own the day falls back to the one given to getMarkedDays.
 */
const present = (day: string, occupation: number, capacity?: number) =>
  ({ day, occupation, capacityConfig: capacity ? { capacity } : null }) as AttendanceOccupationFragment;

// Only the id of the given building, "house", is cut off. Two equal halves stay halves here, as
// merging them is left to toWholeDay.
test.each([
  [['onSite - house'], { fullday: 'onSite', morning: null, afternoon: null }],
  [['onSite - quay'], { fullday: 'onSite - quay' }],
  [['remote', 'remote'], { fullday: null, morning: 'remote', afternoon: 'remote' }],
  [['onSite - quay', 'onSite - house'], { morning: 'onSite - quay', afternoon: 'onSite' }],
])('%p is marked in its building as %p', (statusList, marking) => {
  const days = getMarkedDays([record('2026-03-02', statusList)], [], { capacity: 0, overCapacityWarning: 0 }, 'house');
  expect(days['2026-03-02']).toMatchObject(marking);
});

// 75 % of 40 seats puts the threshold at 30: 29 is quiet, 30 warns, and 40 is full, which replaces
// the warning. A day with 10 seats of its own warns from 7.5, so 8 is enough. A percentage or
// capacity of 0 turns the warning off, and occupation of another day has no effect.
test.each([
  [40, 75, present('2026-03-02', 29), false, false],
  [40, 75, present('2026-03-02', 30), true, false],
  [40, 75, present('2026-03-02', 40), false, true],
  [40, 0, present('2026-03-02', 39), false, false],
  [0, 75, present('2026-03-02', 99), false, false],
  [40, 75, present('2026-03-02', 8, 10), true, false],
  [40, 75, present('2026-03-03', 40), false, false],
])('of %i seats with a warning at %i %%, %p warns: %p, and is full: %p', (capacity, warning, day, warns, isFull) => {
  const days = getMarkedDays([record('2026-03-02', ['remote'])], [day], { capacity, overCapacityWarning: warning });
  expect(days['2026-03-02']).toMatchObject({ showWarning: warns, showBlocked: isFull });
});

// A Wednesday.
const now = new Date(2026, 2, 11, 23, 30);
// Weeks run from Monday to Sunday, so 0 weeks reaches from 9 to 15 March. Two months ahead moves
// to 11 May and then to the end of that month, so 31 May is open and 1 June locked. The edge
// itself can still be changed, and today is checked against fillInAdvance only.
test.each([
  ['2026-03-10', { modifyPrevious: { value: 0, unit: 'day' } }, true],
  ['2026-03-11', { modifyPrevious: { value: 0, unit: 'day' }, fillInAdvance: { value: 0, unit: 'day' } }, false],
  ['2026-03-08', { modifyPrevious: { value: 0, unit: 'week' } }, true],
  ['2026-03-09', { modifyPrevious: { value: 0, unit: 'week' } }, false],
  ['2026-03-02', { modifyPrevious: { value: 1, unit: 'week' } }, false],
  ['2026-03-15', { fillInAdvance: { value: 0, unit: 'week' } }, false],
  ['2026-03-16', { fillInAdvance: { value: 0, unit: 'weeks' } }, true],
  ['2026-05-31', { fillInAdvance: { value: 2, unit: 'month' } }, false],
  ['2026-06-01', { fillInAdvance: { value: 2, unit: 'month' } }, true],
  ['2020-01-01', {}, false],
])('on 11 March, %s with %p is locked: %p', (day, windows, isLocked) => {
  expect(isDayLocked(day, { modifyPrevious: null, fillInAdvance: null, ...windows }, now)).toBe(isLocked);
});

const halves = (morning?: string, afternoon?: string): DayStatus => ({ morning, afternoon });
// The order matters: a whole day equals two halves that say the same, but halves never equal a
// whole day. A missing half differs from "undeclared". An empty value counts as no change to
// halves, though not to a whole day.
test.each([
  [{ fullday: 'remote' }, { fullday: 'remote' }, true],
  [{ fullday: 'remote' }, halves('remote', 'remote'), true],
  [halves('remote', 'remote'), { fullday: 'remote' }, false],
  [halves('remote'), halves('remote', 'undeclared'), false],
  [{}, halves('remote', 'onSite'), true],
  [{}, { fullday: 'remote' }, false],
])('%p declares the same as %p: %p', (next, current, isSame) => {
  expect(compareAttendances(next, current)).toBe(isSame);
});

// A single missing half is sent as "undeclared". If that makes both halves equal, one entry is
// left, as with an undeclared morning alone.
test.each([
  [{ fullday: 'remote' }, ['remote']],
  [halves('remote', 'remote'), ['remote']],
  [halves('remote'), ['remote', 'undeclared']],
  [halves('undeclared'), ['undeclared']],
  [{}, ['undeclared']],
])('%p is sent as %p', (value, statusList) => {
  expect(toStatusList(toWholeDay(value))).toEqual(statusList);
});

const statuses = [{ _id: 'remote', label: 'Remote', emojiCode: 'U+1F3E0', status: 'remote', enabled: true }];
// "undeclared" isn't in the list, so it has no emoji and gives null. The place of the null decides
// which half is drawn as open.
test.each([
  [{ fullday: 'remote' }, ['🏠'], 'attendance-empty-bordered'],
  [{ fullday: 'undeclared' }, [null], 'attendance-undeclared'],
  [{}, [], 'attendance-undeclared'],
  [halves('remote', 'remote'), ['🏠', '🏠'], 'attendance-empty-half-bordered'],
  [halves('undeclared', 'remote'), [null, '🏠'], 'attendance-morning-undec-bordered'],
  [halves('remote', 'undeclared'), ['🏠', null], 'attendance-afternoon-undec-bordered'],
])('%p is drawn with %p on %s', (day, keys, background) => {
  expect(getAttendanceImage(day, statuses)).toEqual({ keys, background });
});
