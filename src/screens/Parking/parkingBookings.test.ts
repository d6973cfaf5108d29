import { color } from '~/theme';
import { findDecisiveBooking, getStatusColor, getStatusLabel, isVisible } from './parkingBookings';

test.each([
  ['pending, rejected', 'rejected', color.status.red],
  ['rejected, pending', 'pending', color.status.yellow],
  ['pending, approved, rejected', 'approved', color.status.green],
  ['cancelled, released', undefined, color.status.gray],
  ['pending, something new', 'pending', color.status.yellow],
])('a day with the bookings "%s" goes by the one that is %s', (statuses, decisive, dot) => {
  const booking = findDecisiveBooking(statuses.split(', ').map((status) => ({ status })));
  expect(booking?.status).toBe(decisive);
  expect(getStatusColor(booking?.status).dot).toBe(dot);
});

test('a status that the application does not know yet is called unknown', () => {
  expect(['approved', 'something new'].map(getStatusLabel)).toEqual(['Approved', 'Unknown']);
});

test('cancelled and released bookings are not listed', () => {
  const statuses = ['pending', 'approved', 'admin_cancelled', 'rejected', 'cancelled', 'released'];
  expect(statuses.filter((status) => isVisible({ status })).join()).toBe('pending,approved,admin_cancelled,rejected');
});
