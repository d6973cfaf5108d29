/*
 * Follows guests and visitors through inviting, changing, arriving and deleting, on one local
 * building that the tests share. They run in order, and what one of them stores stays for the
 * next. The calls go through `ask`, which invokes the root functions as a named user and turns a
 * refusal into its code, so that answers and refusals are compared alike. Days are counted from
 * today in the building concerned, and stored visits are picked by their properties, not by fixed
 * ids.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { todayIn } from '../building/condos.mts';
import { dayAfter } from '../building/days.mts';
import { idOf } from '../building/ids.mts';
import { users } from '../building/people.mts';
import { pushDevices } from '../building/pushDevices.mts';
import { listen } from '../building/pushService.mts';
import { daysOf, type Schedule, weeklyFrom } from '../building/schedules.mts';
import { type Guest, type GuestVisit, guests, guestVisitStatuses, guestVisits } from '../building/visitors/guests.mts';
import {
  fieldOf,
  type VisitorVisit,
  visitorStatuses,
  visitors,
  visitorVisits,
} from '../building/visitors/visitors.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { answers } from './answers.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

const home = idOf('Brightlane House');
const lyon = idOf('Quai Lumière');
const showcase = idOf('Showcase House');
const idFor = (name: string) => idOf(`${name}@brightlane.test`);
/** An answer, or the code of the refusal. */
const ask = async <Answer,>(name: string, field: string, args: object): Promise<Answer> => {
  const user = local.building.get(users, idFor(name));
  try {
    return (await answers[field]?.(args as never, { building: local.building, user })) as Answer;
  } catch (error) {
    // Only an error with a code in its `extensions` counts as a refusal. Others are thrown on, so
    // that a real failure breaks the test instead of passing for an answer.
    const { code } = (error as { extensions?: { code?: string } }).extensions ?? {};
    if (!code) throw error;
    return code as Answer;
  }
};

const hours = { arrivalTime: '09:00', departureTime: '10:00' };
const tomorrowIn = (condoId: string) => dayAfter(todayIn(local.building, condoId), 1);
const guestAt = (condoId: string) => local.building.find(guests, (guest) => guest.condoId === condoId)?._id ?? '';
const visitAt = (condoId: string, matches: (visit: VisitorVisit) => unknown) => {
  const visit = local.building.find(visitorVisits, (one) => one.condoId === condoId && matches(one));
  // Stops the test here if no stored visit fits, before an undefined id could lead to a misleading
  // refusal.
  assert.ok(visit);
  return visit;
};

