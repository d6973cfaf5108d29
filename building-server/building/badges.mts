import { type Building, type Row, table } from './building.mts';
import { users } from './people.mts';
import type { Asker } from './rights.mts';

/** What waits for a user in a building, by badge key: the counters that features keep. */
interface Badges extends Row {
  userId: string;
  condoId: string;
  counters: Record<string, number>;
}

const badgesId = (userId: string, condoId: string) => `${userId} ${condoId}`;

const badges = table<Badges>((building) =>
  building
    .list(users)
    .flatMap(({ _id: userId, condos }) =>
      condos.map((condoId) => ({ _id: badgesId(userId, condoId), userId, condoId, counters: {} })),
    ),
);

/** Raises what waits for people under a badge, or lowers it by a negative number, never below nothing. */
export const addToBadge = (building: Building, userIds: string[], condoId: string, badge: string, number = 1) => {
  for (const userId of userIds) {
    const _id = badgesId(userId, condoId);
    const { counters = {} } = building.get(badges, _id) ?? {};
    const count = Math.max((counters[badge] ?? 0) + number, 0);
    building.put(badges, { _id, userId, condoId, counters: { ...counters, [badge]: count } });
  }
};

type Count = (asker: Asker, condoId: string) => number;
const counts = new Map<string, Count>();

/** For what a look at the tables tells, such as posts that somebody hasn't opened: nobody has to keep a counter. */
export const countBadge = (badge: string, count: Count) => void counts.set(badge, count);

/** All that waits for somebody, by building. */
export const badgesOf = (asker: Asker) =>
  asker.user.condos.map((condoId) => ({
    _id: condoId,
    ...asker.building.get(badges, badgesId(asker.user._id, condoId))?.counters,
    ...Object.fromEntries([...counts].map(([badge, count]) => [badge, count(asker, condoId)])),
  }));
