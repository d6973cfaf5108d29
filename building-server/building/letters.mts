import { type Building, type Row, table } from './building.mts';
import { idOf, newId } from './ids.mts';
import { findByAddress, invited, type User, users } from './people.mts';

/** Where the links of the letters lead, in the client's web application; the letter's id follows. */
export const letterPaths = {
  invitation: '/login/set-password/',
  reset: '/login/reset-password/',
  validation: '/login/account-validation?token=',
  confirmation: '/reservation-confirm/',
  acceptance: '/?letter=',
  conciergeRequest: '/circles?letter=',
};

/** A mail with a link that works once. */
interface Letter extends Row {
  kind: keyof typeof letterPaths;
  userId: string;
  /** What it asks about. */
  bookingId?: string;
  /** It can be sent later than it was written. */
  sentAt: Date;
  isUsed: boolean;
  /** What it says, beside the link. */
  text?: string;
}

export const writeLetter = (_id: string, kind: Letter['kind'], { _id: userId }: User, sentAt = new Date()): Letter => ({
  _id,
  kind,
  userId,
  sentAt,
  isUsed: false,
});

/** Who has got a letter before the building opens. */
const recipients: [Letter['kind'], string][] = [
  ['invitation', invited],
  ['validation', 'pending@brightlane.test'],
];

export const letters = table<Letter>((building) =>
  recipients.flatMap(([kind, address]) => {
    const user = findByAddress(building, address);
    return user ? [writeLetter(idOf(`${kind} of ${user._id}`), kind, user)] : [];
  }),
);

export const sendLetter = (building: Building, kind: Letter['kind'], user: User, sentAt?: Date, text?: string) =>
  building.put(letters, { ...writeLetter(newId(), kind, user, sentAt), text });

/** The user whom an unused letter of this kind was sent to. */
export const findRecipient = (building: Building, kind: Letter['kind'], id: string) => {
  const letter = building.get(letters, id);
  return letter?.kind === kind && !letter.isUsed ? building.get(users, letter.userId) : undefined;
};
