/*
 * Checks that completeTimes works out missing times from those that are there. The building is in
 * Paris and the device in London, so a conversion in the device's zone would be an hour off and
 * fail.
 */
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import { completeTimes, type SentBooking } from './bookingTimes';

const day = { year: 2026, month: 6, day: 1 };
/**
 * An end at midnight must come back as 24:00 of the same day, not as 0:00 of the next.
 */
const [startTime, endTime] = [
  { ...day, time: '22:00' },
  { ...day, time: '24:00' },
];
const [startUTC, endUTC] = [Date.parse('2026-06-01T20:00:00Z'), Date.parse('2026-06-01T22:00:00Z')];
const booking = { _id: 'b', condoId: 'lyon', resourceId: 'r', status: 'validated' as const, endUTC };
const whole: SentBooking = { ...booking, startTime, endTime, startUTC };

beforeEach(() => {
  setDeviceZone('Europe/London');
  const lyon = { _id: 'lyon', name: '', info: { timezone: 'Europe/Paris' } };
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({ lyon } as never);
});

test.each<[string, SentBooking]>([
  ['on the clock', { ...booking, startUTC }],
  ['as an instant', { ...booking, startTime, endTime, startUTC: null }],
])('times that are missing %s are told by the others', (_, sent) => {
  expect(completeTimes(sent)).toEqual(whole);
});

test('without an end a booking ends as it begins', () => {
  // An endUTC of 0 counts as missing, like null.
  expect(completeTimes({ ...whole, endTime: null, endUTC: 0 })).toMatchObject({ endTime: startTime });
});

test('a complete booking stays the same object, so that its row isn’t drawn again', () => {
  expect(completeTimes(whole)).toBe(whole);
});
