/*
 * Checks which days a recurrence yields and what remains of a schedule once days are taken out or
 * cut off. The assertions compare days without their year, and a schedule with no days left is
 * expected to be undefined.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { beforeDay, createSchedule, daysOf, type Schedule, withoutDay } from './schedules.mts';

const create = (recurrence: object) => ({
  _id: 'visit',
  ...createSchedule({
    day: '2026-01-05',
    arrivalTime: '09:00',
    departureTime: '10:00',
    recurrence: { frequency: 'WEEKLY', interval: 1, startDate: '2026-01-05', endDate: '2026-01-19', ...recurrence },
  }),
});

const mondays = create({ byweekday: [1] });
const shown = (visit: Schedule | undefined) => visit && daysOf(visit).map((day) => day.slice(5));

test('a recurrence gives its days, also after some were taken out', () => {
  assert.deepEqual(shown(mondays), ['01-05', '01-12', '01-19']);
  assert.deepEqual(shown(create({ frequency: 'MONTHLY', byMonthDay: [7], endDate: '2026-03-01' })), ['01-07', '02-07']);
  // A position of -1 counts from the end of the month: the last Fridays are 30 January and 27
  // February.
  const lastFriday = { frequency: 'MONTHLY', byweekday: [5], byPosInMonth: [-1], endDate: '2026-03-01' };
  assert.deepEqual(shown(create(lastFriday)), ['01-30', '02-27']);

  const rest = withoutDay(mondays, '2026-01-12');
  assert.deepEqual(shown(rest), ['01-05', '01-19']);
  assert.deepEqual(shown(rest && beforeDay(rest, '2026-01-19')), ['01-05']);
  // The given day is itself excluded, so cutting at the first Monday leaves nothing.
  assert.equal(beforeDay(mondays, '2026-01-05'), undefined);
  assert.equal(withoutDay({ ...mondays, recurrence: null }, '2026-01-05'), undefined);
});
