import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { condos } from '../../building/condos.mts';
import { type Channel as ChannelName, silencedId } from '../../building/notifications.mts';
import { silencedNotifications } from '../../building/personalSettings.mts';
import { pushDevices } from '../../building/pushDevices.mts';
import { deliver } from '../../building/pushService.mts';
import { hasRight } from '../../building/rights.mts';
import type { Caller } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

interface Channel {
  name: ChannelName;
  /** The right without which a notification isn't offered, for everybody or for one of the two roles. */
  rights: { everybody: Record<string, Right>; occupant?: Record<string, Right>; manager?: Record<string, Right> };
}

const email: Channel = {
  name: 'email',
  rights: {
    everybody: {
      forum_forum: 'forum.seeSubject',
      classifieds: 'ads.see',
      notif_emails_marketPlace: 'marketPlace.see',
      newFeed: 'kesu.see',
      requestCenter: 'requestCenter.see',
    },
    occupant: {
      incident: 'incident.see',
      actualite: 'actuality.see',
      reservation: 'reservation.see',
      msg_resident: 'messenger.writeToResident',
      msg_gestion: 'messenger.writeToManager',
    },
    manager: {
      incidents: 'incident.see',
      actualites: 'actuality.see',
      reservations: 'reservation.see',
      messenger: 'messenger.seeAllMsgEnterprise',
    },
  },
};

const push: Channel = {
  name: 'push',
  rights: {
    everybody: {
      actuality: 'actuality.see',
      incident: 'incident.see',
      forum: 'forum.seeSubject',
      ads: 'ads.see',
      reservation: 'reservation.see',
      messenger: 'messenger.writeToManager',
      marketPlace: 'marketPlace.see',
      usefulDocs: 'usefulDocs.see',
      attendance: 'attendance.see',
      requestCenter: 'requestCenter.see',
      vecosApi: 'vecosApi.see',
      newFeed: 'kesu.see',
    },
  },
};

const settingsId = ({ name }: Channel, { user }: Caller, condoId: string) => silencedId(name, user._id, condoId);

const offeredTo = ({ rights }: Channel, caller: Caller, condoId: string) => {
  const ofRole = rights[caller.user.role === 'manager' ? 'manager' : 'occupant'];
  return Object.entries({ ...rights.everybody, ...ofRole })
    .filter(([, right]) => hasRight(caller, condoId, right))
    .map(([notification]) => notification);
};

const describe = (channel: Channel, caller: Caller, condoId: string) => {
  const _id = settingsId(channel, caller, condoId);
  const silenced = caller.building.get(silencedNotifications, _id)?.silenced ?? [];
  return {
    _id,
    settings: Object.fromEntries(offeredTo(channel, caller, condoId).map((name) => [name, !silenced.includes(name)])),
  };
};

const read = (channel: Channel) =>
  answer(({ condoId }: { condoId: string }, caller) => describe(channel, caller, condoId));

const toggle = (channel: Channel) =>
  answer(({ condoId, notification, value }: { condoId: string; notification: string; value: boolean }, caller) => {
    const _id = settingsId(channel, caller, condoId);
    const changed = notification === 'all' ? offeredTo(channel, caller, condoId) : [notification];
    const before = caller.building.get(silencedNotifications, _id)?.silenced ?? [];
    const others = before.filter((name) => !changed.includes(name));
    caller.building.put(silencedNotifications, { _id, silenced: value ? others : [...others, ...changed] });
    return describe(channel, caller, condoId);
  });

const feature: Feature = {
  emailNotificationSettings: read(email),
  toggleEmailNotifications: toggle(email),
  pushNotificationSettings: read(push),
  togglePushNotifications: toggle(push),
  sendTestNotification: answer(({ playerId, condoId }: { playerId: string; condoId: string }, { building, user }) => {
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
