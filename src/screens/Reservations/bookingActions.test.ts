import type { Booking } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import { findBookingActions } from './bookingActions';

const minute = 60_000;
const now = Date.parse('2026-06-01T08:00:00Z');
const home = { _id: 'home', name: '', info: { timezone: 'UTC' } };

beforeEach(() => {
  jest.useFakeTimers({ now });
  const rights = { home: { reservation: { canCancel: true } } };
  jest
    .spyOn(Meteor, 'rawCollection')
    .mockImplementation((name) => (name === 'sessionRoles' ? rights : { home }) as never);
  jest.spyOn(Meteor, 'userId', 'get').mockReturnValue('chief');
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const day = { day: 1, month: 6, year: 2026 };
type Resource = NonNullable<Booking['__resource']>;
const room = (rules: Partial<Resource> = {}): Resource => ({ _id: 'room', condoId: 'home', ...rules });
const booking = (change: Partial<Booking> = {}): Booking => ({
  _id: 'booking',
  condoId: 'home',
  resourceId: 'room',
  status: 'validated',
  startTime: { ...day, time: '08:00' },
  endTime: { ...day, time: '10:00' },
  startUTC: now,
  endUTC: now + 120 * minute,
  bookedBy: 'booker',
  bookedFor: 'guest',
  isFree: true,
  __resource: room(),
  ...change,
});
const unpaid = { isFree: false, paid: false };
const outside = room({ acceptOutsidePayment: true });
const asked = { status: 'pending', __resource: room({ needsValidation: true, validators: ['chief'] }) } as const;
const withCode = { __resource: room({ allowQrCodeCheckIn: true }) };
const manager = (_id: string) => ({ _id, role: 'manager' }) as const;
const occupant = (_id: string) => ({ _id, role: 'occupant' }) as const;

test.each([
  ['the booker pays', occupant('booker'), { ...unpaid, status: 'pending' }, ['finishPayment', 'choosesEdit']],
  ['a manager never pays', manager('booker'), { ...unpaid, status: 'pending' }, []],
  ['nobody pays what was cancelled', occupant('booker'), { ...unpaid, status: 'cancelled' }, ['choosesEdit']],
  ['a manager takes the money', manager('chief'), { ...unpaid, __resource: outside }, ['confirmPayment']],
  ['an occupant doesn’t', occupant('booker'), { ...unpaid, __resource: outside }, []],
  ['a validator decides', manager('chief'), asked, ['decide']],
  ['until it is over', manager('chief'), { ...asked, endUTC: now }, []],
  ['another manager doesn’t', manager('contact'), asked, []],
  ['whom it is for checks in', occupant('guest'), withCode, ['checkIn']],
  ['whoever takes part does too', occupant('friend'), { ...withCode, participants: ['friend'] }, ['checkIn']],
  ['its booker doesn’t', occupant('booker'), withCode, []],
  ['only once', occupant('guest'), { ...withCode, occupation: { confirmed: true } }, []],
  ['not too early', occupant('guest'), { ...withCode, startUTC: now + 16 * minute }, []],
] as const)('%s', (_, user, change, expected) => {
  const found = findBookingActions(booking(change as Partial<Booking>), user, {
    defaultContacts: { reservationsContact: { userId: ['contact'] } },
  });
  const { cancel, edit, addToCalendar, ...decisions } = found;
  expect(Object.entries(decisions).flatMap(([name, isOffered]) => (isOffered ? name : []))).toEqual(expected);
});
