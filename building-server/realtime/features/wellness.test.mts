/*
 * Books and cancels gym classes as several signed-in people, and checks who is refused and with
 * which words. The people share one building, so a booking by one changes what the next may do,
 * and the order of the steps matters. Suitable classes are picked from the list by their free
 * places instead of by fixed ids.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dayAfter, today } from '../../building/days.mts';
import { idOf } from '../../building/ids.mts';
import { openForTests } from '../testBuilding.mts';

const local = await openForTests();
const lyon = idOf('Quai Lumière');
const wellness = 2;

interface GymClass {
  classEventId: string;
  startHour: string;
  attendingLimit: number;
  booked: number;
  isBooked: boolean;
}

test('places are shared: the last one goes once, and comes back when its booking is cancelled', async () => {
  const [traveller, manager, stranger] = await Promise.all(
    (['traveller', 'manager', 'coordinator'] as const).map((name) => local.signIn(name)),
  );
  assert.ok(traveller && manager && stranger);
  const list = async (from: string, to = '') => {
    const days = await traveller.call<{ data: GymClass[] }[]>('GYM-get-club-classes', wellness, lyon, from, to);
    return days.flatMap(({ data }) => data);
  };
  // find may come back empty; the empty id then reaches the server and is refused there, instead
  // of the test failing on a missing object.
  const book = (device: typeof traveller, { classEventId } = { classEventId: '' }) =>
    device.call<string>('GYM-post-booking', wellness, lyon, classEventId);
  const cancel = (device: typeof traveller, id: string) => device.call('GYM-delete-booking', wellness, lyon, id);

  // Starting two days ahead keeps classes out that could begin while the test runs. The list is
  // read once, so its counts are those from before any booking made here.
  const coming = await list(dayAfter(today(), 2));
  // The list is the traveller's, so a class that the traveller has already booked is passed over.
  const left = (count: number) =>
    coming.find(({ attendingLimit, booked, isBooked }) => !isBooked && attendingLimit - booked === count);
  const nearlyFull = left(1);
  const id = await book(manager, nearlyFull);
  await assert.rejects(book(traveller, nearlyFull), { reason: 'This class is full.' });
  // The class is full by now, yet whoever holds a place is told about their own booking first.
  await assert.rejects(book(manager, nearlyFull), { reason: 'You have already booked this class.' });
  await assert.rejects(cancel(traveller, id), { reason: 'You have no such booking.' });
  assert.equal(await cancel(manager, id), true);
  // This works only because the cancellation has given back the single place.
  await book(traveller, nearlyFull);

  await assert.rejects(book(traveller, left(0)), { reason: 'This class is full.' });
  const yesterday = dayAfter(today(), -1);
  // The last day is included, so the same day as both ends gives the classes of that one day.
  const [started] = await list(yesterday, yesterday);
  await assert.rejects(book(traveller, started), { reason: 'This class has already started.' });
  await assert.rejects(book(stranger, nearlyFull), { reason: 'You have no account at this gym.' });
  await assert.rejects(stranger.call('GYM-get-activities', wellness, idOf('Showcase House')), {
    reason: 'Not allowed',
  });
});

test('three months have classes on every day', async () => {
  const { call } = await local.signIn('traveller');
  const from = today();
  const method = 'GYM-get-club-classes-by-activity';
  // 89 days after the first makes 90 days with both ends. The null asks for every activity, and a
  // day without classes would be missing from the answer.
  const days = await call<{ data: GymClass[] }[]>(method, wellness, lyon, null, from, dayAfter(from, 89), true);
  assert.equal(days.length, 90);
});
