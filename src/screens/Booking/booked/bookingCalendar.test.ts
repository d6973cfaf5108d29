/*
 * Checks that a booking reaches the phone's calendar at its real instant, even if the phone is in
 * another time zone than the building. The confirmation is answered at once and the calendar call
 * is replaced, so the event handed over can be compared whole.
 */
import { Alerts } from '~/components/alerts';
import { addToCalendar } from '~/core/calendar';
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import type { Booking } from '../bookingTypes';
import { addResaToCalendar } from './bookingCalendar';

// Only the saving is replaced; the place is still put together by the real module.
jest.mock('~/core/calendar', () => ({ ...jest.requireActual('~/core/calendar'), addToCalendar: jest.fn() }));

const day = { day: 1, month: 6, year: 2026 };
const booking: Booking = {
  _id: 'booking',
  condoId: 'lyon',
  resourceId: 'room',
  status: 'validated',
  startTime: { ...day, time: '22:00' },
  endTime: { ...day, time: '24:00' },
  startUTC: Date.parse('2026-06-01T20:00:00Z'),
  endUTC: Date.parse('2026-06-01T22:00:00Z'),
  message: 'Bring a torch',
  __resource: { _id: 'room', condoId: 'lyon', name: 'Cellar', description: 'Under the house' },
};

test.each([
  ['its end', booking, '2026-06-01T22:00:00Z'],
  ['an hour more when its end is not known as an instant', { ...booking, endUTC: 0 }, '2026-06-01T23:00:00Z'],
])('a booking in Lyon, saved in London, stands at its real time until %s', (_, saved, end) => {
  // Read as London time, 22:00 would be 21:00 UTC; in Paris it is 20:00 UTC, as expected below.
  setDeviceZone('Europe/London');
  const info = { timezone: 'Europe/Paris', address: '27 quai Rambaud', code: '69002', city: 'Lyon' };
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({ lyon: { _id: 'lyon', name: '', info } } as never);
  jest.spyOn(Alerts, 'confirm').mockImplementation((_title, _message, onOk) => onOk?.());
  addResaToCalendar(saved);
  const event = {
    title: 'Cellar',
    start: new Date(booking.startUTC),
    end: new Date(end),
    location: '27 quai Rambaud - 69002, Lyon',
    notes: 'Bring a torch\n\nUnder the house',
  };
  expect(addToCalendar).toHaveBeenLastCalledWith(event, 'RESA_CALENDAR_SUCCESS');
});
