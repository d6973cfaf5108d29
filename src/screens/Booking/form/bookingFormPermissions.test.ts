import { createDateObject } from '~/core/dates';
import type { Booking } from '../bookingTypes';
import type { Resource } from '../resourceTypes';
import { getBookingFormPermissions } from './bookingFormPermissions';
import { DEFAULT_RESOURCE_EXTRA_SERVICES } from './reservationFormRules';

/** A time of Monday, 1 June 2026, or of the days after it. */
const at = (hour: number) => new Date(2026, 5, 1, hour);
const room: Resource = { _id: 'room', condoId: 'home', openHours: [{ start: 8 * 60, end: 18 * 60 }] };
const rights = { companyCredits: true, companyTab: true, persoCredits: true, reserveOther: true, invite: true };
const ask = (resource: Partial<Resource> = {}, booking?: Partial<Booking>, now = at(7), start = at(10)) =>
  getBookingFormPermissions({
    rights,
    resource: { ...room, ...resource },
    extraServices: {
      ...DEFAULT_RESOURCE_EXTRA_SERVICES,
      extraServices: { catering: [{ _id: 'tea', name: 'Tea', category: 'catering', priceInclVat: 100 }] },
    },
    booking: booking as Booking | undefined,
    companyCreditSettings: { creditValue: 1, euroValue: 1 },
    form: { startTime: createDateObject(start) },
    now,
  });

const outside = { acceptOutsidePayment: true };
test.each<[string, Partial<Resource>, Partial<Booking> | undefined, boolean, boolean, boolean]>([
  ['a new booking', {}, undefined, true, true, true],
  ['an unpaid one', {}, {}, true, true, true],
  ['a paid one', {}, { paid: true }, false, false, false],
  ['a paid one with services', {}, { paid: true, extraServices: { tea: { quantity: 1 } } }, false, true, false],
  ['one that costs nothing and waits', {}, { paid: true, isFree: true, status: 'pending' }, true, false, false],
  ['one that is paid on site', outside, {}, false, false, false],
])('%s: its dates and its services', (_, resource, booking, canEditDates, displayExtraServices, addPayServices) => {
  expect(ask(resource, booking)).toMatchObject({ canEditDates, displayExtraServices, addPayServices });
});

test.each([
  ['before it opens', {}, 7, 10, true],
  ['once it has opened', {}, 9, 10, false],
  ['for another day', {}, 9, 34, true],
  ['where days that have begun can be booked', { allowPassedWholeDayBook: true }, 9, 10, true],
])('a whole day can be chosen %s: %p at %p for %p', (_, resource, now, start, isPossible) => {
  expect(ask(resource, undefined, at(now), at(start)).canSelectAllDay).toBe(isPossible);
});

test('means need the right, the resource and something to spend', () => {
  const all = { acceptCredits: true, canBeAddedToCompanyTab: true };
  expect(ask(all)).toMatchObject({ canUseCredits: true, canUseTab: true, canUsePersoCredits: false });
  expect(ask()).toMatchObject({ canUseCredits: false, canUseTab: false, canUseCompanyCredits: true });
});
