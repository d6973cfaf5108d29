/*
 * Tests how bookings are listed, searched, confirmed and counted. Some tests go through a
 * signed-in device, others call the building's functions directly on the same store, which all of
 * them share. The bookings were there from the start, and are found by their titles or by ids
 * derived from names. Later tests change some of them, by checking in or by a new status.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { badgesOf } from '../building/badges.mts';
import { checkIn } from '../building/bookings/bookingCheckIn.mts';
import { type BookingSearch, searchBookings } from '../building/bookings/bookingSearch.mts';
import { type Booking, bookings } from '../building/bookings/bookings.mts';
import { resources } from '../building/bookings/resources.mts';
import { companies } from '../building/companies.mts';
import { idOf } from '../building/ids.mts';
import { letters } from '../building/letters.mts';
import { findByAddress, users } from '../building/people.mts';
import type { Login } from './feature.mts';
import feeds from './features/bookingFeeds.mts';
import { openForTests } from './testBuilding.mts';
import type { Device } from './testDevice.mts';

const local = await openForTests();
const { connect, signIn } = local;
/**
 * Fails at once when the sample building has no such person, so that callers need no check of
 * their own.
 */
const personOf = (name: string) => {
  const user = findByAddress(local.building, `${name}@brightlane.test`);
  assert.ok(user);
  return user;
};

const condoId = idOf('Brightlane House');
let lastId = 0;
/** The bookings of the first page, in its order. */
const list = async (device: Device, feed: 'myresa-feed' | 'resa-feed', filterCriteria: object) => {
  // A new id for each call, so that a list never mixes with one that the same device asked for
  // earlier.
  const id = lastId++;
  await device.subscribe(feed, { condoId, pageNumber: 0, filterCriteria, id });
  const [index = {}] = device.held(`${feed}@${id}`);
  // The feed holds only an index, so each entry is looked up in the store. The document's own id
  // is among the values too: wrapped as an object it has no itemId, finds no booking, and the
  // empty array drops it.
  return Object.values(index).flatMap((entry) => {
    const { itemId } = Object(entry) as { itemId?: string };
    return local.building.get(bookings, itemId) ?? [];
  });
};

test('people get what is theirs or where they take part, managers what the building has', async () => {
  const [occupant, manager] = [await signIn('occupant'), await signIn('manager')];
  const { _id } = personOf('occupant');
  const own = await list(occupant, 'myresa-feed', { myBooking: true, dateFilter: 'future' });
  assert.ok(own.length > 5);
  assert.ok(own.every((one) => [one.bookedBy, one.bookedFor, ...one.participants].includes(_id)));
  // Being invited is enough, so at least one booking in the list must have been made by somebody
  // else.
  assert.ok(own.some(({ bookedBy, participants }) => bookedBy !== _id && participants.includes(_id)));
  const starts = own.map(({ startUTC }) => startUTC);
  // Bookings to come are listed with the earliest first.
  assert.deepEqual(
    starts,
    starts.toSorted((one, other) => one - other),
  );
  const past = await list(occupant, 'myresa-feed', { myBooking: true, dateFilter: 'past' });
  assert.ok(past.length > 0 && past.every(({ endUTC }) => endUTC < Date.now()));

  // The publication is called directly to see its refusal. It throws before it has any need of the
  // device, so an empty one will do.
  const asker = { building: local.building, user: personOf('occupant'), device: {} as Login };
  const askForAll = () => feeds.publications?.['resa-feed']?.(asker, [{ condoId, pageNumber: 0 }]);
  assert.throws(askForAll, { error: 403 });
  const others = await list(manager, 'resa-feed', { dateFilter: 'future' });
  assert.ok(others.some(({ bookedBy }) => bookedBy !== _id));
  // The list names people by id only, so those for whom something is booked must come along with
  // it, and so must companies.
  const people = manager.held('users').map(({ id }) => id);
  assert.ok(others.every(({ bookedFor }) => people.includes(bookedFor)));
  assert.ok(manager.held('companies').some(({ name }) => local.building.find(companies, (one) => one.name === name)));
});

