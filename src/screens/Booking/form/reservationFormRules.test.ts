/*
 * Runs the rules of the booking form on fixed dates, so that no result hangs on the real clock. It
 * follows a form from its first values through half days, the earliest start and the checks before
 * sending, to the units on offer and the messages for a refusal. Most cases pass `now` themselves
 * and share one room, open from 8 to 18 on a Monday; the tables vary one circumstance at a time.
 */
import { Alerts } from '~/components/alerts';
import { MeteorError } from '~/server/meteor/connection/Calls';
import { SendingDoubt } from '~/server/sendOnce';
import { t } from '~/translations';
import type { Booking, BookingFormData } from '../bookingTypes';
import type { ReservationPriceData } from '../prices/priceTypes';
import type { OpenHoursEntry, Resource } from '../resourceTypes';
import {
  bookFor,
  errorHandler,
  generateInitialForm,
  getHalfDayOptions,
  getHalfDayOptionsForDay,
  getMinimumStartDate,
  getResourceQuantityOptions,
  getSelectedHalfDayOption,
  minBookDuration,
  validateForm,
} from './reservationFormRules';

/** A time of Monday, 1 June 2026, or of the days after it. */
const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
/**
 * Takes hours and stores minutes counted from the start of the week, so `entry(8, 18)` is Monday
 * from 480 to 1080.
 */
const entry = (start: number, end: number, marks?: Partial<OpenHoursEntry>) => ({
  start: start * 60,
  end: end * 60,
  ...marks,
});
const room: Resource = { _id: 'room', condoId: 'home', openHours: [entry(8, 18)] };
/**
 * The afternoon ends at 24:00 on purpose: that end falls on the next date, and the rules have to
 * bring it back into Monday.
 */
const halfDays = [entry(8, 12, { isHalfDay: true }), entry(14, 24, { isHalfDay: true })];

// Two slots of an hour outweigh the 30 minutes of `durationMin`. Without a scale the 2 is ignored
// and 30 stands, and without a resource the floor of 15 is left.
test.each([
  [{ durationMin: 30, timeSlotDuration: 2, timeSlotScale: 'hours' } as const, 120],
  [{ durationMin: 30, timeSlotDuration: 2 }, 30],
  [{ edlDuration: 90 }, 90],
  [undefined, 15],
])('a booking of %p has %p minutes at least', (resource, minutes) => {
  expect(minBookDuration(resource)).toBe(minutes);
});

test('a participant for whom the room is booked in the end counts once', () => {
  expect(bookFor({ participants: ['ada', 'jo'] }, 'jo')).toEqual({ bookedFor: 'jo', participants: ['ada'] });
});

const mayChoose = { canEditDates: true, canSelectAllDay: true };
/**
 * Together with `mayChoose`, a workstation that allows whole days opens for the whole day without
 * being asked to.
 */
const desk = { ...room, type: 'workstation', allowWholeDayBook: true };
const day = { day: 1, month: 6, year: 2026 };
/**
 * The code sits only in `reductions`, and `recurringEnd` has no time, so the form has to find the
 * first and fill in the second from `endTime`. `isAllDay: false` must win over the default of a
 * desk.
 */
const booked = {
  startTime: { ...day, time: '09:00' },
  endTime: { ...day, time: '11:00' },
  isAllDay: false,
  isDisclosed: false,
  recurringEnd: { day: 1, month: 7, year: 2026 },
  reductions: { promoCode: { code: 'TEN', valid: true, promo: 10, isPercent: true, reduc: 1 } },
} as Booking;

