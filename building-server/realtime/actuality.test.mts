/*
 * Runs news and events through the calls and subscriptions that devices use, on one building
 * server shared by all the tests. A manager or coordinator creates a post, other devices
 * subscribe, and what they hold shows who is given it and in which form. Because the store is
 * shared, each test finds its posts by the id that the create call returned and compares counts
 * with what was there before. Dates lie a week ahead, and are sent as day/month/year but held as
 * separate numbers.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dayAfter, today } from '../building/days.mts';
import { history } from '../building/history.mts';
import { idOf } from '../building/ids.mts';
import { listen } from '../building/pushService.mts';
import { openForTests, type SignedIn } from './testBuilding.mts';
import type { Device } from './testDevice.mts';

const local = await openForTests();
/**
 * The type promises four devices whatever is asked, so that callers can destructure without
 * checks. Take no more names out than were put in: a fifth does not compile, and a third of two is
 * undefined when it runs.
 */
const signIn = (...names: string[]) =>
  Promise.all(names.map(local.signIn)) as Promise<[SignedIn, SignedIn, SignedIn, SignedIn]>;

const [london, lyon] = [idOf('Brightlane House'), idOf('Quai Lumière')];
const nextWeek = dayAfter(today(), 7);
/**
 * Turns a stored day into the form's notation: 2031-01-30 becomes 30/01/2031.
 */
const write = (day: string) => day.split('-').reverse().join('/');
const news = { title: 'Open doors', description: 'Come in', locate: 'Lobby', condoId: london };
const event = {
  ...news,
  startDate: write(nextWeek),
  startHour: '09:00',
  endDate: write(nextWeek),
  endHour: '10:00',
  allowAction: true,
  allowComment: true,
};
const [year, month, day] = nextWeek.split('-').map(Number);

/** Whether a device is given the post, in its own screen and in the lists. */
const sees = async (device: Device, id: string) => {
  // The id is tried as news and as an event alike, since the caller does not say which it is; the
  // screen that does not fit simply adds nothing. The month is that of next week, so an event in
  // another month is not found through the calendar.
  await Promise.all([
    device.subscribe('information-detail', id),
    device.subscribe('event-detail', id),
    device.subscribe('monthly-events', year, month, null),
    device.subscribe('information-feed', { condoId: 'all', pageNumber: 0, id: 1 }),
  ]);
  const found = ['ActuPosts', 'events-detail', 'events'].map((name) => device.held(name).find((one) => one.id === id));
  // Gives the building under which the device was handed the post, not just a yes, so that tests
  // can check which one a reader is shown. Without a find it is false.
  return found.some(Boolean) ? found.find(Boolean)?.condoId : false;
};

test('an event comes back as it was sent, in the forms of the calendar and of its own screen', async () => {
  const [manager, occupant] = await signIn('manager', 'occupant');
  const rhythm = { isRecurring: true, recurringFrequency: 'weekly', recurringEnd: { year, month, day } };
  // With all buildings selected a manager names none beside the list.
  const id = await manager.call<string>('module-actu-create-post', {
    ...event,
    ...rhythm,
    condoId: undefined,
    condoIds: [london],
  });
  // The answer is given before the occupant subscribes, so it must already be in the first
  // documents that arrive.
  await occupant.call('eventResponse', id, 'going', false);
  assert.equal(await sees(occupant, id), london);
  const date = { year, month, day, allday: false };
  const shared = {
    location: 'Lobby',
    start: { ...date, hour: '09:00' },
    end: { ...date, hour: '10:00' },
    isRecurring: true,
    recurringFrequency: 'weekly',
    recurringEnd: { year, month, day },
    unread: true,
  };
  const heldIn = (name: string) => occupant.held(name).find((one) => one.id === id);
  const [listed, opened] = [heldIn('events'), heldIn('events-detail')];
  // Laying the expected fields over the held document and comparing the result with that document
  // checks just those fields: a wrong one would make the two differ, and others may be there
  // unmentioned.
  assert.deepEqual({ ...listed, ...shared, participantResponse: { going: [occupant.id], maybe: [], not: [] } }, listed);
  assert.deepEqual({ ...opened, ...shared, peopleGoing: [occupant.id], peopleGoingCount: 1 }, opened);
  // A post that nobody has edited has equal times of creation and update, and no time of editing.
  assert.deepEqual([opened?.updatedAt, opened?.editedAt], [opened?.createdAt, undefined]);

  // Opening the post is what clears its unread mark, and the calendar entry that is already held
  // must follow without a new subscription.
  const changed = occupant.nextChange('events');
  await occupant.call('module-actu-view-by-id', null, id);
  await changed;
  assert.equal(heldIn('events')?.unread, false);
});

