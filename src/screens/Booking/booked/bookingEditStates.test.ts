/*
 * Checks what a booking form is filled with, first from a search and then from a saved booking.
 * The search cases pass the current time in; the saved ones replace the server's answer about the
 * promo code, which is why they are asynchronous.
 */
import { Meteor } from '~/server/meteor';
import type { Booking } from '../bookingTypes';
import type { ResourceFilterCriteria } from '../resourceCriteria';
import type { Resource } from '../resourceTypes';
import { getReservationEditStates, getReservationFiltersStates } from './bookingEditStates';

afterEach(() => jest.restoreAllMocks());

/** A time of Monday, 1 June 2026. */
const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
const room: Resource = { _id: 'room', condoId: 'home', openHours: [{ start: 8 * 60, end: 18 * 60 }] };
/**
 * Lets a whole day be booked from its opening even after that has passed.
 */
const eager = { ...room, allowPassedWholeDayBook: true };

// It is 10:07.
test.each<[string, ResourceFilterCriteria | undefined, Resource, object]>([
  ['nothing', undefined, room, {}],
  ['a room now', { criteriaType: 'now', types: ['meeting'] }, room, { startDate: at(10, 15) }],
  ['a desk now', { criteriaType: 'now', types: ['workstation'] }, room, { startDate: at(10, 9) }],
  ['a range', { startDate: at(12, 5), endDate: at(13, 5) }, room, { startDate: at(12, 15), endDate: at(13, 15) }],
  ['a length', { startDate: at(12), duration: 90 }, room, { startDate: at(12), endDate: at(13, 30) }],
  ['a free end', { startDate: at(12), endDate: at(16), duration: -1 }, room, { startDate: at(12), endDate: at(16) }],
  ['people', { participants: 4 }, room, { participantNumber: 4 }],
  ['today whole', { startDate: at(10, 7), wholeDay: true }, room, { startDate: at(10, 15), endDate: at(18) }],
  ['today, begun or not', { startDate: at(10, 7), wholeDay: true }, eager, { startDate: at(8), endDate: at(18) }],
  [
    'a later day whole',
    { startDate: at(7 * 24 + 10), wholeDay: true },
    room,
    { startDate: at(7 * 24 + 8), endDate: at(7 * 24 + 18) },
  ],
])('a search for %s', (_, criteria, resource, state) => {
  // `toEqual` also shows that no further value is set. At 10:07, "now" means 10:09, which a room
  // rounds up to 10:15 and a desk keeps. A duration of -1 leaves the chosen end alone, whereas 90
  // sets it to 13:30.
  expect(getReservationFiltersStates(criteria, resource, at(10, 7))).toEqual(state);
});

const day = { day: 1, month: 6, year: 2026 };
const booking: Booking = {
  _id: 'booking',
  condoId: 'home',
  resourceId: 'room',
  status: 'pending',
  startTime: { ...day, time: '14:00' },
  endTime: { ...day, time: '24:00' },
  startUTC: 0,
  endUTC: 0,
  promoCode: 'SPRING',
};
const balances = { credits: 1, persoCredits: 0, tab: 0 };
/**
 * Marked as consumed, but the code in it is kept only if the booking is paid as well, which the
 * last two cases below tell apart.
 */
const spent = {
  hasBeenConsumed: true,
  promoCode: { code: 'SPRING', valid: true, promo: 10, isPercent: true, reduc: 2 },
};

test.each([
  ['still applies', {}, { valid: true, promo: 5, isPercent: false }, { code: 'SPRING', promo: 5 }],
  ['no longer applies', {}, { valid: false, promo: 0, isPercent: false }, null],
  ['was spent', { paid: true, reductions: spent }, { valid: false }, spent.promoCode],
  ['was only reserved', { reductions: spent }, { valid: false }, null],
])('a promo code that %s', async (_, change, check, promoCode) => {
  // In the paid case the server would refuse the code, so getting it back shows that the saved one
  // is used without regard to this answer.
  jest.spyOn(Meteor, 'call').mockResolvedValue(check);
  const state = await getReservationEditStates(balances, { ...booking, ...change });
  if (promoCode) expect(state).toMatchObject({ promoCode });
  else expect(state).toHaveProperty('promoCode', null);
});

test('a booking that ends at midnight is edited with the end of its day', async () => {
  jest.spyOn(Meteor, 'call').mockResolvedValue(null);
  const halfDay = { ...booking, isHalfDay: true };
  // Hour 24 is midnight at the start of 2 June, the date that "24:00" on 1 June has to become.
  const [start, end] = [at(14), at(24)];
  expect(await getReservationEditStates(balances, halfDay)).toMatchObject({
    startDate: start,
    endDate: end,
    halfDaySelected: { start, end },
    quantity: '1',
  });
  // Without a booking the form gets the balances and nothing else.
  expect(await getReservationEditStates(balances)).toEqual({ reductions: balances });
});
