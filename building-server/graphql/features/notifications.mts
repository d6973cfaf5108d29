import { idOf } from '../../building/ids.mts';
import { silencedNotifications } from '../../building/personalSettings.mts';
import { type Caller, hasRight } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

interface Channel {
  name: string;
  /** The right without which a notification isn't offered, for everybody or for one of the two roles. */
  rights: { everybody: Record<string, string>; occupant?: Record<string, string>; manager?: Record<string, string> };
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

const settingsId = ({ name }: Channel, { user }: Caller, condoId: string) => idOf(`${name} ${user._id} ${condoId}`);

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
  // No push service leads from here to a browser.
  sendTestNotification: answer(() => false),
};
export default feature;