test('a day that was taken out of a series stays out, whatever else changes', async () => {
  const today = todayIn(local.building, home);
  // The series has four days: today and 7, 14 and 21 days later. The defaults are there for the
  // types, as `dayAfter` gives a day for each number.
  const [first, second = '', third = '', fourth = ''] = [0, 7, 14, 21].map((days) => dayAfter(today, days));
  const series = (day = '') => ({ day, guestId: guestAt(home), recurrence: { ...weeklyFrom(day, 21) }, ...hours });
  const config = { ...series(first), documents: ['paper'] };
  const { _id: visitId } = await ask<GuestVisit>('occupant', 'createVisitNew', { condoId: home, config });
  const one = { condoId: home, visitId };
  const daysLeft = (visit: Schedule | undefined) => visit && daysOf(visit);

  // Noted before the day is edited, so that there is a status which the edit has to take along.
  await ask('occupant', 'updateVisitStatus', { ...one, day: today, status: 'checkedIn' });
  // The null leaves the documents as they were: the new visit is expected to have the one from
  // `config`.
  const later = { day: today, arrivalTime: '11:00', departureTime: '12:00', documents: null };
  const edited = await ask<Record<string, GuestVisit>>('occupant', 'editSingleVisit', { ...one, config: later });
  // Editing one day splits it off. The old visit keeps the days after 7, 14 and 21 days, and a new
  // visit takes today with the later hours.
  assert.deepEqual(daysLeft(edited.oldVisit), [second, third, fourth]);
  assert.deepEqual([edited.newVisit?.startTime, edited.newVisit?.documents?.length], ['11:00', 1]);
  const statuses = await ask<object[]>('occupant', 'getVisitStatus', {
    condoId: home,
    visitIds: [visitId, edited.newVisit?._id],
  });
  // Both visits were asked about, but one status comes back, under the id of the new visit: it
  // moved with its day and was not copied. Its own id can't be foretold, so it is blanked.
  assert.deepEqual(
    statuses.map((status) => ({ ...status, _id: '' })),
    [{ _id: '', visitId: edited.newVisit?._id, day: today, status: 'checkedIn' }],
  );

  const left = await ask<GuestVisit>('occupant', 'deleteSingleVisit', { ...one, day: third });
  assert.deepEqual(daysLeft(left), [second, fourth]);
  assert.equal(await ask('occupant', 'deleteSingleVisit', { ...one, day: third }), 'NOT_FOUND');
  // The new rule starts 7 days from today and spans 14, so it ends on day 21 as before. By itself
  // it would cover days 7, 14 and 21.
  const moved = await ask<Record<string, GuestVisit>>('occupant', 'editAllUpcomingVisits', {
    ...one,
    config: { ...series(second), recurrence: weeklyFrom(second, 14), arrivalTime: '08:00' },
  });
  // Today was split off earlier, so no day of the series lies before the second one and nothing
  // remains for an old visit.
  assert.equal(moved.oldVisit, undefined);
  // Day 14 stays out although the new rule covers it. The calls below still use the first
  // `visitId`, so the moved series must have kept that id.
  assert.deepEqual(daysLeft(moved.newVisit), [second, fourth]);
  assert.deepEqual(daysLeft(await ask('occupant', 'deleteUpcomingVisits', { ...one, day: fourth })), [second]);
  // Deleting from the first remaining day leaves nothing: the answer is undefined, and the visit
  // itself must be gone from the building.
  assert.equal(await ask('occupant', 'deleteUpcomingVisits', { ...one, day: second }), undefined);
  assert.equal(local.building.get(guestVisits, visitId), undefined);
});

test('guests are invited in the name of those who are there, and their days are noted once they have come', async () => {
  const day = tomorrowIn(home);
  const invite = (name: string, config: object) =>
    ask<GuestVisit>(name, 'createVisitNew', {
      condoId: home,
      config: { day, guestId: guestAt(home), ...hours, ...config },
    });
  // Two kinds of refusal: the occupant may not invite in the name of somebody else, while the
  // manager may, but has named a person who can't be the host here.
  assert.equal(await invite('occupant', { invitedBy: idFor('colleague') }), 'FORBIDDEN');
  assert.equal(await invite('manager', { invitedBy: idFor('student') }), 'BAD_REQUEST');
  const visit = await invite('manager', { invitedBy: idFor('colleague') });
  assert.equal(visit.invitedBy, idFor('colleague'));
  // The day is tomorrow, so the guest can't have come yet.
  const note = { condoId: home, visitId: visit._id, day, status: 'checkedIn' };
  assert.equal(await ask('occupant', 'updateVisitStatus', note), 'FORBIDDEN');
  // The rule spans 0 days, so it covers `day` alone, yet asks for the weekday after it, and no day
  // fits. If `day` is a Monday, `byweekday` is [2], a Tuesday. A plain date is read as midnight
  // UTC, hence `getUTCDay`, which doesn't depend on the time zone of the machine.
  const endless = { ...weeklyFrom(day, 0), byweekday: [new Date(dayAfter(day, 1)).getUTCDay()] };
  assert.match(`${await invite('occupant', { recurrence: endless })}`, /^VM__VISIT_RECURRENCE/);

  // Looks for a guest who is marked as deleted, to ask for a visit of theirs.
  const forgotten = local.building.find(guests, ({ condoId, deletedAt }) => condoId === home && deletedAt);
  const theirs = local.building.find(guestVisits, ({ guestId }) => guestId === forgotten?._id);
  const today = { condoId: home, visitId: theirs?._id, day: theirs?.startDate, status: 'checkedIn' };
  assert.equal(await ask('occupant', 'updateVisitStatus', today), 'NOT_FOUND');

  const isHere = (id: string) => local.building.get(guestVisits, id)?.condoId === home;
  const noted = local.building.find(guestVisitStatuses, ({ visitId }) => isHere(visitId));
  const countIn = async (condoId: string) =>
    (await ask<object[]>('manager', 'getVisitStatus', { condoId, visitIds: [noted?.visitId] })).length;
  // The same visit id gives statuses through its own building and an empty list through another
  // one, not a refusal.
  assert.deepEqual([(await countIn(home)) > 0, await countIn(showcase)], [true, 0]);
});

