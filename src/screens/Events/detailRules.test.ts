import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import type { BuildingEvent } from './buildingEvent';
import {
  countAnswers,
  describeRecurrence,
  getCalendarTimes,
  getEventActions,
  getPeopleGoingText,
  hasStarted,
} from './detailRules';

const nobody = {
  isAuthor: false,
  isAuthorManager: true,
  isManager: false,
  hasSelectedCondo: true,
  canWrite: false,
  canEdit: false,
  canDelete: false,
};
test.each([
  ['an author', { isAuthor: true, canWrite: true }, 'edit delete'],
  ['an author who may no longer write', { isAuthor: true, canEdit: true, canDelete: true }, ''],
  ['a manager', { isManager: true, canWrite: true, canEdit: true, canDelete: true }, 'edit pin delete'],
  ['a manager of all buildings', { isManager: true, canWrite: true, hasSelectedCondo: false }, ''],
  ["who may edit, for an occupant's event", { isAuthorManager: false, canWrite: true, canEdit: true }, ''],
  ['who may only delete', { canDelete: true }, 'delete'],
])('%s is offered what they may do', (_, situation, actions) => {
  const { canEdit, canPin, canDelete } = getEventActions({ ...nobody, ...situation });
  expect([canEdit && 'edit', canPin && 'pin', canDelete && 'delete'].filter(Boolean).join(' ')).toBe(actions);
});

const on = (day: number, hour = '-1') => ({ year: 2026, month: 3, day, hour, allday: hour === '-1' });
const event = (start: BuildingEvent['start'], end?: BuildingEvent['end']): BuildingEvent => ({
  _id: 'one',
  title: 'Open doors',
  condoId: 'house',
  createdBy: 'ana',
  createdAt: 0,
  start,
  end,
});

describe.each(['America/New_York', 'Europe/Paris'])('in %s', (zone) => {
  beforeEach(() => setDeviceZone(zone));

  test.each([
    ['with hours', event(on(5, '09:00'), on(5, '11:30')), [2026, 2, 5, 9], [2026, 2, 5, 11, 30]],
    ['without an end', event(on(5, '09:00')), [2026, 2, 5, 9], [2026, 2, 5, 9, 0, 0, 1]],
    ['that takes a day', event(on(5)), [2026, 2, 5], [2026, 2, 6]],
    // The clocks change in between.
    ['that takes all of March', event(on(1), on(31)), [2026, 2, 1], [2026, 3, 1]],
  ])('an event %s stands in the calendar as it is announced', (_, given, start, end) => {
    const [from, to] = [start, end].map((parts) => new Date(...(parts as [number, number])));
    expect(getCalendarTimes(given)).toEqual({ start: from, end: to });
  });

  test('an event has started at its very minute, or with its day', () => {
    const at = (hour: number) => new Date(2026, 2, 5, hour).getTime();
    expect([at(9) - 1, at(9)].map((now) => hasStarted(event(on(5, '09:00')), now))).toEqual([false, true]);
    expect([at(0) - 1, at(0)].map((now) => hasStarted(event(on(5)), now))).toEqual([false, true]);
  });
});

test('a series says how often and until when', () => {
  const series = { ...event(on(5)), recurringFrequency: 'weekly' as const, recurringEnd: on(26) };
  expect(describeRecurrence(series)).toBe('(recurring weekly until Thu, Mar 26, 2026)');
  expect(describeRecurrence(event(on(5)))).toBe('');
});

test.each([
  [true, 1, 'You are going'],
  [true, 2, 'You and 1 other person are going'],
  [true, 3, 'You and 2 people are going'],
  [false, 0, '0 people are going'],
  [false, 1, '1 person is going'],
  [true, 0, ''],
])('who is going (%s) among %i reads %p', (isUserGoing, count, text) => {
  expect(getPeopleGoingText(isUserGoing, count)).toBe(text);
});

test('also answers of people who are not coming count, while nobody is', () => {
  expect(countAnswers({ peopleGoingCount: 3, peopleNotGoing: ['ana'] })).toBe(3);
  expect(countAnswers({ peopleMaybeGoing: ['leo'], peopleNotGoing: ['ana'] })).toBe(2);
  expect(countAnswers({})).toBe(0);
});
