import { hasEnoughBadges } from '../../building/doors/accessBadges.mts';
import { idOf } from '../../building/ids.mts';
import { answer, type Feature } from '../feature.mts';

interface People {
  userIds: string[];
}

/** What opens the doors of an outside access system for each of these people. */
const feature: Feature = {
  vaubanHasEnoughIdentifiers: answer(({ condoId, userIds }: People & { condoId: string }, { building }) =>
    hasEnoughBadges(building, condoId, userIds),
  ),
  vaubanGetIdentifiersByUserIds: answer(({ userIds }: People) =>
    Object.fromEntries(userIds.map((userId) => [userId, `V-${idOf(userId).slice(0, 6)}`])),
  ),
};
export default feature;
