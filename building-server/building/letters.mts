import { type Building, type Row, table } from './building.mts';
import { idOf, newId } from './ids.mts';
import { invited, type User, users } from './people.mts';

/** Where the links of the letters lead, in the client's web application; the letter's id follows. */
export const letterPaths = {
  invitation: '/login/set-password/',
  reset: '/login/reset-password/',
};

/** A mail with a link that works once. */
export interface Letter extends Row {
  kind: keyof typeof letterPaths;
  userId: string;
  sentAt: Date;
  isUsed: boolean;
}

export const letters = table<Letter>((building) =>
  building
    .list(users)
    .filter(({ emails }) => emails[0]?.address === invited)
    .map(({ _id }) => ({
      _id: idOf(`invitation of ${_id}`),
      kind: 'invitation',
      userId: _id,
      sentAt: new Date(),
      isUsed: false,
    })),
);

export const sendLetter = (building: Building, kind: Letter['kind'], user: User) =>
  building.put(letters, { _id: newId(), kind, userId: user._id, sentAt: new Date(), isUsed: false });

/** The user whom an unused letter of this kind was sent to. */
export const findRecipient = (building: Building, kind: Letter['kind'], id: string) => {
  const letter = building.get(letters, id);
  return letter?.kind === kind && !letter.isUsed ? building.get(users, letter.userId) : undefined;
};
