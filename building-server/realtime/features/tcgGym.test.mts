/*
 * Plays members of different standing against the gym calls of one building, mostly through a
 * helper that fills in the fixed arguments. The first test follows a single class through booking,
 * refusal, cancelling and rebooking, and compares credits along the way. Its steps depend on their
 * order, because each one changes who holds the place. The second test checks who is turned away,
 * and with which reason.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dayAfter } from '../../building/days.mts';
import { idOf } from '../../building/ids.mts';
import { openForTests, type SignedIn } from '../testBuilding.mts';

const local = await openForTests();
const [lyon, showcase, london] = [idOf('Quai Lumière'), idOf('Showcase House'), idOf('Brightlane House')];

interface GymClass {
  _id: string;
  classId: string;
  start: string;
}
/**
 * Puts `gym.` before the method and the Lyon building before the details; calls about other
 * buildings have to be written out in full.
 */
const ask = <Answer,>(member: SignedIn, method: string, ...details: unknown[]) =>
  member.call<Answer>(`gym.${method}`, 'tcgIntegration', lyon, ...details);

/**
 * The Swedish locale writes `2030-01-02 09:05:00`, so changing the space to a `T` gives the format
 * that the gym's spans ask for. Paris time decides which day counts as today.
 */
const now = new Date().toLocaleString('sv', { timeZone: 'Europe/Paris' }).replace(' ', 'T');
const today = now.slice(0, 10);
/** All of a day's classes, the earliest first. */
const dayOf = (days: number) => {
  // Five hundred per page is meant to hold the whole day, so that no test has to turn pages.
  const day = dayAfter(today, days);
  return { start: `${day}T00:00:00`, end: `${day}T23:59:59`, page: 1, perPage: 500 };
};
const credits = async (member: SignedIn) => (await ask<{ credits: number }>(member, 'getUser')).credits;

/** So that there are several classes on that day. */
const workday = [1, 2, 3].find((days) => ![0, 6].includes(new Date(dayAfter(today, days)).getUTCDay())) ?? 1;

test('members share the places, and a booking takes a credit until it is cancelled', async () => {
  const [traveller, manager] = await Promise.all([local.signIn('traveller'), local.signIn('manager')]);
  const classes = await ask<GymClass[]>(traveller, 'getClasses', dayOf(workday));
  // Matches the start of the time, so `12:15` finds `T12:15:00`. Without such a class the id is
  // empty, and the expected reasons would not match.
  const find = (hour: string) => classes.find(({ start }) => start.includes(`T${hour}`))?.classId ?? '';
  const before = await credits(traveller);

  await ask(manager, 'createBooking', find('12:15'));
  // The manager has just taken the last place, so this refusal depends on the booking above.
  await assert.rejects(ask(traveller, 'createBooking', find('12:15')), { reason: 'This class is full' });
  // The class is full for the manager too, yet the reason is the double booking, so that check has
  // to win over the one for places.
  await assert.rejects(ask(manager, 'createBooking', find('12:15')), { reason: 'You have already booked this class' });
  // A refused booking must not cost a credit.
  assert.equal(await credits(traveller), before);

  const [booking] = await ask<GymClass[]>(manager, 'getBookings', dayOf(workday));
  assert.equal(booking?.classId, find('12:15'));
  // The traveller knows a real booking id here, so it is ownership that is tested, not whether the
  // booking exists.
  await assert.rejects(ask(traveller, 'cancelBooking', booking._id), { reason: 'This is not one of your bookings' });
  await ask(manager, 'cancelBooking', booking._id);
  await ask(traveller, 'createBooking', find('12:15'));
  assert.equal(await credits(traveller), before - 1);
  const [own] = await ask<GymClass[]>(traveller, 'getBookings', dayOf(workday));
  await ask(traveller, 'cancelBooking', own?._id);
  assert.equal(await credits(traveller), before);

  // Yesterday's classes are still listed, which gives a real class that can no longer be booked.
  const [past] = await ask<GymClass[]>(traveller, 'getClasses', dayOf(-1));
  await assert.rejects(ask(traveller, 'createBooking', past?.classId), { reason: 'This class has already started' });
});

test('strangers, waiting members and other buildings are turned away', async () => {
  const [coordinator, everything] = await Promise.all([local.signIn('coordinator'), local.signIn('everything')]);
  // Reading the schedule works without a gym account; the two calls after it need one.
  const [first] = await ask<GymClass[]>(coordinator, 'getClasses', dayOf(workday));
  await assert.rejects(ask(coordinator, 'getUser'), { reason: 'TCG_UNAUTHORIZED' });
  await assert.rejects(ask(coordinator, 'createBooking', first?.classId), { reason: 'TCG_UNAUTHORIZED' });
  await assert.rejects(coordinator.call('gym.getClasses', 'tcgIntegration', london, dayOf(1)), {
    reason: 'Not allowed',
  });
  const [waited] = await everything.call<GymClass[]>('gym.getClasses', 'tcgIntegration', showcase, dayOf(workday));
  await assert.rejects(everything.call('gym.createBooking', 'tcgIntegration', showcase, waited?.classId), {
    reason: 'The gym has not confirmed your account yet',
  });
});
