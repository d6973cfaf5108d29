import type { Right } from '../../src/core/buildings/rightNames.ts';
import { type Channel as ChannelName, silencedId } from './notifications.mts';
import { silencedNotifications } from './personalSettings.mts';
import { type Asker, hasRight } from './rights.mts';

export interface Channel {
  name: ChannelName;
  /** The right without which a notification isn't offered, for everybody or for one of the two roles. */
  rights: { everybody: Record<string, Right>; occupant?: Record<string, Right>; manager?: Record<string, Right> };
}

export const email: Channel = {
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

export const push: Channel = {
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

const offeredTo = ({ rights }: Channel, asker: Asker, condoId: string) => {
  const ofRole = rights[asker.user.role === 'manager' ? 'manager' : 'occupant'];
  return Object.entries({ ...rights.everybody, ...ofRole })
    .filter(([, right]) => hasRight(asker, condoId, right))
    .map(([notification]) => notification);
};

/** What is offered to somebody in a building, and whether it is on. */
export const settingsOf = (channel: Channel, asker: Asker, condoId: string) => {
  const { silenced = [] } =
    asker.building.get(silencedNotifications, silencedId(channel.name, asker.user._id, condoId)) ?? {};
  return Object.fromEntries(offeredTo(channel, asker, condoId).map((name) => [name, !silenced.includes(name)]));
};

/** Switches one notification on or off, or "all". */
export const switchNotification = (
  channel: Channel,
  asker: Asker,
  condoId: string,
  notification: string,
  isOn: boolean,
) => {
  const _id = silencedId(channel.name, asker.user._id, condoId);
  const changed = notification === 'all' ? offeredTo(channel, asker, condoId) : [notification];
  const before = asker.building.get(silencedNotifications, _id)?.silenced ?? [];
  const others = before.filter((name) => !changed.includes(name));
  asker.building.put(silencedNotifications, { _id, silenced: isOn ? others : [...others, ...changed] });
};