// A new form starts at the next quarter and lasts 15 minutes here: 10:07 gives 10:15 to 10:30. A
// given `duration` keeps the desk from opening for the whole day, but the end stays at 10:30.
test.each([
  ['soon', { now: at(10, 7), resource: room }, '10:15', '10:30', {}],
  ['late in the evening', { now: at(23, 40) }, '23:45', '24:00', {}],
  ['at the chosen time', { startDate: at(12), endDate: at(14), resource: room }, '12:00', '14:00', {}],
  [
    'a desk for the day',
    { now: at(10, 7), resource: desk, permissions: mayChoose },
    '08:00',
    '18:00',
    { isAllDay: true },
  ],
  [
    'a desk for a while',
    { now: at(10, 7), resource: desk, permissions: mayChoose, duration: 60 },
    '10:15',
    '10:30',
    { isAllDay: false },
  ],
  [
    'an afternoon',
    { startDate: at(9), resource: { ...room, openHours: halfDays }, halfDaySlot: 'afternoon' },
    '14:00',
    '24:00',
    { isHalfDay: true },
  ],
  [
    'a booking that is changed',
    { reservation: booked, resource: desk, permissions: mayChoose },
    '09:00',
    '11:00',
    { isDisclosed: false, promoCode: 'TEN', recurringEnd: { day: 1, month: 7, year: 2026, time: '11:00' } },
  ],
] as const)('the form opens for %s', (_, origin, start, end, values) => {
  const form = generateInitialForm(origin);
  expect([form.startTime.time, form.endTime.time]).toEqual([start, end]);
  expect(form).toMatchObject(values);
});

test('the half days of a date, and which of them can be chosen', () => {
  // Hour 60 rolls over to Wednesday noon, which shows that the options are laid out from the start
  // of the week and not from `now`.
  const options = getHalfDayOptions(halfDays, at(60));
  const ask = (now: Date, allowPassed: boolean) => getHalfDayOptionsForDay(options, at(10), allowPassed, now);
  // At 9:00 the morning has begun and is closed. The afternoon's end of 24:00 has become 23:59,
  // which keeps it on the same date.
  expect(ask(at(9), false)).toEqual([
    expect.objectContaining({ start: at(8), end: at(12), label: t('MORNING'), isDisabled: true }),
    expect.objectContaining({ start: at(14), end: at(23, 59), label: t('AFTERNOON'), isDisabled: false }),
  ]);
  // With `allowPassed` the end decides instead: the morning is open at 9:00 and closed at 13:00.
  expect([ask(at(9), true)[0]?.isDisabled, ask(at(13), true)[0]?.isDisabled]).toEqual([false, true]);
  // Hour 30 is Tuesday, for which no half day was set up.
  expect(getHalfDayOptionsForDay(options, at(30), false, at(9))).toEqual([]);

  const form = { startTime: { ...day, time: '14:00' }, endTime: { ...day, time: '24:00' } };
  // The form writes 24:00 where the option ends at 23:59, and both must count as the same end.
  expect(getSelectedHalfDayOption(form, ask(at(9), false))?.label).toBe(t('AFTERNOON'));
  expect(getSelectedHalfDayOption({ ...form, startTime: day }, options)).toBeUndefined();
});

// It is 10:07 in all of these. A start to come gives the first slot of today, 8:00, while missing
// dates or a start that has passed give the next quarter.
test.each([
  ['without dates', {}, at(10, 15)],
  ['for a start that has passed', { startDate: at(9), endDate: at(11) }, at(10, 15)],
  ['for a start to come', { startDate: at(11), endDate: at(12) }, at(8)],
  [
    'in a half day that can still be booked',
    { startDate: at(9), endDate: at(11), resource: { ...room, allowPassedHalfDayBook: true } },
    at(8),
  ],
])('the earliest start %s', (_, question, start) => {
  const now = at(10, 7);
  // The morning is under way at 10:07, but only the case whose resource sets
  // `allowPassedHalfDayBook` may go back to its start.
  const halfDayOptions = getHalfDayOptionsForDay(getHalfDayOptions(halfDays, now), now, true, now);
  expect(getMinimumStartDate({ resource: room, halfDayOptions, allDay: false, now, ...question })).toEqual(start);
});

/**
 * An empty summary is enough, as the form only asks whether there is one.
 */
const priced = (total: number) => ({ total, summary: {} }) as ReservationPriceData;
const guests = (...externalParticipants: BookingFormData['externalParticipants']) => ({ externalParticipants });

