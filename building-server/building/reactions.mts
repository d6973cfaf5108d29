/*
 * Fills the forum with reactions that follow from the order of posts and people, without chance.
 */
import { type Building, type Row, table } from './building.mts';
import { peopleIn } from './people.mts';
import { forumPosts } from './posts/forum.mts';

export const reactionTypes = ['like', 'love', 'congrats', 'goodIdea'] as const;
type ReactionType = (typeof reactionTypes)[number];

/** What someone thinks of a post or a comment: one reaction each. */
interface Reaction extends Row {
  module: string;
  postId: string;
  userId: string;
  type: ReactionType;
}

/**
 * The same three parts give the same id, which keeps it to one reaction each.
 */
export const reactionId = (module: string, postId: string, userId: string) => `${module} ${postId} ${userId}`;

/**
 * The post at index 0 gets none. Index 1 skips one person and takes up to 5, whose types run love,
 * congrats, love, congrats, love; index 2 takes 1. The 4 is the length of reactionTypes.
 */
const createReactions = (building: Building): Reaction[] =>
  building.list(forumPosts).flatMap(({ _id: postId, condoId, authorId }, index) =>
    peopleIn(building, condoId)
      .filter((user) => user._id !== authorId)
      .slice(index, index + ((index * 5) % 9))
      .map(({ _id: userId }, place) => ({
        _id: reactionId('forum', postId, userId),
        module: 'forum',
        postId,
        userId,
        type: reactionTypes[(index + place * place) % 4] ?? 'like',
      })),
  );

export const reactions = table(createReactions);
