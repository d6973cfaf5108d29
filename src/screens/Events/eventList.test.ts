import { getLocalHour } from '~/core/dates';
import { compileSelector } from '~/server/meteor/collections/selector';
import type { BuildingEvent } from './buildingEvent';
import { getEventList, getMonthSelector, getPinnedRows, isOnDay, leaveOutPinned } from './eventList';

const date = (text: string, hour = '-1') => {
  const [day = 0, month = 0] = text.split('/').map(Number);
  return { day, month, year: 2026, hour, allday: hour === '-1' };
};
const event = (title: string, start: string, end?: string, hour?: string): BuildingEvent => ({
  _id: title,
  title,
  condoId: 'house',
  createdBy: 'ana',
  createdAt: 0,
  start: date(start, hour),
  end: end ? date(end, hour) : null,
});
const list = (month: number, ...events: BuildingEvent[]) =>
  getEventList(events, { year: 2026, month }).monthEvents.map(({ key, data }) =>
    [key, ...data.map(({ title, continuation }) => (continuation ? `(${title})` : title))].join(' '),
  );

test('an event stands under each day of the month that it covers, and the days come in their order', () => {
  const [late, long] = [event('late', '26/3'), event('long', '28/2', '2/3', '09:00')];
  const whole = event('whole', '28/2', '1/4');
  expect(list(3, late, long)).toEqual(['1/3/2026 (long)', '2/3/2026 (long)', '26/3/2026 late']);
  expect(list(2, long)).toEqual(['28/2/2026 long']);
  expect(getEventList([whole, long], { year: 2026, month: 3 }).calendarEvents).toHaveLength(31 + 2);
});

test('a day begins with what takes all day, and then goes by the hours', () => {
  const events = [event('nine', '5/3', '5/3', '09:00'), event('eight', '5/3', '5/3', '08:00'), event('all day', '5/3')];
  expect(list(3, ...events, event('nine too', '5/3', '5/3', '09:00'))).toEqual([
    '5/3/2026 all day eight nine nine too',
  ]);
  const [section] = getEventList(events, { year: 2026, month: 3 }).monthEvents;
  expect(section?.data[1]?.content).toBe(`Thursday 5, ${getLocalHour('08:00')} - ${getLocalHour('08:00')}`);
});

test('a month without events says so', () => {
  const { calendarEvents, monthEvents } = getEventList([], { year: 2026, month: 3 });
  expect(calendarEvents).toEqual([]);
  expect(monthEvents).toEqual([{ title: 'March 2026', data: [expect.objectContaining({ key: 'empty' })] }]);
});

test.each([
  ['3/3', '12/3', true],
  ['3/3', '9/3', false],
  ['3/3', '2/4', true],
  ['10/3', undefined, true],
  ['3/3', undefined, false],
  ['11/3', '12/3', false],
])('an event from %s to %s takes place on 10 March: %s', (start, end, takesPlace) => {
  expect(isOnDay(event('one', start, end), { year: 2026, month: 3, day: 10 })).toBe(takesPlace);
});

test.each([
  ['28/2', '2/3', [2, 3]],
  ['28/1', '2/4', [1, 2, 3, 4]],
  ['5/3', undefined, [3]],
])('an event from %s to %s belongs to each month that it reaches', (start, end, months) => {
  const belongs = (month: number) =>
    compileSelector(getMonthSelector({ year: 2026, month }))({ ...event('one', start, end) });
  expect([1, 2, 3, 4, 5].filter(belongs)).toEqual(months);
});

test('a pinned event stands above the days, and a day with nothing else is left out', () => {
  const pinned = { ...event('pinned', '5/3', '6/3'), pinned: true };
  const events = [pinned, event('other', '6/3')];
  expect(getPinnedRows(events).map(({ title }) => title)).toEqual(['pinned']);
  const days = leaveOutPinned(getEventList(events, { year: 2026, month: 3 }).monthEvents);
  expect(days.map(({ key, data }) => [key, ...data.map(({ title }) => title)])).toEqual([['6/3/2026', 'other']]);
});
