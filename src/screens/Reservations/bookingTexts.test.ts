import type { Booking } from '~/screens/Booking';
import {
  canCheckIn,
  getBookedByText,
  getBookedForText,
  getCardPrice,
  getDetailText,
  getPaymentPictures,
  getTags,
  getTimeLines,
  getTimeSpan,
} from './bookingTexts';

const room = { _id: 'room', condoId: 'home', name: 'Barge', type: 'meeting' };
const start = { day: 5, month: 1, year: 2026, time: '10:00' };
const booking = (change: Partial<Booking> = {}): Booking => ({
  _id: 'booking',
  condoId: 'home',
  resourceId: 'room',
  status: 'validated',
  startTime: start,
  endTime: { ...start, time: '18:00' },
  startUTC: Date.now(),
  endUTC: Date.now() + 3_600_000,
  bookedBy: 'ann',
  bookedFor: 'ann',
  currency: 'GBP',
  __resource: room,
  ...change,
});

test.each<[Partial<Booking>, string]>([
  [{ quantity: 1, participantsCount: 0 }, 'Barge'],
  [{ quantity: 3 }, 'Barge x 3'],
  [{ participantsCount: 4 }, 'Barge | 4 people'],
  [{ participantsCount: 4, __resource: { ...room, type: 'workstation' } }, 'Barge'],
])('%j is called %s', (change, text) => {
  expect(getDetailText(booking(change))).toBe(text);
});

const names = {
  users: {
    ann: { _id: 'ann', profile: { firstname: 'Ann', lastname: 'Lee' }, companyByCondo: { home: 'mill' } },
    bob: { _id: 'bob', profile: { firstname: 'Bob', lastname: 'Ray' } },
  },
  companyNames: { mill: { name: 'The Mill' }, dock: { name: 'The Dock' } },
};
const ann = { _id: 'ann', role: 'occupant' } as const;
const bob = { _id: 'bob', role: 'occupant' } as const;
const chief = { _id: 'chief', role: 'manager' } as const;

test.each([
  ['the user', {}, ann, 'The Mill | Booked by you'],
  ['somebody else', {}, bob, 'The Mill | Booked by Ann Lee'],
  ['the user for somebody', { bookedFor: 'bob' }, ann, 'The Mill | Booked by Bob Ray'],
  ['somebody for the user', { bookedFor: 'bob' }, bob, 'The Mill | Booked by Bob Ray (You)'],
  ['who has gone', { bookedBy: 'gone', bookedFor: 'gone' }, ann, 'Booked by Deactivated account'],
])('an own card names %s', (_, change, reader, text) => {
  expect(getBookedByText(booking(change), names, reader)).toBe(text);
});

test.each<[string, Partial<Booking>, string]>([
  ['with their company', {}, 'Booked by Ann Lee | The Mill'],
  ['with the first company of the booking', { company: ['dock', 'mill'] }, 'Booked by Ann Lee | The Dock'],
  ['the reader', { bookedFor: 'chief' }, 'Booked by you'],
  ['a partner system', { bookedFor: 'api_manager_user' }, 'Booked by Manager'],
])("a manager's card names whom it is for: %s", (_, change, text) => {
  expect(getBookedForText(booking(change), names, chief)).toBe(text);
});

test('a booking until the same day of another month says both days', () => {
  const long = booking({ endTime: { ...start, month: 2, time: '24:00' } });
  expect(getTimeLines(long).map(({ text }) => text)).toEqual(['From 01/05/2026 10:00 AM', 'To 02/05/2026 12:00 AM']);
  expect(getTimeSpan(long)).toEqual({ icon: 'continue', text: '01/05/2026 10:00 AM - 02/05/2026 12:00 AM' });
  expect(getTimeSpan(booking()).text).toBe('10:00 AM - 6:00 PM');
});

const priced = { priceDetails: [{ priceInclVat: 2000 }], extraServices: { tea: { quantity: 2, priceInclVat: 500 } } };
const byCredits = { credits: 12.5, creditsInEuro: 25 };
test.each<[string, Partial<Booking>, string | undefined]>([
  ['waits to be paid', priced, undefined],
  ['was rejected unpaid', { ...priced, status: 'rejected' }, '£25.00'],
  ['was paid', { ...priced, paid: true }, '£25.00'],
  ['was paid for a part of a day', { priceDetails: [{ priceInclVat: 0.56 * 450 }], paid: true }, '£2.52'],
  ['is paid outside', { ...priced, __resource: { ...room, acceptOutsidePayment: true } }, '£25.00'],
  ['is free, but for services', { ...priced, isFree: true }, '£20.00'],
  ['is free', { isFree: true }, '-'],
  ['cost nothing', { paid: true, isFree: false }, '£0.00'],
  ['was paid by credits', { ...priced, paid: true, reductions: byCredits }, '12.5 Credits'],
  ['had a code', { ...priced, paid: true, reductions: { promoCode: { reduc: 0.29 } as never } }, '£24.71'],
  ['has no price yet', { paid: true, __resource: { ...room, onQuotation: true } }, 'On quotation'],
])('the price of a booking that %s', (_, change, text) => {
  expect(getCardPrice(booking(change), ann)?.text).toBe(text);
});

test('managers see no price on what they have booked, and nobody the means of what is paid elsewhere', () => {
  const reductions = { leftToPay: 5, creditsInEuro: 10, tab: 10 };
  const paid = booking({ ...priced, paid: true, reductions, payWithCredits: true, payWithCompanyTab: true });
  expect(getCardPrice({ ...paid, bookedBy: 'chief' }, chief)).toBeUndefined();
  expect(getPaymentPictures(paid)).toEqual(['visa', 'companyCredits', 'companyTab']);
  expect(getPaymentPictures({ ...paid, __resource: { ...room, acceptOutsidePayment: true } })).toEqual([]);
});

test.each([
  ['', ['a', 'b', 'c', '+2 more']],
  ['Hello', ['a', 'b', '+3 more', 'Message']],
])('five services beside the message "%s" make these tags', (message, tags) => {
  const extraServices = Object.fromEntries([...'abcde'].map((name) => [name, { name, quantity: 1 }]));
  expect(getTags(booking({ extraServices, message }))).toEqual(tags);
});

test('who takes part checks in once, but not who only made the booking', () => {
  const open = booking({ bookedFor: 'bob', participants: ['cy'], __resource: { ...room, allowQrCodeCheckIn: true } });
  expect(['ann', 'bob', 'cy', undefined].map((userId) => canCheckIn(open, userId))).toEqual([false, true, true, false]);
  expect(canCheckIn({ ...open, occupation: { confirmed: true } }, 'bob')).toBe(false);
  expect(canCheckIn({ ...open, status: 'pending' }, 'bob')).toBe(false);
});
