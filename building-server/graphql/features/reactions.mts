/*
 * Keeps the reactions that people give to posts and answers who gave them. A request names a
 * module and a post, and findDiscussed runs on that pair before any reaction is read or written.
 * addLike stores or removes the caller's own reaction, while both liker queries go through
 * findLikers, once for the type asked or once for each of reactionTypes.
 */
import type { LikeableModules, LikeType } from '../../../src/graphql/generated/schema.ts';
import { reactionId, reactions, reactionTypes } from '../../building/reactions.mts';
import type { Caller } from '../caller.mts';
import { describeReactions, findUser } from '../describe.mts';
import { findDiscussed } from '../discussions.mts';
import { answer, type Feature } from '../feature.mts';

interface Target {
  module: LikeableModules;
  postId: string;
}

const findLikers = (caller: Caller, { module, postId }: Target, type: LikeType) => {
  const { building } = caller;
  findDiscussed(caller, module, postId);
  const userIds = building
    .list(reactions)
    .filter((one) => one.module === module && one.postId === postId && one.type === type)
    .map(({ userId }) => userId);
  // A user who can't be found drops out of users but stays in userIds, so the two lists can differ
  // in length.
  return { userIds, users: userIds.flatMap((userId) => findUser(building, userId) ?? []) };
};

const feature: Feature = {
  addLike: answer(({ module, postId, type, value }: Target & { type: LikeType; value?: boolean | null }, caller) => {
    const { building, user } = caller;
    findDiscussed(caller, module, postId);
    // The id holds no type, so a person has one reaction to a post: giving another type replaces
    // the first.
    const _id = reactionId(module, postId, user._id);
    if (value) building.put(reactions, { _id, module, postId, userId: user._id, type });
    else building.remove(reactions, _id);
    return describeReactions(caller, module, postId);
  }),
  getLikers: answer((target: Target & { type: LikeType }, caller) => findLikers(caller, target, target.type)),
  getAllLikers: answer((target: Target, caller) =>
    Object.fromEntries(reactionTypes.map((type) => [type, findLikers(caller, target, type)])),
  ),
};
export default feature;