test('a calendar keeps to the rights that its reader has in that very building', async () => {
  const yard = idOf('Canal Yard');
  const [manager, assistant] = await signIn('manager', 'assistant');
  const id = await manager.call<string>('module-actu-create-post', { ...event, condoIds: [london, yard] });
  // A fresh device for each building, because events held from an earlier subscription would blur
  // the answer.
  const listIn = async (condoId: string) => {
    const [device] = await signIn('assistant');
    await device.subscribe('monthly-events', year, month, condoId);
    return device.held('events').some((one) => one.id === id);
  };
  assert.equal(await sees(assistant, id), london);
  // The assistant is given the event through London, yet the calendar of the other building leaves
  // it out, although the post is published in both.
  assert.deepEqual([await listIn(london), await listIn(yard)], [true, false]);
});

test('an event that only reaches into a month is in its calendar', async () => {
  const [manager] = await signIn('manager');
  const id = await manager.call<string>('module-actu-create-post', {
    ...event,
    startDate: '30/01/2031',
    startHour: '-1',
    endDate: '02/03/2031',
    endHour: '-1',
  });
  // The 12 stands for the December before, so the months asked are December 2030 to April 2031.
  // The event runs from 30 January to 2 March: January and March are touched at their edges,
  // February is covered without a start or an end in it.
  const months = [12, 1, 2, 3, 4].map((asked) => [asked === 12 ? 2030 : 2031, asked]);
  const found = [];
  for (const [askedYear, asked] of months) {
    // Signing in anew for each month keeps the events of the month before out of the held ones.
    const [device] = await signIn('occupant');
    await device.subscribe('monthly-events', askedYear, asked, london);
    found.push(device.held('events').some((one) => one.id === id));
  }
  assert.deepEqual(found, [false, true, true, true, false]);
});

test('posts reach their buildings, their groups and their guests, and nobody else', async () => {
  // Théo is in both buildings, Ruben too; Olivia only in London.
  const [manager, occupant, traveller, coordinator] = await signIn('manager', 'occupant', 'traveller', 'coordinator');
  const all = [manager, occupant, traveller, coordinator];
  // Publishes as the manager and gives one yes or no for each device, in the order of the list
  // above.
  const publish = async (post: object) => {
    const id = await manager.call<string>('module-actu-create-post', post);
    const readers = await Promise.all(all.map((device) => sees(device, id)));
    return readers.map(Boolean);
  };
  const cyclists = { visibleToUserGroups: [idOf(`group Cyclists ${london}`)] };
  const guests = { visibility: 'private', participants: [traveller.id] };
  assert.deepEqual(await publish(news), [true, true, true, true]);
  // The list of buildings wins over the single one: the news still names London, but only Lyon is
  // chosen, so the occupant gets nothing.
  assert.deepEqual(await publish({ ...news, condoIds: [lyon] }), [true, false, true, true]);
  assert.deepEqual(await publish({ ...news, ...cyclists }), [true, true, false, true]);
  // The manager is not among the guests named here, but whoever creates an event is added to its
  // participants and so sees it.
  assert.deepEqual(await publish({ ...event, ...guests }), [true, false, true, false]);
  // A private event without named guests still reaches the members of its group, and its author.
  assert.deepEqual(await publish({ ...event, ...cyclists, visibility: 'private' }), [true, true, false, true]);

  const [colleague] = await signIn('assistant');
  const secret = await manager.call<string>('module-actu-create-post', { ...event, ...guests });
  assert.equal(await sees(colleague, secret), false, 'a manager who is no guest');
  for (const call of ['eventResponse', 'postEventComment']) {
    const args = call === 'eventResponse' ? [secret, 'going', false] : [london, secret, 'Hello', []];
    // Somebody who may not see the event is told that it does not exist, not that it is forbidden,
    // so the answer does not give away that there is one.
    await assert.rejects(occupant.call(call, ...args), { error: 404 });
  }
});

