/*
 * Runs the statistics functions on one booking and compares what they send to StatsService. Its
 * addRecord and removeRecord are mocked to write into one list, in the order of the calls. Each
 * check empties that list, so the next one sees just the calls made since.
 */
import { StatsService } from '~/core/reports';
import type { Booking } from '../bookingTypes';
import {
  __updateCancelReservationStats,
  __updateReservationRejectionSuggestionStats,
  __updateSendManagerActionStats,
  __updateStatsFromValidPayment,
} from './bookingStatistics';

const day = { day: 1, month: 6, year: 2026 };
/**
 * Open hours are minutes of the day: 480 is 8:00 and 1080 is 18:00.
 */
const room = { _id: 'room', condoId: 'home', name: 'Studio', type: 'meeting', openHours: [{ start: 480, end: 1080 }] };
const booking = {
  _id: 'booking',
  condoId: 'home',
  resourceId: 'room',
  __resource: room,
  startTime: { ...day, time: '17:00' },
  endTime: { ...day, time: '18:30' },
  quantity: 2,
  bookedBy: 'booker',
  bookedFor: 'guest',
  priceDetails: [{ priceInclVat: 1200 }, { priceInclVat: 300 }],
} as Booking;

test('what is counted when a booking changes hands', () => {
  const records: unknown[] = [];
  // The payment names its person within the record, the others in the third argument; the last
  // entry takes whichever is there.
  jest.spyOn(StatsService, 'addRecord').mockImplementation(async (kpi, { value, tags, user } = {}, target) => {
    records.push([kpi, value, tags?.objectId, tags?.targetId, user?.userId ?? target?.userId]);
  });
  jest.spyOn(StatsService, 'removeRecord').mockImplementation((...record) => records.push(['removed', ...record]));
  const take = () => records.splice(0);

  // The resource closes half an hour before the booking ends.
  __updateStatsFromValidPayment(booking);
  // From 17:00 to closing at 18:00 are 3600 seconds, for 2 units 7200. The price is 1200 + 300
  // cents, so 15.
  expect(take()).toEqual([
    ['resource.meanBookTime', 7200, 'room', 'booking', 'guest'],
    ['resource.bookPrice', 15, 'room', 'booking', 'guest'],
    ['resource.bookQty', 2, 'room', 'booking', 'guest'],
  ]);
  __updateSendManagerActionStats(booking);
  expect(take()).toEqual([
    ['resource.bookQty', 2, 'room', 'booking', 'booker'],
    ['resource.meanBookTime', 7200, 'room', 'booking', 'booker'],
  ]);
  // Open until 20:00, this one takes the whole 5400 seconds, for 2 units 10,800.
  const other = { ...room, _id: 'other', openHours: [{ start: 480, end: 1200 }] };
  __updateReservationRejectionSuggestionStats(booking, other);
  __updateReservationRejectionSuggestionStats(booking);
  // Without a suggestion the quantity still counts, but no time.
  expect(take()).toEqual([
    ['resource.bookQty', 2, 'other', 'booking', 'booker'],
    ['resource.meanBookTime', 10_800, 'other', 'booking', 'booker'],
    ['resource.bookQty', 2, undefined, 'booking', 'booker'],
  ]);
  __updateCancelReservationStats(booking);
  expect(take()).toEqual([
    ['removed', 'resource', 'booking'],
    ['resource.canceled', undefined, 'room', 'room', 'booker'],
  ]);
});
