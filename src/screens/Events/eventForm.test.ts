import { chooseAllDay, chooseStart, chooseVisibility, findMissing, getDateError, invite, readSeats } from './eventForm';
import { readEvent } from './eventRecord';
import { type EditedEvent, type EditType, type EventValues, getStartValues } from './eventValues';
import { calculateOptimalReminder, getReminderOptions } from './reminderRules';

const at = (day: number, hour = 0, minute = 0) => new Date(2026, 2, day, hour, minute);
const now = at(5, 10, 7).getTime();

const opening = { userId: 'me', condoId: 'home' };
const fresh = getStartValues(undefined, opening, now);
const filled: EventValues = { ...fresh, title: ' Drinks ', description: 'On the terrace ' };

const date = (day: number, hour = '-1') => ({ year: 2026, month: 3, day, hour, allday: hour === '-1' });
const stored: EditedEvent = {
  _id: 'drinks',
  title: 'Drinks',
  description: 'On the terrace',
  condoId: 'home',
  condoIds: ['home', 'annex'],
  createdBy: 'me',
  createdAt: 0,
  attachments: [{ fileId: 'photo', mime: 'image/png' }],
  start: date(12, '18:00'),
  end: date(12, '20:00'),
  isRecurring: true,
  recurringFrequency: 'weekly',
  recurringEnd: { year: 2026, month: 3, day: 12 },
  reminder: { enabled: true, time: 2, units: 60, delayMinutes: 120 },
  participantResponse: { going: ['ana', 'ben'], maybe: [], not: [] },
  visibility: 'private',
  participants: ['me', 'ana'],
  visibleTo: [],
};
const edit = (change: Partial<EventValues> = {}, editType: EditType = 'next', event = stored) => {
  const before = getStartValues(event, opening, now);
  return Object.keys(findMissing({ ...before, ...change }, { event, editType, before }, now));
};

test.each([
  [undefined, at(5, 10, 15), at(5, 10, 30)],
  ['2026-03-05', at(5, 10, 15), at(5, 10, 30)],
  ['2026-03-06', at(6), at(6, 0, 15)],
])('with %s selected in the calendar a new event begins at %s', (selectedDay, startDate, endDate) => {
  expect(getStartValues(undefined, { ...opening, selectedDay }, now)).toMatchObject({ startDate, endDate });
});

test.each<[string, Partial<EventValues>, string[]]>([
  ['nothing else', {}, []],
  ['a building', { condoIds: [] }, ['condoIds']],
  ['a title and a description', { title: ' ', description: '' }, ['title', 'description']],
  ['a start ahead', { startDate: at(5, 10, 6) }, ['startDate']],
  ['only a day ahead, if it takes all day', { startDate: at(5), isAllDay: true }, []],
  ['a rhythm with an end', { isRecurring: true, frequency: 'daily' }, ['startDate']],
  ['a first day in its rhythm', { isRecurring: true, frequency: 'daily', recurringEnd: at(4) }, ['recurringEnd']],
  ['a reminder that can be sent', { hasReminder: true }, ['reminderTime']],
  ['guests, if it is private', chooseVisibility(filled, true, 'me'), ['participants']],
  ['a guest', { ...chooseVisibility(filled, true, 'me'), ...invite(['me', 'ana'], [], 'me') }, []],
  ['a group', { ...chooseVisibility(filled, true, 'me'), ...invite(['me'], ['cyclists'], 'me') }, []],
  ['whole seats', { isLimited: true, ...readSeats('12.5') }, ['participantLimit']],
  ['a seat at least', { isLimited: true, ...readSeats('') }, ['participantLimit']],
  ['photos or films', { files: [{ path: 'a', uri: 'a', mime: 'application/zip' }] }, ['files']],
])('a new event needs %s', (_, change, missing) => {
  expect(Object.keys(findMissing({ ...filled, ...change }, undefined, now))).toEqual(missing);
});