test('whoever knows one building of a post reads it there, and comments there', async () => {
  const [manager, occupant] = await signIn('manager', 'occupant');
  const id = await manager.call<string>('module-actu-create-post', {
    ...event,
    condoId: lyon,
    condoIds: [lyon, london],
  });
  // The post belongs first of all to Lyon, where the occupant is not. They must be given it under
  // London, the building that they know, and it is there that they comment.
  assert.equal(await sees(occupant, id), london);
  await occupant.call('postEventComment', london, id, 'I bring a cake', []);
  await manager.subscribe('event-comments', { postId: id, pageNumber: 0, id: 1 });
  assert.deepEqual(
    manager.held('event-comments').map(({ text }) => text),
    ['I bring a cake'],
  );
});

test('an edit moves what it says, and nothing else: pin, groups and buildings', async () => {
  const [manager, occupant] = await signIn('manager', 'occupant');
  const groups = { visibleToUserGroups: [idOf(`group Cyclists ${london}`)], condoIds: [london, lyon] };
  const id = await manager.call<string>('module-actu-create-post', { ...news, ...groups });
  await sees(occupant, id);
  // The occupant already holds the post, so the edit has to reach them as a change to it.
  const changed = occupant.nextChange('ActuPosts');
  assert.equal(await manager.call('module-actu-edit-post', id, { ...news, ...groups, pinned: true }), id);
  await changed;
  const held = occupant.held('ActuPosts').find((one) => one.id === id);
  // The groups and both buildings are sent again with the edit, and have to be held as sent; only
  // the pin is new.
  assert.deepEqual({ ...held, ...groups, pinned: true, type: 'information' }, held);
  assert.deepEqual(held?.editedAt, held?.updatedAt);
  assert.notDeepEqual(held?.createdAt, held?.updatedAt);
});

test('authors change their own posts, others need the right', async () => {
  const [manager, coordinator, occupant] = await signIn('manager', 'coordinator', 'occupant');
  const refused = { error: 403 };
  await assert.rejects(occupant.call('module-actu-create-post', event), refused);
  await assert.rejects(coordinator.call('module-actu-create-post', { ...event, condoId: lyon }), refused);
  // One building without the right is enough to refuse the whole post, even though London alone
  // would have been allowed.
  await assert.rejects(coordinator.call('module-actu-create-post', { ...event, condoIds: [london, lyon] }), refused);

  // The same event twice, once by the manager and once by the coordinator, so that each refusal
  // below can be tied to who wrote it.
  const [theirs, own] = await Promise.all(
    [manager, coordinator].map((device) => device.call<string>('module-actu-create-post', event)),
  );
  for (const id of [theirs, own]) {
    await assert.rejects(occupant.call('module-actu-edit-post', id, event), refused);
    await assert.rejects(occupant.call('module-actu-post-delete', id), refused);
    await assert.rejects(occupant.call('pin-post', london, 'event', id), refused);
  }
  await assert.rejects(coordinator.call('module-actu-edit-post', theirs, event), refused);
  // Writing a post does not include the right to pin it, not even for its author.
  await assert.rejects(coordinator.call('pin-post', london, 'event', own), refused);

  await manager.call('pin-post', london, 'event', own);
  // The edit says that the post is not pinned, but a pin is only taken from managers. From the
  // coordinator the field is ignored and the earlier pin stays.
  await coordinator.call('module-actu-edit-post', own, { ...event, pinned: false });
  await sees(occupant, own ?? '');
  assert.equal(occupant.held('events').find(({ id }) => id === own)?.pinned, true, 'an occupant takes no pin away');
  await coordinator.call('module-actu-post-delete', own);
  await manager.call('module-actu-post-delete', theirs);
});

