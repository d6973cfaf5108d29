import type { Booking } from '~/screens/Booking';
import type { LoadedBooking } from './bookingDetailsService';
import {
  getDateLines,
  getPersonText,
  getResourceName,
  getServiceSections,
  getServicesText,
} from './bookingDetailsTexts';

const toBooking = (change: Partial<Booking>) => change as Booking;

test.each([
  [0, undefined, 'Bench'],
  [2, undefined, 'Bench - 3'],
  [0, ['Left', 'Right'], 'Bench - Left'],
  [1, ['Left', 'Right'], 'Bench - Right'],
])('unit %s of %j is called %s', (number, labels, name) => {
  const __resource = { _id: 'bench', condoId: 'home', name: 'Bench', labels };
  expect(getResourceName(toBooking({ number, __resource }))).toBe(name);
});

test('the dates say how long a booking lasts, and how long it repeats', () => {
  const day = { day: 1, month: 6, year: 2026 };
  const recurrence = { isRecurring: true, recurringFrequency: 'weekly', recurringEnd: { ...day, month: 7 } };
  const week = { startTime: { ...day, time: '09:00' }, endTime: { ...day, time: '10:00' }, ...recurrence };
  expect(getDateLines(toBooking(week))).toEqual([
    expect.stringContaining('9:00 AM-10:00 AM'),
    '(recurring weekly until Wednesday, July 1, 2026)',
  ]);
  const days = { startTime: week.startTime, endTime: { ...day, day: 3, time: '24:00' } };
  expect(getDateLines(toBooking(days))).toHaveLength(2);
});

test('services stand by category in their order, those that were given up too', () => {
  const extraServices = {
    tea: { name: 'Tea', category: 'catering', quantity: 8, priceInclVat: 2800, unitPriceInclVat: 350 },
    chart: { name: 'Chart', category: 'equipment', quantity: 0 },
    cake: { name: 'Cake', category: 'catering', quantity: 1 },
  };
  const sections = getServiceSections(toBooking({ extraServices }));
  expect(sections.map(({ title, data }) => [title, ...data.map(({ name, amount }) => `${name} ${amount}`)])).toEqual([
    ['Catering', 'Tea 8', 'Cake 1'],
    ['Equipment', 'Chart 0'],
  ]);
  expect(sections[0]?.data[0]?.priceInclVat).toBe(350);
  expect(getServicesText(sections)).toBe('2 services (9 items)');
});

test('a booking is named after whom it is for, with what opens the doors to them', () => {
  const ann = { _id: 'ann', profile: { firstname: 'Ann', lastname: 'Lee' } };
  const loaded = {
    reservation: toBooking({ bookedBy: 'chief', bookedFor: 'ann' }),
    users: { ann },
    identifiers: { ann: 'V-1' },
  } as unknown as LoadedBooking;
  expect(getPersonText(loaded, 'ann')).toBe('Booked by: Ann Lee (you) / Identifier: V-1');
  expect(getPersonText({ ...loaded, users: {} }, 'ann')).toBeUndefined();
});
