import type { Booking } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import { compileSelector } from '~/server/meteor/collections/selector';
import { getAskedDay, getQueryDay, listBookings, prepareBookingsForMyDAy } from './dayBookings';

const homes = { house: { _id: 'house', name: '', info: { timezone: 'UTC' } } };
beforeEach(() => {
  jest.spyOn(Meteor, 'rawCollection').mockImplementation((name) => (name === 'condos' ? homes : {}) as never);
});
afterEach(() => jest.restoreAllMocks());

const toTime = (moment: Date) => ({
  day: moment.getUTCDate(),
  month: moment.getUTCMonth() + 1,
  year: moment.getUTCFullYear(),
  time: moment.toISOString().slice(11, 16),
});
const book = (from: string, to: string, more: object = {}) => {
  const [start, end] = [from, to].map((text) => new Date(`2024-05-${text}:00Z`)) as [Date, Date];
  return {
    _id: from,
    condoId: 'house',
    status: 'validated',
    bookedBy: 'me',
    bookedFor: 'me',
    participants: [],
    startUTC: start.getTime(),
    endUTC: end.getTime(),
    startTime: toTime(start),
    endTime: toTime(end),
    __resource: { type: 'meeting', name: 'Barge' },
    ...more,
  } as unknown as Booking;
};

const isListed = (booking: Booking, day: number) =>
  compileSelector(getQueryDay('meeting', 'house', new Date(2024, 4, day), 'me') as Record<string, unknown>)(
    booking as never,
  );

test.each([
  ['on the days on which it runs', book('14T18:00', '16T09:00'), [14, 15, 16]],
  ['not on the day at whose beginning it ends', book('14T18:00', '15T00:00'), [14]],
  ['from midnight on', book('15T00:00', '15T01:00'), [15]],
  ['for whom it is booked', book('15T09:00', '15T10:00', { bookedBy: 'colleague' }), [15]],
  [
    'for who takes part',
    book('15T09:00', '15T10:00', { bookedBy: 'a', bookedFor: 'b', participants: ['c', 'me'] }),
    [15],
  ],
  ['not for others', book('15T09:00', '15T10:00', { bookedBy: 'a', bookedFor: 'b', participants: ['c'] }), []],
  ['only with its kind', book('15T09:00', '15T10:00', { __resource: { type: 'workstation' } }), []],
  ['only in its building', book('15T09:00', '15T10:00', { condoId: 'tower' }), []],
])('a booking is listed %s', (_, booking, days) => {
  expect([13, 14, 15, 16, 17].filter((day) => isListed(booking, day))).toEqual(days);
});

test.each([
  ['the building’s today', 15, { today: true }],
  [
    'a day that is over there, whatever the phone says',
    14,
    { pastBooking: true, dateObject: { day: 14, month: 4, year: 2024 } },
  ],
  ['a day to come', 16, { pastBooking: false, dateObject: { day: 16, month: 4, year: 2024 } }],
])('the server is asked for %s', (_, day, asked) => {
  expect(getAskedDay(new Date(2024, 4, day), new Date(2024, 4, 15, 3))).toEqual(asked);
});

test('the earliest comes first, and what was called off is left out', () => {
  const [late, early, ...calledOff] = [
    book('15T14:00', '15T15:00', { status: 'pending' }),
    book('15T08:30', '15T09:00'),
    book('15T09:00', '15T10:00', { status: 'cancelled' }),
    book('15T10:00', '15T11:00', { status: 'rejected' }),
  ] as [Booking, Booking, ...Booking[]];
  expect(listBookings([late, ...calledOff, early])).toEqual([early, late]);
});

test('a booking without a title is called like what is booked, and one without a floor says so', () => {
  const booking = book('15T09:00', '15T10:00');
  expect(prepareBookingsForMyDAy(booking)).toMatchObject({ title: 'Barge', location: '-' });
  expect(prepareBookingsForMyDAy({ ...booking, title: 'weekly round' }).title).toBe('weekly round');
});
