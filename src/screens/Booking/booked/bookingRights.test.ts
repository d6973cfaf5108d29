/*
 * Checks who may change, cancel, validate or rate a booking, when a payment is still awaited, and
 * what a booking costs. The clock stands still at 10:30 in the building, one minute before the
 * sample booking ends, while the phone is set to New York. Rights and the building come from a
 * replaced `rawCollection`, and each test changes only the fields of the booking that its rule
 * looks at.
 */
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import type { Booking } from '../bookingTypes';
import {
  calculateTotalPrice,
  candEditReservation,
  canRateReservation,
  canUserValidateReservation,
  isReservationCancelable,
  isReservationPending,
} from './bookingRights';

const home = { _id: 'home', name: '', info: { timezone: 'Europe/Paris' } };
/**
 * Read by the mock at the time of each call, so a test can grant a right halfway through by
 * assigning a new object.
 */
let rights: object = {};

beforeEach(() => {
  // Half past ten in the building, and earlier on the phone.
  setDeviceZone('America/New_York');
  // 08:30 UTC is 10:30 in Paris and 04:30 in New York; a rule that read the phone's clock would
  // take the booking for one still to come.
  jest.useFakeTimers({ now: new Date('2026-06-01T08:30:00Z') });
  rights = {};
  jest
    .spyOn(Meteor, 'rawCollection')
    .mockImplementation((name) => ({ home: name === 'sessionRoles' ? rights : home }) as never);
  jest.spyOn(Meteor, 'userId', 'get').mockReturnValue('manager');
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const day = { day: 1, month: 6, year: 2026 };
const resource = { _id: 'room', condoId: 'home' };
/**
 * The times are held twice, as the building's clock reads them and as instants. A change to one
 * does not move the other, so a case has to set the one its rule goes by.
 */
const booking = (change: Partial<Booking> = {}): Booking => ({
  _id: 'booking',
  condoId: 'home',
  resourceId: 'room',
  status: 'validated',
  startTime: { ...day, time: '10:00' },
  endTime: { ...day, time: '10:31' },
  startUTC: Date.parse('2026-06-01T08:00:00Z'),
  endUTC: Date.parse('2026-06-01T08:31:00Z'),
  bookedBy: 'booker',
  bookedFor: 'guest',
  __resource: resource,
  ...change,
});
const manager = { _id: 'manager', role: 'manager' } as const;
const occupant = (_id: string) => ({ _id, role: 'occupant' }) as const;

test.each([
  ['its booker', occupant('booker'), {}, true],
  ['whom it was booked for', occupant('guest'), {}, true],
  ['whom it was booked for, before it is paid', occupant('guest'), { status: 'pending' }, false],
  ['its booker, before it is paid', occupant('booker'), { status: 'pending' }, true],
  ['a manager', manager, {}, true],
  ['anybody else', occupant('other'), {}, false],
  ['a manager, once it is over', manager, { endTime: { ...day, time: '10:30' } }, false],
  ['a manager, once it is cancelled', manager, { status: 'cancelled' }, false],
  ['a manager, if the server forbids it', manager, { disableEdit: true }, false],
] as const)('%s may change a booking', (_, user, change, expected) => {
  // In the case that is over, only `endTime` moves to 10:30, while `endUTC` still lies a minute
  // ahead. The refusal therefore comes from the building's clock, and an end equal to now already
  // counts as over.
  expect(candEditReservation(booking(change), user)).toBe(expected);
});

test('cancelling needs a right of managers, and refund rules for what an occupant has paid', () => {
  // No right is granted yet, so being a manager is not enough.
  expect(isReservationCancelable(booking(), manager)).toBe(false);
  rights = { 'home.reservation.canCancel': true };
  expect(isReservationCancelable(booking({ paid: true }), manager)).toBe(true);

  const rule = { operation: 'before', limit: 1, unit: 'days', refundValue: 50, refundType: 'percent' };
  const asBooker = (paid: boolean, values: (typeof rule)[]) =>
    isReservationCancelable(booking({ paid }), occupant('booker'), { values });
  // An unpaid booking needs no refund rule; a paid one can be cancelled by its booker only if
  // there is at least one.
  expect([asBooker(false, []), asBooker(true, []), asBooker(true, [rule])]).toEqual([true, false, true]);
});

test.each([
  ['named by the resource', ['manager'], [], [], true],
  ['not named by the resource', ['other'], ['manager'], ['manager'], false],
  ['named for the bookings', [], ['manager'], [], true],
  ['named for the building, while another is for its bookings', [], ['other'], ['manager'], false],
  ['named for the building', [], [], ['manager'], true],
])('whether a manager validates who is %s', (_, validators, userId, userIds, expected) => {
  // The lists are asked in order, and the first that names somebody decides: the resource's
  // validators, then the contact for reservations, then the default contact. A manager named only
  // in a later list is passed over.
  const asked = booking({ status: 'pending', __resource: { ...resource, needsValidation: true, validators } });
  const contacts = { reservationsContact: { userId }, defaultContact: { userIds } };
  expect(canUserValidateReservation(asked, manager, contacts)).toBe(expected);
  expect(canUserValidateReservation(asked, { ...manager, role: 'occupant' }, contacts)).toBe(false);
  // One millisecond past its end, the booking can no longer be validated, even by the manager
  // named for it.
  expect(canUserValidateReservation({ ...asked, endUTC: Date.now() - 1 }, manager, contacts)).toBe(false);
});

test('a booking is rated once it is over', () => {
  expect([canRateReservation(booking()), canRateReservation(booking({ endUTC: Date.now() - 1 }))]).toEqual([
    false,
    true,
  ]);
});

/**
 * Payment outside turns the two plain cases round: it is awaited once the booking is validated,
 * and not while it is pending.
 */
const outside = { ...resource, acceptOutsidePayment: true };
test.each([
  ['pending', { status: 'pending' }, true],
  ['validated', {}, false],
  ['validated, and paid outside', { __resource: outside }, true],
  ['pending, and paid outside', { status: 'pending', __resource: outside }, false],
  ['with services', { extraServices: { coffee: { quantity: 1 } } }, true],
  ['paid', { status: 'pending', paid: true }, false],
] as const)('a payment is awaited for a booking that is %s', (_, change, expected) => {
  expect(isReservationPending(booking(change))).toBe(expected);
});

test('a price is that of the resource and of the services', () => {
  const extraServices = { coffee: { quantity: 2, priceInclVat: 330.4 }, water: { quantity: 1 } };
  // The sum is 1200 + 330.4 = 1530.4, given without its fraction. A service's price already covers
  // its quantity, so the two coffees are not multiplied, and the water without a price adds
  // nothing.
  expect(calculateTotalPrice({ priceDetails: [{ priceInclVat: 1200 }], extraServices })).toBe(1530);
  expect(calculateTotalPrice({})).toBe(0);
});