test('the whole series is asked about its seats, and the full dates are told', async () => {
  const [manager, occupant, traveller] = await signIn('manager', 'occupant', 'traveller');
  // Two weeks after the first date, so the weekly series has three dates.
  const until = dayAfter(nextWeek, 14);
  const [endYear, endMonth, endDay] = until.split('-').map(Number);
  const id = await manager.call<string>('module-actu-create-post', {
    ...event,
    isRecurring: true,
    recurringFrequency: 'weekly',
    recurringEnd: { year: endYear, month: endMonth, day: endDay },
    isLimited: true,
    participantLimit: 1,
  });
  // The last argument tells whether the answer is for the whole series. Here it is not, so the
  // single seat is gone on the first date only.
  await occupant.call('eventResponse', id, 'going', false);
  const hours = { startHour: '09:00', endHour: '10:00' };
  const full = [{ startDate: event.startDate, endDate: event.endDate, ...hours }];
  const answer = traveller.call('eventResponse', id, 'going', true);
  // Error 602 carries the full dates as JSON text in its details. Although the traveller asked for
  // three dates, only the first is listed.
  await assert.rejects(answer, ({ error, details }: { error: number; details: string }) => {
    assert.equal(error, 602);
    const told = JSON.parse(details) as Record<string, string>[];
    assert.deepEqual(
      told.map(({ startDate, endDate, startHour, endHour }) => ({ startDate, endDate, startHour, endHour })),
      full,
    );
    return true;
  });
  const single = await manager.call<string>('module-actu-create-post', {
    ...event,
    isLimited: true,
    participantLimit: 1,
  });
  await occupant.call('eventResponse', single, 'going', false);
  // A single event has no dates to tell apart, so the same error comes without details.
  await assert.rejects(
    traveller.call('eventResponse', single, 'going', false),
    ({ error, details }) => error === 602 && !details,
  );
});

test('a new post is told to its readers and to the history, and counts until it is opened', async () => {
  const [manager, occupant, traveller] = await signIn('manager', 'occupant', 'traveller');
  const received: unknown[] = [];
  for (const { id, call } of [manager, occupant, traveller]) {
    await call('registerUserPushNotification', `phone of ${id}`, 'Brightlane');
    // Each message is noted with the person whose phone it reached, in one list for all, so that
    // the order between people is checked too.
    listen(`phone of ${id}`, ({ data: { type, postId, condoId } }) => received.push([id, type, postId, condoId]));
  }
  await occupant.subscribe('default');
  const badges = () => {
    const held = occupant.held('residentBadges')[0];
    return [Number(held?.information), Number(held?.event)];
  };
  // Posts from earlier tests may still be unread, so the numbers before are the measure and not
  // zero.
  const [unreadNews = 0, unreadEvents = 0] = badges();
  const guests = { visibility: 'private', participants: [occupant.id] };
  const written = await manager.call<string>('module-actu-create-post', news);
  const planned = await manager.call<string>('module-actu-create-post', { ...event, ...guests });
  await occupant.call('postEventComment', london, planned, 'Gladly', []);
  // The news goes to its readers but not to the manager who wrote it. The private event is told to
  // its guest alone, and the occupant's comment then goes to the manager and not back to the
  // occupant.
  assert.deepEqual(received, [
    [occupant.id, 'actuality', written, london],
    [traveller.id, 'actuality', written, london],
    [occupant.id, 'event-update', planned, london],
    [manager.id, 'event-update', planned, london],
  ]);
  // Only the two posts are in the history; had the comment left an entry, it would be among the
  // last two.
  const entries = local.building.list(history).slice(-2);
  assert.deepEqual(
    entries.map(({ module, modulePostId }) => [module, modulePostId]),
    [
      ['info', written],
      ['event', planned],
    ],
  );
  assert.deepEqual(badges(), [unreadNews + 1, unreadEvents + 1]);
  // Opening both brings the badges back to where they were, which shows that each post counted
  // once.
  for (const id of [written, planned]) await occupant.call('module-actu-view-by-id', null, id);
  assert.deepEqual(badges(), [unreadNews, unreadEvents]);
});
