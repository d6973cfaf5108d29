/*
 * Fills the building feed with example posts, names the one that is pinned in each building, and
 * casts votes in the poll among them. A post's id is derived from its building and its place in
 * the list of examples, so the pin can point at a post without looking it up. The votes are built
 * from the posts table and take their ids from there.
 */
import type { KesuPostInput } from '../../src/graphql/generated/schema.ts';
import type { Attachment } from './attachments.mts';
import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';

/** A post of the building feed; an announcement has a title. */
export interface FeedPost extends Row, Pick<KesuPostInput, 'announcement' | 'poll' | 'urlPreview'> {
  condoIds: string[];
  authorId: string;
  message: string;
  attachments: Attachment[];
  isCommentable: boolean;
  /** When it appears, for a post that was planned. */
  schedule: { scheduleDate: string; timezone: string } | null;
  createdAt: Date;
  updatedAt: Date;
}

/** The post that stands first in a building; `_id` is the building's. */
export const feedPins = table<Row & { postId: string | null }>((building) =>
  condosWith(building, 'kesu').map((condoId) => ({ _id: condoId, postId: idOf(`kesu ${condoId} 0`) })),
);

/** The options that somebody has chosen in a post's poll. */
export interface FeedVote extends Row {
  postId: string;
  condoId: string;
  userId: string;
  /**
   * These match the `key` of the poll's options, which count from "1" and not from 0.
   */
  keys: string[];
}
/**
 * One row for each person, post and building: several choices go into its `keys`, not into more
 * rows.
 */
export const feedVoteId = (postId: string, condoId: string, userId: string) => `${postId} ${condoId} ${userId}`;

interface Example {
  message: string;
  title?: string;
  options?: string[];
}
/**
 * The order matters: `feedPins` builds its id with place 0, so whatever comes first here is the
 * pinned post, and the ages grow down the list.
 */
const examples: Example[] = [
  { title: 'Fire drill', message: 'On Thursday at ten the alarm rings. Please take the stairs and meet by the canal.' },
  { message: 'The terrace is open again. Bring your lunch! #terrace' },
  { message: 'What shall we plant on the roof?', options: ['Tomatoes', 'Lavender', 'Sunflowers'] },
  { message: 'Thank you for 300 books in the exchange shelf. #books' },
  { title: 'New bicycle racks', message: 'Forty more places wait for you behind the building.' },
];

const createPosts = (building: Building): FeedPost[] =>
  condosWith(building, 'kesu').flatMap((condoId) => {
    const people = peopleIn(building, condoId);
    // Authors are taken three apart: among four people the five posts go to places 0, 3, 2, 1 and
    // 0. With nobody in the building the author is an empty string.
    return examples.map(({ message, title, options }, index) => {
      // That is 3, 43, 83, 123 and 163 hours ago, so the list runs from new to old.
      const createdAt = new Date(Date.now() - (index * 40 + 3) * 3_600_000);
      return {
        _id: idOf(`kesu ${condoId} ${index}`),
        condoIds: [condoId],
        authorId: people[(index * 3) % people.length]?._id ?? '',
        message,
        attachments: [],
        isCommentable: true,
        announcement: title ? { title } : null,
        poll: options ? { options: options.map((option, place) => ({ key: `${place + 1}`, option })) } : null,
        schedule: null,
        createdAt,
        updatedAt: createdAt,
      };
    });
  });
export const feedPosts = table(createPosts);

/**
 * At most eleven people vote, those at places 3 to 13. A square leaves 0 or 1 when divided by 3,
 * so the keys are "1" or "2": with all eleven, four choose the first option, seven the second and
 * nobody the third.
 */
export const feedVotes = table<FeedVote>((building) =>
  building
    .list(feedPosts)
    .filter(({ poll }) => poll)
    .flatMap(({ _id: postId, condoIds: [condoId = ''] }) =>
      peopleIn(building, condoId)
        .slice(3, 14)
        .map(({ _id: userId }, place) => ({
          _id: feedVoteId(postId, condoId, userId),
          postId,
          condoId,
          userId,
          keys: [`${1 + ((place * place) % 3)}`],
        })),
    ),
);
