/*
 * Keeps a user's favourites as one record of ids under the user's own id, and reports of content
 * as separate records. Adding and removing both work out the whole new list and hand it to keep,
 * which checks its size, stores it and answers with the described people.
 */
import type { ReportInput } from '../../../src/graphql/generated/schema.ts';
import { newId } from '../../building/ids.mts';
import { users } from '../../building/people.mts';
import { favourites, type Report, reports } from '../../building/personalSettings.mts';
import { type Caller, refusal } from '../caller.mts';
import { findUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';

const mostFavourites = 50;

const favouritesOf = ({ building, user }: Caller) => building.get(favourites, user._id)?.userIds ?? [];
const describeFavourites = (caller: Caller) =>
  favouritesOf(caller).flatMap((userId) => findUser(caller.building, userId) ?? []);

/**
 * The size is checked before storing, so a refusal leaves the earlier list as it was: 50 ids pass,
 * 51 don't.
 */
const keep = (caller: Caller, userIds: string[]) => {
  if (userIds.length > mostFavourites) throw refusal('FAVORITE_USERS_LIMIT_REACH');
  caller.building.put(favourites, { _id: caller.user._id, userIds });
  return describeFavourites(caller);
};

const describeReport = (report: Report) => ({ ...report, createdAt: report.createdAt.toISOString() });

const feature: Feature = {
  myFavorites: answer((_: unknown, caller) => describeFavourites(caller)),
  addFavorites: answer(({ userIds }: { userIds: string[] }, caller) => {
    // One unknown id refuses the whole call before a favourite is stored.
    if (!userIds.every((id) => caller.building.get(users, id))) throw refusal('FAVORITE_USERS_NO_USER_FOUND');
    // The set drops repeats and keeps the first place of an id: [a, b] with [b, c] added gives [a,
    // b, c].
    return keep(caller, [...new Set([...favouritesOf(caller), ...userIds])]);
  }),
  removeFavorites: answer(({ userIds }: { userIds: string[] }, caller) =>
    keep(
      caller,
      favouritesOf(caller).filter((id) => !userIds.includes(id)),
    ),
  ),
  userReportedContent: answer(({ condoId }: { condoId?: string | null }, { building, user }) =>
    building
      .list(reports)
      .filter((report) => report.userId === user._id && (!condoId || report.condoId === condoId))
      .map(describeReport),
  ),
  reportContent: answer(({ report }: { report: ReportInput }, { building, user }) => {
    if (!user.condos.includes(report.condoId)) throw refusal('FORBIDDEN', 'Not one of your buildings');
    // blockContent is taken out here because it is stored under another name, isBlocked.
    const { blockContent, message, ...content } = report;
    const kept = building.put(reports, {
      ...content,
      _id: newId(),
      userId: user._id,
      message: message ?? '',
      isBlocked: blockContent ?? false,
      createdAt: new Date(),
    });
    return [describeReport(kept)];
  }),
};
export default feature;
