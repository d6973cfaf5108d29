/*
 * Checks at which minute the check-in opens and closes, and which titles a booking gets for its
 * status, payment, validator and check-in. Bookings are built relative to a fixed present, so a
 * case is told by the minutes to its start. The tables hold one case a row, and a last test covers
 * the lines that tell when a booking was cancelled or rejected.
 */
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import type { Booking } from '../bookingTypes';
import { getReservationStatus, isCheckinTime, returnCheckInStatus } from './bookingStatus';

const now = Date.parse('2026-06-01T08:00:00Z');
const minute = 60_000;
beforeEach(() => {
  // Date.now() stands still, so the limits can be tested to the minute.
  jest.useFakeTimers({ now });
  // getReservationStatus reads the logged-in user itself. Ann is the booker in these cases, so she
  // is the occupant who may have booked for somebody else.
  jest.spyOn(Meteor, 'user', 'get').mockReturnValue({ _id: 'ann', role: 'occupant' });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * It has no time of day, since the tested functions read startUTC and endUTC instead.
 */
const day = { day: 1, month: 6, year: 2026 };
/** A free booking of Ann's that starts so many minutes from now and lasts an hour. */
const startsIn = (minutes: number, change: Partial<Booking> = {}): Booking => ({
  _id: 'booking',
  condoId: 'home',
  resourceId: 'room',
  status: 'validated',
  startTime: day,
  endTime: day,
  startUTC: now + minutes * minute,
  endUTC: now + (minutes + 60) * minute,
  bookedBy: 'ann',
  bookedFor: 'ann',
  isFree: true,
  ...change,
});
const room = (fields: object) => ({ __resource: { _id: 'room', condoId: 'home', ...fields } });
const confirmed = { occupation: { confirmed: true } };

// The usual window is 15 minutes on both sides, limits included: 15 minutes before or after the
// start it is open, 16 before there is nothing to tell yet, 16 after it is too late. A resource's
// own times count when both are set, and 0 is a time too. With 30 before and nothing set for
// after, a start in 20 minutes falls back to 15 and is too early.
test.each<[string, Booking, boolean, string | undefined]>([
  ['long before', startsIn(16), false, undefined],
  ['from a quarter of an hour before', startsIn(15), true, 'pending_checkin'],
  ['until a quarter of an hour after', startsIn(-15), true, 'pending_checkin'],
  ['too late', startsIn(-16), false, 'not_checked_in'],
  ['checked in, long after', startsIn(-50, confirmed), false, 'checked_in'],
  [
    'the resource has its own times',
    startsIn(30, room({ checkinBeforeStartTime: 30, checkinAfterStartTime: 0 })),
    true,
    'pending_checkin',
  ],
  [
    'no time after the start',
    startsIn(-1, room({ checkinBeforeStartTime: 30, checkinAfterStartTime: 0 })),
    false,
    'not_checked_in',
  ],
  ['half of its own times counts for nothing', startsIn(20, room({ checkinBeforeStartTime: 30 })), false, undefined],
])('check-in: %s', (_, booking, isOpen, status) => {
  // Both are asked, since a confirmed check-in stays 'checked_in' while the window is closed.
  expect([isCheckinTime(booking), returnCheckInStatus(booking)]).toEqual([isOpen, status]);
});

const maya = { _id: 'maya', profile: { firstname: 'Maya', lastname: 'Lind' } };
/**
 * Ann is also the one who booked, so a validation by her reads as automatic.
 */
const ann = { _id: 'ann', profile: { firstname: 'Ann', lastname: 'Smith' } };
const paidOutside = room({ acceptOutsidePayment: true });
const unpaid = { isFree: false };
const pending = { status: 'pending' } as const;
const awaitsPayment = t('RESERVATION__PENDING_PAYMENT');

// After the booking come the validator, whether the resource has a check-in, and the titles in
// their order. The pending booking that began 60 minutes ago ends exactly now, which is enough to
// read as rejected.
test.each<[string, Booking, Parameters<typeof getReservationStatus>[1], boolean, string[]]>([
  ['validated by a manager', startsIn(60), maya, false, ['Validated by Maya Lind']],
  ['validated by itself', startsIn(60), ann, false, ['Automatically validated']],
  ['validated by nobody who is known', startsIn(60), 'gone', false, ['Automatically validated']],
  ['validated and unpaid', startsIn(60, unpaid), maya, false, [awaitsPayment]],
  ['paid', startsIn(60, { ...unpaid, paid: true }), maya, false, ['Validated by Maya Lind']],
  ['before the check-in', startsIn(20), maya, true, ['Validated by Maya Lind']],
  ['during the check-in', startsIn(10), maya, true, ['Pending check-in']],
  ['checked in', startsIn(-30, confirmed), maya, true, ['Checked in']],
  ['not checked in', startsIn(-16), maya, true, ['Not checked in']],
  ['cancelled by its person', startsIn(60, { status: 'cancelled', validatedBy: 'ann' }), ann, false, ['Canceled']],
  [
    'cancelled by a manager',
    startsIn(60, { status: 'cancelled', validatedBy: 'maya' }),
    maya,
    false,
    ['Canceled by Maya Lind'],
  ],
  [
    'cancelled since nobody came',
    startsIn(-20, { status: 'cancelled', occupation: { canceledAt: now } }),
    'maya',
    false,
    ['Canceled (check-in is not completed)'],
  ],
  ['rejected', startsIn(60, { status: 'rejected' }), maya, false, ['Rejected by Maya Lind']],
  ['rejected by nobody', startsIn(60, { status: 'rejected' }), undefined, false, ['Rejected']],
  ['pending', startsIn(60, pending), undefined, false, ['Pending validation']],
  ['pending until its end', startsIn(-60, pending), undefined, false, ['Rejected']],
  [
    'pending, to be paid outside',
    startsIn(60, { ...pending, ...unpaid, ...paidOutside }),
    undefined,
    false,
    ['Pending validation', awaitsPayment],
  ],
  ['pending for its payment', startsIn(60, { ...pending, ...unpaid }), undefined, false, [awaitsPayment]],
  [
    'pending on quotation',
    startsIn(60, { ...pending, ...unpaid, ...room({ onQuotation: true }) }),
    undefined,
    false,
    ['Pending validation', awaitsPayment],
  ],
  ['booked for a colleague', startsIn(60, { bookedFor: 'bob' }), maya, false, ['Canceled']],
])('%s', (_, booking, validator, hasCheckIn, titles) => {
  expect(getReservationStatus(booking, validator, hasCheckIn).map(({ statusTitle }) => statusTitle)).toEqual(titles);
});

test('says when it was cancelled or rejected', () => {
  const line = 'Booking canceled on 1 June at 10:00';
  // These bookings are free, so each gives a single pill. The line goes to the date of its own
  // status, and the other date stays empty.
  const getDates = (status: Booking['status']) =>
    getReservationStatus(startsIn(60, { status }), maya, false, '1 June', '10:00').map((pill) => [
      pill.cancellationDate,
      pill.rejectedDate,
    ]);
  expect([getDates('cancelled'), getDates('rejected')]).toEqual([[[line, '']], [['', line]]]);
});