test.each([
  ['complete', {}, {}, true],
  ['without a price', {}, { priceDatas: { ...priced(0), summary: undefined } }, false],
  ['to be paid without a card', {}, { priceDatas: priced(100) }, false],
  ['to be paid by card', {}, { priceDatas: priced(100), canUseCard: true }, true],
  ['to be paid outside', {}, { priceDatas: priced(100), resource: { acceptOutsidePayment: true } }, true],
  ['short of badges', {}, { hasEnoughBadges: false }, false],
  ['a move without its direction', {}, { resource: { type: 'edl' } }, false],
  ['a series without its frequency', { isRecurring: true }, {}, false],
  ['with a guest of whom the name is known', guests({ lastname: 'Marsh' }), {}, true],
  ['with a guest to write to', guests({ lastname: 'Marsh', firstname: 'Ida', email: 'ida@marsh.test' }), {}, true],
  ['with half a guest', guests({ lastname: 'Marsh', email: 'ida@marsh.test' }), {}, false],
  ['with nobody as a guest', guests({}), {}, false],
])('whether a form can be sent that is %s', (_, change, question, expected) => {
  const form = { ...generateInitialForm({ now: at(10) }), ...change };
  // A free booking that passes as it stands, so each row shows the effect of what it changes.
  const base = { resource: {}, priceDatas: priced(0), canUseCard: false, hasEnoughBadges: true };
  expect(validateForm({ form, ...base, ...question })).toBe(expected);
});

test('only the units that are free can be booked', () => {
  // These numbers are hours and minutes written together: 1000 to 1200 is 10:00 to 12:00.
  const stretch = { start: 1000, end: 1200, reservationId: 'other' };
  const taken = [{ resourceId: 'room', date: 20260601, slotsTaken: [stretch, stretch] }];
  const count = (start: string, end: string, booking?: Booking) => {
    const times = { startTime: { ...day, time: start }, endTime: { ...day, time: end } };
    return getResourceQuantityOptions(taken, { ...room, quantity: 5 }, times, booking)
      .map(({ name }) => name)
      .join('');
  };
  // Two taken units leave three of five from 11:00. From 12:00 all five are free, because a
  // booking that ends then doesn't overlap.
  expect([count('11:00', '13:00'), count('12:00', '13:00')]).toEqual(['123', '12345']);
  expect(count('11:00', '13:00', booked)).toBe('12345');
});

const refusal = (error: string | number, more = {}) => new MeteorError({ error, ...more });
/**
 * The details of this refusal arrive as JSON text, not as an object.
 */
const early = (details: string) => refusal('RESA__EARLY_BOOK_ERROR', { details });

// The last four rows differ in whether the booking may have reached the server: where it can't
// have, an ordinary error is shown instead of the warning that it may be booked.
test.each([
  ['a taken slot', refusal(412), t('RESA_ERROR_CONTENT')],
  ['a key', refusal('RESERVATION__PAST_DATE'), t('RESERVATION__PAST_DATE')],
  ['a sentence', refusal('closed', { reason: 'The lift is out of order' }), 'The lift is out of order'],
  ['a limit', early('{"value":2,"scale":"months"}'), t('RESA__EARLY_BOOK_ERROR', { VALUE: 2, SCALE: 'month(s)' })],
  ['a length', refusal('RESA__MAX_DURATION_REACHED'), t('RESA_MAXIMUM_DURATION_REACHED', { durationMax: 60 })],
  ['no reason', undefined, t('UNKNOWN_ERROR')],
  ['a lost connection', new Error('Disconnected'), t('RESERVATION__MAYBE_BOOKED')],
  ['no connection', Object.assign(new Error('Disconnected'), { isSent: false }), t('UNKNOWN_ERROR')],
  ['a doubt', new SendingDoubt('MAYBE_SENT'), t('RESERVATION__MAYBE_BOOKED')],
  ['an earlier choice that was booked', new SendingDoubt('SENT_BEFORE'), t('SENT_BEFORE')],
])('a refusal is told: %s', (_, failure, text) => {
  // Replaced so that no alert opens and its text can be read.
  const alert = jest.spyOn(Alerts, 'alert').mockImplementation();
  errorHandler(failure, { durationMax: 60 });
  expect(alert).toHaveBeenCalledWith(expect.any(String), text);
  alert.mockRestore();
});