test('a photo that the form leaves out is gone, and where a system writes to the guests, landlines are refused', async () => {
  const config = {
    firstname: 'Ada',
    lastname: 'Quill',
    email: 'Ada@quill.test',
    avatarFileId: 'photo',
    phone: '+442079460010',
  };
  const { _id: id, phone } = await ask<Guest>('occupant', 'createGuestNew', { condoId: home, config });
  // The plus sign goes, 44 becomes the country code, and the other ten digits are the number to
  // dial.
  assert.deepEqual(phone, { countryCode: '44', dialNumber: '2079460010' });
  // Taking the photo out leaves `data` without that key at all. The update treats the form as
  // complete, so a missing photo is cleared and not kept.
  const { avatarFileId, ...data } = config;
  const changed = await ask<{ avatar: unknown }>('occupant', 'updateGuestNew', { condoId: home, id, data });
  assert.equal(changed.avatar, null);
  // This address differs from the stored one only in its first letter, small instead of capital,
  // and still counts as taken.
  const again = { condoId: home, config: { ...config, email: 'ada@quill.test' } };
  assert.equal(await ask('occupant', 'createGuestNew', again), 'ERROR_USER_WITH_EMAIL_EXISTS');
  // The same number was accepted in the other building above, so the refusal depends on the
  // building and not on the number alone.
  assert.equal(
    await ask('everything', 'createGuestNew', { condoId: showcase, config }),
    'GUEST__PHONE_NUMBER_IS_NOT_MOBILE',
  );
});

