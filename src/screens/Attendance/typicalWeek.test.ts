/*
 * Checks the helpers that edit a typical week: filling in the days that are missing, adding the
 * building to on-site statuses, and changing one day. The week used throughout has only a split
 * Tuesday declared.
 */
import { changeDay, completeWeek, nameBuilding } from './typicalWeek';

const undeclared = ['undeclared'];
const week = completeWeek([{ day: 2, status: ['onSite', 'remote'] }]);
const statusOn = (weekday: number, in_ = week) => in_.find(({ day }) => day === weekday)?.status;

test('days that nobody has said anything about are undeclared, from Monday to Sunday', () => {
  expect(week.map(({ day }) => day)).toEqual([1, 2, 3, 4, 5, 6, 0]);
  expect([statusOn(1), statusOn(2), statusOn(0)]).toEqual([undeclared, ['onSite', 'remote'], undeclared]);
});

test('the server is told in which building the days are spent', () => {
  // Only the bare status receives building b; the half that names building a keeps it.
  const kept = nameBuilding([{ day: 1, status: ['onSite', 'onSite - a'] }], 'b');
  expect(kept).toEqual([{ day: 1, status: ['onSite - b', 'onSite - a'] }]);
});

// Two equal halves merge into one status, and a half left open becomes undeclared.
test.each([
  [{ morning: 'onSite', afternoon: 'onSite' }, ['onSite']],
  [{ morning: 'onSite' }, ['onSite', 'undeclared']],
  [{ fullday: 'remote' }, ['remote']],
])('%j chosen for a day becomes %j', (chosen, status) => {
  expect(statusOn(4, changeDay(week, 4, chosen))).toEqual(status);
});

test('a day is cleared, and choosing what it has changes nothing', () => {
  expect(statusOn(2, changeDay(week, 2, { fullday: 'undeclared' }))).toEqual(undeclared);
  // toBe asks for the very same array, so an unchanged week can be recognised by identity.
  expect(changeDay(week, 2, { morning: 'onSite', afternoon: 'remote' })).toBe(week);
  expect(changeDay(week, 1, {})).toBe(week);
  expect(changeDay(week, 2, { fullday: null })).toBe(week); // halves that were looked at as a whole day
});
