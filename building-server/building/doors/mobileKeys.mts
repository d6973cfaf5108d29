import { type Row, table } from '../building.mts';

/** What a phone is given once to become an access card; `_id` is the code. */
interface KeyInvitation extends Row {
  userId: string;
  condoId: string;
}
export const keyInvitations = table<KeyInvitation>();

/** A phone to which somebody's card in a building was given. */
interface HidPhone extends Row {
  userId: string;
  condoId: string;
}
export const hidPhones = table<HidPhone>();
