/*
 * Builds the forum's posts from examples and decides who may read them. `writeExamples` makes the
 * posts for each condo with a forum and keeps the example, the occupants and the place beside each
 * one, so that the posts table, files, comments and views all start from the same list.
 * `canSeePost` holds the reading rule, which `readersOf` and the unread badge share. The badge
 * also depends on the rows in `views`: a post counts until its reader has one.
 */
import type { Attachment } from '../attachments.mts';
import { countBadge } from '../badges.mts';
import { type Building, once, type Row, table } from '../building.mts';
import { comments } from '../comments.mts';
import { condos, condosWith } from '../condos.mts';
import { attachExamples, openedBy, papersOf, writeThread, writtenAt } from '../examples.mts';
import { files } from '../files.mts';
import { idOf } from '../ids.mts';
import { managersIn, peopleIn, type User } from '../people.mts';
import { type Asker, hasRight } from '../rights.mts';
import { isInOneOf } from '../userGroups.mts';
import { viewId, views } from '../views.mts';
import { type ForumExample, forumExamplesOf } from './forumExamples.mts';

export interface Poll {
  inputs: string[];
  /**
   * Null for a poll that stays open.
   */
  endDate: Date | null;
  othersCanAddOptions: boolean;
  canSelectManyOptions: boolean;
  /** The options that each voter has chosen, by their place in `inputs`. */
  votes: Record<string, number[]>;
}

export interface ForumPost extends Row {
  condoId: string;
  authorId: string;
  /** A poll's question, or the text of a post; in markdown. */
  message: string;
  attachments: Attachment[];
  /**
   * Missing when the post is no poll.
   */
  poll?: Poll;
  pinned: boolean;
  /** The user groups that see it, beside the managers; everybody when there is none. */
  visibleToUserGroups: string[];
  createdAt: Date;
  /**
   * Present only on edited posts.
   */
  editedAt?: Date;
}

const hour = 3_600_000;

/** The first option is liked, the second one more. */
const choices = [1, 0, 1, 2, 1, 0, 3, 1, 2, 0, 1, 1, 0, 2, 1];

/**
 * `ends` is in days from now, less 0.1: 3 closes in 2.9 days, and 0 has closed 2.4 hours ago. Each
 * voter gets a single choice, even where several are allowed. The remainder keeps it inside the
 * list: with 3 inputs, choice 3 becomes 0.
 */
const readPoll = ({ poll }: ForumExample, voters: User[]): Poll | undefined =>
  poll && {
    inputs: poll.inputs,
    endDate: poll.ends === undefined ? null : new Date(Date.now() + (poll.ends - 0.1) * 24 * hour),
    othersCanAddOptions: poll.isOpenToOptions ?? false,
    canSelectManyOptions: poll.takesSeveral ?? false,
    votes: Object.fromEntries(voters.map(({ _id }, place) => [_id, [(choices[place] ?? 0) % poll.inputs.length]])),
  };

interface Written {
  post: ForumPost;
  example: ForumExample;
  occupants: User[];
  /** Its place from the newest. */
  index: number;
}

/**
 * The order of the examples is the order of age, as `index` goes to `writtenAt` and later to the
 * helpers for threads and views.
 */
const writeExamples = once((building): Written[] =>
  condosWith(building, 'forum').flatMap((condoId) => {
    const occupants = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    const managers = managersIn(building, condoId);
    return forumExamplesOf(building.get(condos, condoId)?.info?.countryIso).map((example, index) => {
      const authors = example.isOfficial ? managers : occupants;
      const createdAt = writtenAt(index);
      // The key for `_id` holds the place and not the text, so an example inserted at the top
      // shifts the ids of those below it. Voters are occupants 2 to 16 at most, one for each entry
      // in `choices`; the first two never vote. Authors are taken in steps of 7, and the id is
      // empty when there are none. A group's id includes the condo, so groups of the same name in
      // two condos stay apart.
      const post = {
        _id: idOf(`forum ${condoId} ${index}`),
        condoId,
        authorId: authors[(index * 7) % authors.length]?._id ?? '',
        message: example.text,
        attachments: attachExamples('forum', example),
        poll: readPoll(example, occupants.slice(2, 2 + choices.length)),
        pinned: example.isPinned ?? false,
        visibleToUserGroups: example.group ? [idOf(`group ${example.group} ${condoId}`)] : [],
        createdAt,
        ...(example.isEdited && { editedAt: new Date(createdAt.getTime() + hour) }),
      };
      return { post, example, occupants, index };
    });
  }),
);

export const forumPosts = table((building) => writeExamples(building).map(({ post }) => post));

files.bring((building) => papersOf(writeExamples(building).map(({ example }) => example)));

// The shared helper is given the author as `createdBy`, a field that a forum post itself doesn't
// have.
comments.bring((building) =>
  writeExamples(building).flatMap(({ post, example, occupants, index }) =>
    writeThread('forum', { ...post, createdBy: post.authorId }, example.thread, occupants, index),
  ),
);

// Nobody has opened the newest two, nor everything else.
views.bring((building) =>
  writeExamples(building).flatMap(({ post, occupants, index }) =>
    index > 1 ? openedBy(post._id, { ...post, createdBy: post.authorId }, occupants, index) : [],
  ),
);

/** Whether somebody may read a post. */
export const canSeePost = (asker: Asker, { condoId, authorId, visibleToUserGroups }: ForumPost) => {
  const { building, user } = asker;
  // Comes before the other rules, so without this right even the author or a manager is refused.
  if (!hasRight(asker, condoId, 'forum.seeSubject')) return false;
  return (
    authorId === user._id ||
    user.role === 'manager' ||
    visibleToUserGroups.length === 0 ||
    isInOneOf(building, visibleToUserGroups, user._id)
  );
};

/** The people whom a post concerns, beside its author. */
export const readersOf = (building: Building, post: ForumPost) =>
  peopleIn(building, post.condoId)
    .filter((user) => user._id !== post.authorId && canSeePost({ building, user }, post))
    .map(({ _id }) => _id);

// The devices of managers don't tell what they open.
countBadge('forum', (asker, condoId) => {
  const { building, user } = asker;
  if (user.role === 'manager') return 0;
  // Counts what others wrote in this condo, what the user may read and what has no view under the
  // user's id yet. A post restricted to a group doesn't show up in the number for somebody outside
  // it.
  return building
    .list(forumPosts)
    .filter((post) => post.condoId === condoId && post.authorId !== user._id)
    .filter((post) => !building.get(views, viewId(post._id, user._id)) && canSeePost(asker, post)).length;
});
