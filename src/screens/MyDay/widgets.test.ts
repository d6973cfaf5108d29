import { getWidgets } from './widgets';

const list = (...options: [key: string, number?: number][]) =>
  getWidgets(options.map(([key, number]) => ({ key, number })))
    .map(({ id }) => id)
    .join(' ');

test('a building shows the bookings of what it has', () => {
  expect(list(['workstation', 3], ['meeting', 0], ['equipment', 2], ['auditorium', 1])).toBe(
    'attendance deskBooking redirection lockers parking equipment visitor event',
  );
  expect(list()).toBe('attendance redirection lockers parking visitor event');
});
