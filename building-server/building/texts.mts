import { type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';
import { users } from './people.mts';

/** The terms of service and the privacy policy that changed since a user read them in a building. */
interface UnreadTexts extends Row {
  cgu: boolean;
  privacyPolicy: boolean;
}
export const unreadTextsId = (userId: string, condoId: string) => `${userId} ${condoId}`;

export const unreadTexts = table<UnreadTexts>((building) => {
  const changed = building.get(condos, idOf('Quai Lumière'));
  return changed
    ? building.list(users).map(({ _id }) => ({ _id: unreadTextsId(_id, changed._id), cgu: false, privacyPolicy: true }))
    : [];
});
