import type { Building } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';
import { type User, users } from './people.mts';
import { silencedNotifications } from './personalSettings.mts';
import { pushDevices } from './pushDevices.mts';
import { deliver } from './pushService.mts';

/** What the application reads to open the right screen: most need the id of a post, each module says which members. */
export interface NotificationData {
  /** The kind of notification; `comments` also needs the module. */
  type: string;
  condoId: string;
  module?: string;
  postId?: string;
  [member: string]: unknown;
}

export type Channel = 'email' | 'push';

export const silencedId = (channel: Channel, userId: string, condoId: string) =>
  idOf(`${channel} ${userId} ${condoId}`);

/** The switches of the notifications that go by another name. */
const switches: Record<string, string> = {
  comments: 'newFeed',
  'event-update': 'actuality',
  kesu: 'newFeed',
  'marketPlace-manager': 'marketPlace',
};

const isSilenced = (building: Building, userId: string, { type, module, condoId }: NotificationData) => {
  const name = (type === 'comments' && module) || type;
  const silenced = building.get(silencedNotifications, silencedId('push', userId, condoId))?.silenced ?? [];
  return silenced.includes(switches[name] ?? name);
};

/**
 * Sends a notification to people's devices, but to nobody who caused it, has left the building, or has switched this
 * kind off. `text` is what they read under the name of the building.
 */
export const notify = (
  { building, user }: { building: Building; user?: User },
  userIds: string[],
  data: NotificationData,
  text: string,
) => {
  const title = building.get(condos, data.condoId)?.name ?? '';
  for (const { _id, userId } of building.list(pushDevices)) {
    const isPresent = building.get(users, userId)?.condos.includes(data.condoId);
    if (!isPresent || userId === user?._id || !userIds.includes(userId)) continue;
    if (!isSilenced(building, userId, data)) deliver(_id, { title, text, data });
  }
};