test.each<[string, Partial<EventValues>, string[]]>([
  ['nothing', {}, ['root']],
  ['the reminder to as many minutes', { reminderTime: '120', reminderUnits: 1 }, ['root']],
  ['the reminder', { reminderTime: '3' }, []],
  ['a file', { files: [] }, []],
  ['the guests', { participants: ['me', 'ana', 'ben'] }, []],
  ['the seats to fewer than those who come', { isLimited: true, participantLimit: 1 }, ['participantLimit']],
  ['the seats', { isLimited: true, participantLimit: 2 }, []],
])('an event can be saved after a change of %s', (_, change, missing) => {
  expect(edit(change)).toEqual(missing);
});

test('an event that has begun needs a later start, and one that leaves its series no longer keeps to its days', () => {
  expect(edit({ title: 'Tea' }, '', { ...stored, start: date(5, '10:07'), reminder: undefined })).toEqual([
    'startDate',
  ]);
  const later = { startDate: at(13, 18), endDate: at(13, 20) };
  expect([edit(later, 'next'), edit(later, 'one')]).toEqual([['recurringEnd'], []]);
});

test('a new start moves an end that it passes, and the reminder; to look at it changes nothing', () => {
  const values = { ...filled, startDate: at(6, 9), endDate: at(6, 12) };
  expect(chooseStart(values, at(6, 9), now)).toEqual({});
  expect(chooseStart(values, at(6, 11), now)).toMatchObject({ startDate: at(6, 11), endDate: at(6, 12) });
  expect(chooseStart(values, at(6, 12), now)).toMatchObject({ startDate: at(6, 12), endDate: at(6, 12, 15) });
  expect(chooseStart(values, at(1), now)).toMatchObject({ startDate: new Date(now) });
  const wholeDay = { ...filled, isAllDay: true, startDate: at(6, 9), endDate: at(6, 9) };
  expect(chooseAllDay(wholeDay, false)).toEqual({ isAllDay: false, endDate: at(6, 9, 15) });
});

test.each([
  [false, at(7, 9), at(7, 8), 'End date must be later than Start date'],
  [false, at(7, 9), at(7, 9), ''],
  [true, at(7, 9), at(7, 8), ''],
  [true, at(7, 9), at(6, 9), 'End date must be later than Start date'],
  [false, at(5, 10), at(5, 11), 'Start date must be later than now'],
])('all day %s, from %s to %s: "%s"', (isAllDay, startDate, endDate, error) => {
  expect(getDateError({ isAllDay, startDate, endDate }, false, now)).toBe(error);
});

test.each([
  [30, '2', 1, 'MINUTES'],
  [90, '1', 60, 'MINUTES HOURS'],
  [3 * 1440, '2', 1440, 'MINUTES HOURS DAYS'],
])('%d minutes ahead people are reminded %s units of %d minutes before', (minutes, reminderTime, units, offered) => {
  const reminder = calculateOptimalReminder(new Date(now + minutes * 60_000), now);
  expect(reminder).toEqual({ reminderTime, reminderUnits: units, reminderMaxValue: minutes });
  expect(getReminderOptions(minutes).map(({ label }) => label)).toEqual(offered.split(' '));
  expect(getReminderOptions(minutes, 1440).at(-1)?.label).toBe('DAYS');
});

test('an event is sent by the clock on the wall, without blanks at the ends of its texts', () => {
  const timed = { ...filled, startDate: at(5, 9, 5), endDate: at(7, 18), reminderUnits: 60, participantLimit: 0 };
  expect(readEvent(timed, ['photo'])).toMatchObject({
    title: 'Drinks',
    description: 'On the terrace',
    files: ['photo'],
    startDate: '05/03/2026',
    startHour: '09:05',
    endDate: '07/03/2026',
    endHour: '18:00',
    participantLimit: undefined,
    recurringEnd: undefined,
    reminder: { enabled: false, time: 2, units: 60, delayMinutes: 120 },
    visibleTo: [],
  });
  expect(readEvent({ ...timed, isAllDay: true }, [])).toMatchObject({ startHour: '-1', endHour: '-1' });
  const series = getStartValues(stored, opening, now);
  const recurringEnd = { year: 2026, month: 3, day: 12 };
  expect(readEvent(series, [], 'next')).toMatchObject({ isRecurring: true, recurringEnd });
  expect(readEvent(series, [], 'one')).toMatchObject({ isRecurring: false, recurringEnd });
});
