import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';

export interface JoinedUser extends Pick<UserDocument, '_id' | 'profile' | 'avatar'> {
  userJoinedDate: Date;
}

/** Who joined a building in the week of the date, which goes to the server as it came. */
export const getWeeklyUsersJoined = (condoId: string, date: unknown) =>
  Meteor.call<JoinedUser[]>('get-weekly-users-joined', condoId, date);
