import { createDateObject } from '~/core/dates';
import type { Booking, BookingFormData } from '../bookingTypes';
import type { OpenHoursEntry, Resource } from '../resourceTypes';
import {
  changeEnd,
  changeStart,
  chooseHalfDay,
  findDateErrors,
  getDayOptions,
  settleDates,
  switchWholeDay,
} from './bookingFormDates';
import { generateInitialForm } from './reservationFormRules';

/** A time of Monday, 1 June 2026, or of the days after it. */
const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
const open = (day: number, from: number, to: number, marks?: Partial<OpenHoursEntry>) => ({
  start: (day * 24 + from) * 60,
  end: (day * 24 + to) * 60,
  ...marks,
});
const room: Resource = {
  _id: 'room',
  condoId: 'home',
  openHours: [open(0, 8, 18), open(1, 9, 17)],
  allowWholeDayBook: true,
};
const now = at(9, 50);
const context = { resource: room, canEditDates: true, initialStartDate: at(10), initialEndDate: at(11), now };
const form: BookingFormData = generateInitialForm({ resource: room, startDate: at(10), endDate: at(11), now });

const read = ({ startTime, endTime }: BookingFormData) =>
  [startTime, endTime].map(({ day, time }) => `${day} ${time}`).join(' - ');

test.each([
  ['an end that is late enough stays', () => changeStart(form, at(10, 30), true, context), '1 10:30 - 1 11:00'],
  ['one that isn’t comes later', () => changeStart(form, at(11), true, context), '1 11:00 - 1 11:15'],
  ['from the next quarter on', () => changeStart(form, at(11, 7), true, context), '1 11:07 - 1 11:30'],
  ['on another day the length stays', () => changeStart(form, at(34), true, context), '2 10:00 - 2 11:00'],
  ['today’s opening is the earliest start', () => changeStart(form, at(-15), true, context), '1 08:00 - 1 08:15'],
  ['an end at midnight belongs to the day', () => changeEnd(form, at(24), context), '1 10:00 - 1 24:00'],
  ['a whole day is as long as it is open', () => switchWholeDay(form, true, context), '1 08:00 - 1 18:00'],
  ['on each day', () => changeStart(switchWholeDay(form, true, context), at(30), true, context), '2 09:00 - 2 17:00'],
  [
    'without it the first times come back',
    () => switchWholeDay(switchWholeDay(form, true, context), false, context),
    '1 10:00 - 1 11:00',
  ],
  [
    'on the day that was chosen meanwhile',
    () => switchWholeDay(form, false, { ...context, initialStartDate: at(34), initialEndDate: at(35) }),
    '1 10:00 - 1 11:00',
  ],
  [
    'or the first that can be had, where a day was looked for',
    () => switchWholeDay(form, false, { ...context, now: at(7), initialStartDate: at(24), initialEndDate: at(47, 59) }),
    '1 08:00 - 1 08:15',
  ],
  [
    'or that are still to come',
    () => switchWholeDay(form, false, { ...context, now: at(15), initialStartDate: at(34), initialEndDate: at(35) }),
    '1 15:00 - 1 15:15',
  ],
  [
    'and on one that has begun, which can’t be had whole',
    () =>
      [24, 0].reduce((whole, hour) => changeStart(whole, at(hour), true, context), switchWholeDay(form, true, context)),
    '1 10:00 - 1 11:00',
  ],
  [
    'dates that can’t be edited stay',
    () => settleDates({ ...form, startTime: createDateObject(at(7)) }, { ...context, canEditDates: false }),
    '1 07:00 - 1 11:00',
  ],
])('%s', (_, change, expected) => {
  expect(read(change())).toBe(expected);
});

test('moving in or out takes as long as before, whenever it begins: the form shows no end', () => {
  const lift = { ...context, resource: { ...room, type: 'edl' } };
  const late = changeStart(form, at(17), true, lift);
  expect(read(late)).toBe('1 17:00 - 1 18:00');
  expect(read(changeStart(late, at(10), true, lift))).toBe('1 10:00 - 1 11:00');
  expect(read(changeStart(late, at(7), true, lift))).toBe('1 08:00 - 1 09:00');
});

test('the same date again is no choice', () => {
  expect(changeStart(form, at(10), true, context)).toBe(form);
  expect(changeEnd(form, at(11), context)).toBe(form);
});

