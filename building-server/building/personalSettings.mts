import { type Row, table } from './building.mts';

/** The colleagues that someone has starred; `_id` is the user's. */
interface Favourites extends Row {
  userIds: string[];
}
export const favourites = table<Favourites>();

/** The notifications of a building that someone has switched off, by channel; without a row all are on. */
interface SilencedNotifications extends Row {
  silenced: string[];
}
export const silencedNotifications = table<SilencedNotifications>();

/** Something that a user has reported to the managers, and perhaps doesn't want to see again. */
export interface Report extends Row {
  userId: string;
  condoId: string;
  contentId: string;
  module: string;
  message: string;
  createdAt: Date;
  isBlocked: boolean;
}
export const reports = table<Report>();
