/*
 * Follows what one person's action changes on other people's devices: status, phone numbers,
 * blocks, notifications and badges, and lastly the building's history. The tests share one
 * building and sign in fresh devices for what they need. Some steps go through a device, others
 * straight to the building, where the test needs control over who caused something.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { history } from '../building/history.mts';
import { idOf } from '../building/ids.mts';
import { notify, silencedId } from '../building/notifications.mts';
import { findByAddress } from '../building/people.mts';
import { silencedNotifications } from '../building/personalSettings.mts';
import { listen } from '../building/pushService.mts';
import { openForTests } from './testBuilding.mts';
import type { Device } from './testDevice.mts';

const local = await openForTests();
const { signIn } = local;
const condoId = idOf('Brightlane House');

test('people are seen alike everywhere: numbers by managers, who is there, and who has blocked me', async () => {
  const [occupant, traveller, manager] = [await signIn('occupant'), await signIn('traveller'), await signIn('manager')];
  const request = { condoId, pageNumber: 0, filterCriteria: { name: 'olivia' }, id: 1 };
  await Promise.all([traveller, manager].map((device) => device.subscribe('condo-users', request)));
  const see = (device: Device) => device.held('users').find(({ id }) => id === occupant.id);
  const telOf = (device: Device) => (see(device)?.profile as { tel?: string } | undefined)?.tel;
  assert.equal(telOf(traveller), undefined);
  assert.ok(telOf(manager));
  assert.deepEqual(see(traveller)?.status, { online: true, idle: false });
  // The wait is set up before the logout, since the change may arrive while that call is still
  // being answered.
  const left = traveller.nextChange('users');
  await occupant.call('logout');
  await left;
  assert.deepEqual(see(traveller)?.status, { online: false, idle: false });

  const blocked = traveller.nextChange('users');
  await manager.call('blockUser', traveller.id);
  await blocked;
  // The block shows on the blocked person's own document, as the id of whoever blocked.
  assert.deepEqual(traveller.held('users').find(({ id }) => id === traveller.id)?.blockedBy, [manager.id]);
});

test('a notification comes to the devices of those meant, unless they caused it or want none', async () => {
  const [occupant, traveller] = [await signIn('occupant'), await signIn('traveller')];
  const received: unknown[] = [];
  for (const { id, call } of [occupant, traveller]) {
    // The name registered here must equal the one listened to below, as it is what ties a
    // notification to a person.
    await call('registerUserPushNotification', `phone of ${id}`, 'Brightlane');
    listen(`phone of ${id}`, ({ title, text, data }) => received.push([id, title, text, data.postId]));
  }
  const user = findByAddress(local.building, 'traveller@brightlane.test');
  // The traveller is passed as the one who causes every notification.
  const tell = (userIds: string[], postId: string) =>
    notify({ building: local.building, user }, userIds, { type: 'forum', postId, condoId }, 'An answer');
  // Of the two people meant by 'first' only the occupant is told, as the traveller caused it;
  // 'second' is meant for the traveller alone and reaches nobody.
  tell([occupant.id, traveller.id], 'first');
  tell([traveller.id], 'second');
  const _id = silencedId('push', occupant.id, condoId);
  // Silenced only after 'first' has come through, so that the same type is seen both delivered and
  // held back.
  local.building.put(silencedNotifications, { _id, silenced: ['forum'] });
  tell([occupant.id], 'third');
  assert.deepEqual(received, [[occupant.id, 'Brightlane House', 'An answer', 'first']]);
});

test('a badge rises and falls on open devices', async () => {
  const [occupant, traveller] = [await signIn('occupant'), await signIn('traveller')];
  await occupant.subscribe('default');
  // Gives the occupant's badge once it has changed, whichever device made the call, together with
  // the answer to that call.
  const countAfter = async (device: Device, ...call: Parameters<Device['call']>) => {
    const changed = occupant.nextChange('residentBadges');
    const answer = await device.call(...call);
    await changed;
    return [occupant.held('residentBadges').find(({ id }) => id === condoId)?.messenger_personnal, answer];
  };
  const message = { target: 'occupant', condoId, message: 'Tea?', files: [], destinataires: [occupant.id] };
  const [before, conversationId] = await countAfter(traveller, 'addMessage', message);
  const [after] = await countAfter(occupant, 'updateLastVisit', conversationId);
  // The counts are compared with each other, so messages that were unread beforehand do not
  // matter.
  assert.equal(after, Number(before) - 1);
});

test('who accepts somebody is in the history of the building', async () => {
  const manager = await signIn('manager');
  const pending = findByAddress(local.building, 'pending@brightlane.test');
  await manager.call('newResidentUserConfirm', pending?._id, condoId);
  const entry = local.building.list(history).at(-1);
  const expected = {
    userId: manager.id,
    action: 'acceptedOccupant',
    modulePostId: pending?._id,
    detail: 'Pablo Ibáñez',
  };
  // Laying the expected fields over the entry leaves it equal to itself only if it held them
  // already; its other fields are not checked.
  assert.deepEqual({ ...entry, ...expected }, entry);
});