test('a series that would be over before it begins asks for its end again', () => {
  const series = { ...form, isRecurring: true, recurringEnd: createDateObject(at(24)) };
  expect(changeStart(series, at(34), true, context).recurringEnd).toEqual(series.recurringEnd);
  expect(changeStart(series, at(58), true, context).recurringEnd).toBeUndefined();
});

test('a whole day until midnight leaves the next day out', () => {
  const takenSlots = [{ day: '2026-06-02', takenSlots: [{ reservationId: 'next', start: at(34), end: at(35) }] }];
  const resource = { ...room, openHours: [open(0, 10, 24), open(1, 0, 24)], takenSlots };
  const evening = { ...context, resource };
  expect(findDateErrors(switchWholeDay(form, true, evening), evening)).toEqual({});
});

test('a day with one preset interval is booked as a whole', () => {
  const resource = { ...room, openHours: [open(0, 14, 18, { isLocked: true })] };
  const settled = settleDates(form, { ...context, resource });
  expect([read(settled), settled.isAllDay]).toEqual(['1 14:00 - 1 18:00', true]);
});

test('a preset interval that has begun can be had until it ends', () => {
  const resource = { ...room, openHours: [open(0, 8, 12, { isLocked: true }), open(0, 13, 18, { isLocked: true })] };
  const preset = generateInitialForm({ resource, startDate: at(8), endDate: at(12), now });
  expect(findDateErrors(preset, { ...context, resource })).toEqual({});
  expect(findDateErrors(preset, { ...context, resource, now: at(12) }).end).toBe('Date is in the past.');
});

test('half a day is chosen, and given back', () => {
  const openHours = [open(0, 8, 12, { isHalfDay: true }), open(0, 13, 18, { isHalfDay: true })];
  const halves = { ...context, resource: { ...room, openHours } };
  const afternoon = chooseHalfDay(form, getDayOptions(form, halves)[1]?._id ?? '', halves);
  expect([read(afternoon), afternoon.isHalfDay]).toEqual(['1 13:00 - 1 18:00', true]);
  const none = chooseHalfDay(afternoon, '', halves);
  expect([read(none), none.isHalfDay]).toEqual(['1 10:00 - 1 11:00', false]);
});

test.each([
  ['is shorter than any can be by now', at(34), at(34, 30), false],
  ['lies in what can only be had whole by now', at(58), at(59), false],
  ['lasts several whole days', at(8), at(41), true],
])('a booking keeps its dates where it %s', (_, start, end, isAllDay) => {
  const booking = { startTime: createDateObject(start), endTime: createDateObject(end), isAllDay } as Booking;
  const openHours = [...(room.openHours ?? []), open(2, 8, 18, { isLocked: true })];
  const resource = { ...room, openHours, durationMin: 60 };
  const opened = settleDates(generateInitialForm({ reservation: booking, resource, now }), {
    ...context,
    resource,
    booking,
  });
  expect([opened.startTime, opened.endTime]).toEqual([booking.startTime, booking.endTime]);
});

test('a booking that has begun keeps its start, and can end later', () => {
  const booking = {
    _id: 'running',
    startTime: createDateObject(at(9)),
    endTime: createDateObject(at(10)),
  } as Booking;
  const running = { ...context, booking, initialStartDate: undefined, initialEndDate: undefined };
  const opened = settleDates(generateInitialForm({ reservation: booking, resource: room, now }), running);
  expect(read(opened)).toBe('1 09:00 - 1 10:00');
  expect(findDateErrors(opened, running)).toEqual({});
  expect(findDateErrors(changeEnd(opened, at(12), running), running)).toEqual({});
  expect(findDateErrors(changeEnd(opened, at(9, 30), running), running).end).toBe('Date is in the past.');
  const withNotice = { ...running, resource: { ...room, preparationTime: 30, blockedHoursFromNow: 2 } };
  expect(findDateErrors(changeEnd(opened, at(12), withNotice), withNotice)).toEqual({});

  const takenSlots = [{ day: '2026-06-01', takenSlots: [{ reservationId: 'next', start: at(11), end: at(13) }] }];
  const taken = { ...running, resource: { ...room, takenSlots } };
  expect(findDateErrors(changeEnd(opened, at(12), taken), taken).start).toMatch('not available');
});
