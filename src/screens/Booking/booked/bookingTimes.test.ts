import { completeTimes, type SentBooking } from './bookingTimes';

const startTime = { year: 2026, month: 12, day: 10, time: '09:00' };
const endTime = { year: 2026, month: 12, day: 10, time: '24:00' };
const booking = { _id: 'b', condoId: 'home', resourceId: 'r', status: 'validated' } as const;
const [startUTC, endUTC] = [new Date(2026, 11, 10, 9), new Date(2026, 11, 11)].map((date) => date.getTime());
const whole: SentBooking = { ...booking, startTime, endTime, startUTC, endUTC };

test.each<[string, SentBooking]>([
  ['on the clock', { ...booking, startUTC, endUTC }],
  ['as instants', { ...booking, startTime, endTime, startUTC: null, endUTC: null }],
])('times that are missing %s are told by the others', (_, sent) => {
  expect(completeTimes(sent)).toEqual(whole);
});

test('without an end a booking ends as it begins', () => {
  expect(completeTimes({ ...booking, startTime, endTime: null })).toMatchObject({
    endTime: startTime,
    endUTC: startUTC,
  });
});

test('a complete booking stays the same object, so that its row isn’t drawn again', () => {
  expect(completeTimes(whole)).toBe(whole);
});
