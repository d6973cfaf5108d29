/*
 * Reads and switches a user's notification settings for a condo, and sends a test to one device.
 * Email and push share the same code: read and toggle each take a channel and return the resolver
 * for it.
 */
import { condos } from '../../building/condos.mts';
import { type Channel, email, push, settingsOf, switchNotification } from '../../building/notificationSettings.mts';
import { silencedId } from '../../building/notifications.mts';
import { pushDevices } from '../../building/pushDevices.mts';
import { deliver } from '../../building/pushService.mts';
import type { Caller } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

const describe = (channel: Channel, caller: Caller, condoId: string) => ({
  _id: silencedId(channel.name, caller.user._id, condoId),
  settings: settingsOf(channel, caller, condoId),
});

const read = (channel: Channel) =>
  answer(({ condoId }: { condoId: string }, caller) => describe(channel, caller, condoId));

const toggle = (channel: Channel) =>
  answer(({ condoId, notification, value }: { condoId: string; notification: string; value: boolean }, caller) => {
    // The switch comes before the description, so the answer already shows the new value.
    switchNotification(channel, caller, condoId, notification, value);
    return describe(channel, caller, condoId);
  });

const feature: Feature = {
  emailNotificationSettings: read(email),
  toggleEmailNotifications: toggle(email),
  pushNotificationSettings: read(push),
  togglePushNotifications: toggle(push),
  sendTestNotification: answer(({ playerId, condoId }: { playerId: string; condoId: string }, { building, user }) => {
    // An unknown device has no userId, so it answers false like a device of another user. Only the
    // caller's own devices can be sent to.
    if (building.get(pushDevices, playerId)?.userId !== user._id) return false;
    deliver(playerId, {
      title: building.get(condos, condoId)?.name ?? '',
      text: 'Notifications reach this device.',
      data: { type: 'test_pn', condoId },
    });
    return true;
  }),
};
export default feature;