test('a list is narrowed by day, state, people, companies, resources and words', () => {
  const { building } = local;
  // The tests of the search compare it with plain filters over this same list.
  const all = building.list(bookings).filter((one) => one.condoId === condoId);
  const [{ _id: userId, companyByCondo }, barge] = [personOf('occupant'), idOf(`resource Barge ${condoId}`)];
  const companyId = companyByCondo?.[condoId] ?? '';
  // The day is taken from a booking known to exist, since the sample dates are not fixed in this
  // test.
  const { day, month, year } = all.find(({ title }) => title === 'Choosing the new chairs')?.startTime ?? {};
  assert.ok(month);
  const isThen = ({ startTime }: Booking) => startTime.day === day && startTime.month === month;
  // Each case pairs criteria with a plain filter that says what they should find. The month in a
  // search counts from zero while bookings count from one, hence the subtraction. An empty date
  // narrows nothing, 'canceled' finds what is stored as 'cancelled', and a pending booking is
  // found only if it is free or needs a validator.
  const cases: [criteria: BookingSearch, isListed: (booking: Booking) => unknown][] = [
    [
      { dateObject: { day, month: month - 1, year }, resourceId: barge },
      (one) => isThen(one) && one.resourceId === barge,
    ],
    [{ dateObject: {}, statuses: ['canceled'] }, ({ status }) => status === 'cancelled'],
    [
      { statuses: ['rejected', 'pending'] },
      ({ status, isFree, needValidation }) =>
        status === 'rejected' || (status === 'pending' && (isFree || needValidation)),
    ],
    [{ userIds: [userId], types: ['auditorium'] }, ({ title }) => /candlelight|Drum/.test(title)],
    [{ searchText: 'weekly ROUND' }, ({ title }) => title === 'Weekly round'],
    [
      { companyIds: [companyId] },
      ({ bookedFor }) => building.get(users, bookedFor)?.companyByCondo?.[condoId] === companyId,
    ],
  ];
  for (const [criteria, isListed] of cases) {
    const found = searchBookings(building, all, criteria).map(({ _id }) => _id);
    const expected = all.filter(isListed).map(({ _id }) => _id);
    // Without this a search that finds nothing would agree with a filter that matches nothing, and
    // the case would prove nothing.
    assert.ok(expected.length > 0, JSON.stringify(criteria));
    assert.deepEqual(found.sort(), expected.sort(), JSON.stringify(criteria));
  }
});

test('the code of what is booked now checks in those who are expected, and only there', () => {
  const { building } = local;
  const [occupant, colleague] = [personOf('occupant'), personOf('colleague')];
  const resource = (name: string) => {
    const found = building.get(resources, idOf(`resource ${name} ${condoId}`));
    assert.ok(found);
    return found;
  };
  // Check-in gives nothing for somebody who is not expected at the desk, and nothing for the right
  // person at another desk.
  assert.equal(checkIn({ building, user: colleague }, resource('Desk 12')), undefined);
  assert.equal(checkIn({ building, user: occupant }, resource('Desk 13')), undefined);
  const booking = checkIn({ building, user: occupant }, resource('Desk 12'));
  // Read from the store, because the confirmation has to be kept there and not only in the answer.
  assert.equal(building.get(bookings, booking?._id)?.occupation?.confirmed, true);
});

test('the link for an empty desk keeps its booking, once, and without a login', async () => {
  // The visitor is connected but never signs in: the id of the letter is the token, and is all
  // that the call needs.
  const [visitor, letter] = [await connect(), local.building.find(letters, ({ kind }) => kind === 'confirmation')];
  const confirm = (token?: string) => visitor.call('confirm-reservation-with-no-occupation', token);
  assert.equal(await confirm('anything'), false);
  assert.equal(await confirm(letter?._id), true);
  assert.equal(local.building.get(bookings, letter?.bookingId)?.occupation?.confirmed, true);
  // The same token works once; the second try is answered with false and not with an error.
  assert.equal(await confirm(letter?._id), false);
});

test('what others do with a booking counts until it is opened', async () => {
  const { building } = local;
  const [occupant, manager] = [await signIn('occupant'), await signIn('manager')];
  // Gives two counters of the occupant's badges for the building: bookings with news, and bookings
  // that were turned down or cancelled.
  const waiting = () => {
    const found = badgesOf({ building, user: personOf('occupant') }).find(({ _id }) => _id === condoId);
    const { reservation, reservation_reject } = found as unknown as Record<string, number>;
    return [reservation, reservation_reject];
  };
  const pending = building.find(bookings, (one) => one.condoId === condoId && one.title === 'Reading by candlelight');
  assert.ok(pending);
  assert.deepEqual(waiting(), [0, 0]);
  await manager.call('update_reservation_status', pending._id, 'validated', '', null, null, null);
  assert.deepEqual(waiting(), [1, 0]);
  // The second decision moves the booking from one counter to the other, so one booking is never
  // counted in both.
  await manager.call('update_reservation_status', pending._id, 'cancelled', '', null, null, null);
  assert.deepEqual(waiting(), [0, 1]);
  // Opening the details is what marks it as seen; no building is named, and the booking's id is
  // enough.
  await occupant.call('get-book-details', '', pending._id);
  assert.deepEqual(waiting(), [0, 0]);
});