test('visits of visitors are changed by those whom they concern, for people of the building', async () => {
  const day = tomorrowIn(lyon);
  const config = { day, ...hours, fields: [] };
  // The visit begins after tomorrow, so no refusal below can come from its day being over, and it
  // belongs to no group, so changing it concerns one visitor.
  const visit = visitAt(
    lyon,
    ({ hostId, startDate, groupVisitId }) => hostId === idFor('traveller') && startDate > day && !groupVisitId,
  );
  const update = { visitViewId: visit._id, config, target: 'single' };
  // The traveller is the host here as well, so the refusal for this visit can't be for want of
  // ownership.
  const past = visitAt(
    lyon,
    ({ hostId, endDate }) => hostId === idFor('traveller') && endDate < todayIn(local.building, lyon),
  );
  const visitor = { condoId: lyon, id: visit.visitorId, config: { fields: [] } };
  // `more` is spread last, so that a case can put another visitor in place of the default one or
  // add a host.
  const create = (more: object) => ({
    condoId: lyon,
    config: { ...config, visitor: { visitorId: visit.visitorId }, ...more },
  });
  // The codes tell the reasons apart: NOT_FOUND for a visit asked for through another building,
  // BAD_REQUEST for a host who is not of the building, and FORBIDDEN for the rest. In the last row
  // even a manager is refused, because the visit still lies ahead.
  const cases: [name: string, field: string, args: object, code: string][] = [
    ['manager', 'getVmVisit', { condoId: showcase, visitViewId: visit._id }, 'NOT_FOUND'],
    ['coordinator', 'updateVmVisit', update, 'FORBIDDEN'],
    ['coordinator', 'deleteVmVisit', { visitViewId: visit._id, day: visit.startDate, target: 'current' }, 'FORBIDDEN'],
    ['coordinator', 'updateVmVisitor', visitor, 'FORBIDDEN'],
    ['coordinator', 'createVmVisit', create({ visitor: { visitorId: visit.visitorId, fields: [] } }), 'FORBIDDEN'],
    ['traveller', 'updateVmVisit', { ...update, visitViewId: past._id }, 'FORBIDDEN'],
    ['traveller', 'updateVmVisit', { ...update, config: { ...config, invitedBy: idFor('coordinator') } }, 'FORBIDDEN'],
    ['traveller', 'createVmVisit', create({ possibleHostId: idFor('student') }), 'BAD_REQUEST'],
    ['manager', 'createVmVisit', create({ invitedBy: idFor('student') }), 'BAD_REQUEST'],
    ['manager', 'setVmVisitStatus', { visitViewId: visit._id, day: visit.startDate, status: 'checkedIn' }, 'FORBIDDEN'],
  ];
  // The message names the user and the field, since many rows expect the same code.
  for (const [name, field, args, code] of cases) assert.equal(await ask(name, field, args), code, `${name} ${field}`);

  // Who was refused with a new visitor can send them again.
  const fields = [{ fieldId: 'email', value: 'new@visitors.test' }];
  assert.equal(
    await ask('traveller', 'createVmVisit', create({ visitor: { fields }, invitedBy: idFor('student') })),
    'FORBIDDEN',
  );
  // This works only if the refused call stored no visitor: a leftover with the same address would
  // make `keepVisitor` refuse this one as a double.
  const created = await ask<{ visitor: object }>('coordinator', 'createVmVisit', create({ visitor: { fields } }));
  assert.ok(created.visitor);
});

/**
 * The outer `_id` belongs to the entry of one visitor, `visit._id` to the visit that a group can
 * share. The group test counts the latter.
 */
interface View {
  _id: string;
  searchName: string;
  visit: VisitorVisit;
}

test('a group shares its visit until one is changed alone, and is deleted whole', async () => {
  // These entries are taken to be one group, which the first count of ids below confirms: they all
  // share a single visit.
  const members = local.building.list(visitorVisits).filter((one) => one.condoId === lyon && one.groupVisitId);
  const [first, ...others] = members.map(({ _id }) => _id);
  const read = async () =>
    Promise.all(members.map(({ _id }) => ask<View>('traveller', 'getVmVisit', { condoId: lyon, visitViewId: _id })));
  const idsOf = (views: View[]) => new Set(views.map(({ visit }) => visit._id));
  assert.equal(idsOf(await read()).size, 1);

  const day = dayAfter(tomorrowIn(lyon), 3);
  // Only the first member is named in the call; `applyToAllGroup` decides whether the others
  // change with it.
  const change = (applyToAllGroup: boolean, arrivalTime: string) => {
    const config = { day, ...hours, arrivalTime, fields: [], applyToAllGroup };
    return ask('traveller', 'updateVmGroupVisit', { visitViewId: first, config });
  };
  assert.equal(await change(true, '08:00'), true);
  assert.equal(idsOf(await read()).size, 1);
  assert.equal(await change(false, '08:30'), true);
  const views = await read();
  // Two ids are left: one for the member that was changed alone, and one that the others still
  // share, at the time set before.
  assert.equal(idsOf(views).size, 2);
  assert.deepEqual(
    views.map(({ visit }) => visit.startTime),
    ['08:30', ...others.map(() => '08:00')],
  );
  // The first member has a visit of its own by now but still belongs to the group, so deleting
  // through it must reach the others too.
  await ask('traveller', 'deleteVmVisit', { visitViewId: first, day, target: 'current', applyToAllGroup: true });
  assert.deepEqual(
    await read(),
    members.map(() => 'NOT_FOUND'),
  );
});

