import type { KesuPostInput } from '../../../src/graphql/generated/schema.ts';
import type { Attachment } from '../attachments.mts';
import { type Row, table } from '../building.mts';
import { castVotes, writeExamples } from './feedFixtures.mts';

/** A post of the building feed; an announcement has a title. */
export interface FeedPost extends Row, Pick<KesuPostInput, 'announcement' | 'poll' | 'urlPreview'> {
  condoIds: string[];
  authorId: string;
  /** As the post editor writes it, or in markdown. */
  message: string;
  attachments: Attachment[];
  isCommentable: boolean;
  /** For a post that was planned; `scheduleDate` is in milliseconds. */
  schedule: { scheduleDate: number; timezone: string } | null;
  createdAt: Date;
  /** When everybody can read it. */
  postedAt: Date;
  updatedAt: Date;
}

export const feedPosts = table((building) => writeExamples(building).map(({ post }) => post));

/** The post that stands first in a building; `_id` is the building's. */
export const feedPins = table<Row & { postId: string | null }>((building) =>
  writeExamples(building).flatMap(({ post, example }) =>
    example.isPinned ? post.condoIds.map((condoId) => ({ _id: condoId, postId: post._id })) : [],
  ),
);

/** The options that somebody has chosen in a post's poll, in one of its buildings. */
export interface FeedVote extends Row {
  postId: string;
  condoId: string;
  userId: string;
  keys: string[];
}
export const feedVoteId = (postId: string, condoId: string, userId: string) => `${postId} ${condoId} ${userId}`;
export const feedVotes = table<FeedVote>((building) =>
  castVotes(building).map((vote) => ({ _id: feedVoteId(vote.postId, vote.condoId, vote.userId), ...vote })),
);