test('a month that follows a known one brings what begins in it, and visitors are found without accents', async () => {
  // Four days after the 28th is in the next month, however long this one is: 28 January leads to 1
  // February, 28 February to 3 or 4 March. From December the year moves on as well.
  const [year = 0, month = 0] = dayAfter(`${todayIn(local.building, lyon).slice(0, 7)}-28`, 4)
    .split('-')
    .map(Number);
  const read = async (more: object) =>
    (await ask<{ items: View[] }>('traveller', 'vmListOfVisits', { condoId: lyon, year, month, ...more })).items;
  // With 'future', visits that began earlier and reach into the month are left out, so the second
  // list must be shorter, but not empty.
  const [all, fresh] = [await read({}), await read({ period: 'future' })];
  assert.ok(fresh.length > 0 && fresh.length < all.length);
  assert.ok(fresh.every(({ visit }) => Number(visit.startDate.slice(5, 7)) === month));

  // The text has no accent and two spaces in a row, and must still find exactly one visitor.
  const found = await ask<{ count: number }>('manager', 'vmVisitorList', {
    condoId: lyon,
    searchBy: { text: 'zoe  chat' },
  });
  assert.equal(found.count, 1);
});

test('the host hears of an arrival, which the lists tell apart from those at the kiosk', async () => {
  const today = todayIn(local.building, lyon);
  // The visit is for today alone and has no status yet, so that the arrival below is news to the
  // host.
  const visit = visitAt(lyon, ({ _id, hostId, startDate, endDate }) => {
    const isNoted = local.building.find(visitorStatuses, ({ visitViewId }) => visitViewId === _id);
    return hostId === idFor('traveller') && startDate === today && endDate === today && !isNoted;
  });
  const heard: unknown[] = [];
  // The device belongs to the host, so what `listen` hears is what the host is told.
  local.building.put(pushDevices, { _id: 'phone of the host', userId: idFor('traveller'), buildCode: 'Brightlane' });
  const stop = listen('phone of the host', ({ text, data }) => heard.push([text, data]));
  const arrival = { visitViewId: visit._id, day: today, status: 'checkedIn' };
  await ask('manager', 'setVmVisitStatus', arrival);
  // The same arrival is noted a second time, and yet one message is expected: repeating a status
  // tells nobody again.
  await ask('manager', 'setVmVisitStatus', arrival);
  stop();
  const visitor = local.building.get(visitors, visit.visitorId);
  assert.ok(visitor);
  const data = { type: 'visitorManagement', condoId: lyon, viewId: visit._id, visitorId: visitor._id, day: today };
  assert.deepEqual(heard, [[`${fieldOf(visitor, 'firstName')} ${fieldOf(visitor, 'lastName')} has arrived`, data]]);

  const list = async (selfCheckIn: boolean) => {
    const searchBy = { status: 'checkedIn', startDate: today, endDate: today, selfCheckIn };
    const { page } = await ask<{ page: { items: { visitViewId: string }[] } }>('manager', 'vmVisitStatusList', {
      condoId: lyon,
      searchBy,
    });
    return page.items.map(({ visitViewId }) => visitViewId);
  };
  // An arrival that the manager notes is not a self check-in, so it is the only one in the first
  // list. The second holds one other arrival.
  assert.deepEqual(await list(false), [visit._id]);
  assert.equal((await list(true)).length, 1);
  const statuses = { day: today, visitViewIds: [visit._id] };
  // Asked for through another building, the visit gives an empty list; through its own, the two
  // equal notes have left a single status.
  assert.deepEqual(await ask('manager', 'getVmVisitStatus', { condoId: showcase, ...statuses }), []);
  assert.equal((await ask<object[]>('manager', 'getVmVisitStatus', { condoId: lyon, ...statuses })).length, 1);
});
