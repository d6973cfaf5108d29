/*
 * Turns the forum's examples into posts, and into the papers, comments and views that go with
 * them, then decides who may read a post and how many unread ones a badge shows. `writeExamples`
 * is the common source: each of the four tables runs it anew instead of passing rows along. That
 * works because ids depend on the building and the place in the list, not on the time, so comments
 * and views find their post. The reading rule in `canSeePost` serves both the list of readers and
 * the badge.
 */
import { type Attachment, attach } from './attachments.mts';
import { countBadge } from './badges.mts';
import { type Building, type Row, table } from './building.mts';
import { type Comment, comments } from './comments.mts';
import { condos, condosWith } from './condos.mts';
import { files, type StoredFile } from './files.mts';
import { type ForumExample, forumExamplesOf } from './forumExamples.mts';
import { idOf } from './ids.mts';
import { writePdf } from './pdf.mts';
import { managersIn, peopleIn, type User } from './people.mts';
import { pictureFile } from './pictures.mts';
import { type Asker, hasRight } from './rights.mts';
import { userGroups } from './userGroups.mts';
import { viewId, views } from './views.mts';

export interface Poll {
  inputs: string[];
  /**
   * Null for a poll that stays open without an end.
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
   * Left out for a plain post; its presence is what makes `message` a question.
   */
  poll?: Poll;
  pinned: boolean;
  /** The user groups that see it, beside the managers; everybody when there is none. */
  visibleToUserGroups: string[];
  createdAt: Date;
  editedAt?: Date;
}

const hour = 3_600_000;
const day = 24 * hour;

/** The newest was written just now, the others in the working hours of the last weeks. */
const writtenAt = (index: number) => {
  // Half an hour ago; the formula below would give a negative number of days for place 0.
  if (index === 0) return new Date(Date.now() - hour / 2);
  // Three quarters of a day lie between posts. Place 1 gives 0, so yesterday at 16:36; place 2
  // gives 0.75, so yesterday at 09:06; place 3 gives 1.5, so two days ago at 11:36.
  const daysAgo = (index - 1) * 0.75;
  // Rounding down to whole days since the epoch gives midnight in UTC, so the hours are UTC too,
  // not those of the building's clock.
  const midnight = Math.floor(Date.now() / day) * day;
  return new Date(midnight - (1 + Math.floor(daysAgo)) * day + (16.6 - (daysAgo % 1) * 10) * hour);
};

/**
 * The id comes from the name and the first line alone. Two papers that share both count as one
 * file, even when their later lines differ.
 */
const paperFile = ({ name, lines }: NonNullable<ForumExample['paper']>): StoredFile => ({
  _id: idOf(`paper ${name} ${lines[0]}`),
  name,
  mime: 'application/pdf',
  content: writePdf([lines.map((line) => line.replaceAll('’', "'"))]), // which its font lacks
});

/** The first option is liked, the second one more. */
const choices = [1, 0, 1, 2, 1, 0, 3, 1, 2, 0, 1, 1, 0, 2, 1];

/**
 * The end lies a tenth of a day before the whole number: `ends` of 3 closes in 2.9 days, and 0
 * closed 2.4 hours ago. The remainder keeps each choice within the options: with two of them a 3
 * becomes 1 and a 2 becomes 0, so fifteen voters split into 7 and 8.
 */
const readPoll = ({ poll }: ForumExample, voters: User[]): Poll | undefined =>
  poll && {
    inputs: poll.inputs,
    endDate: poll.ends === undefined ? null : new Date(Date.now() + (poll.ends - 0.1) * day),
    othersCanAddOptions: poll.isOpenToOptions ?? false,
    canSelectManyOptions: poll.takesSeveral ?? false,
    votes: Object.fromEntries(voters.map(({ _id }, place) => [_id, [(choices[place] ?? 0) % poll.inputs.length]])),
  };

/**
 * Keeps beside the post what its row doesn't hold but its thread and its views need: the example
 * with its lines, the occupants to choose from, and the place that varies the choice.
 */
interface Written {
  post: ForumPost;
  example: ForumExample;
  occupants: User[];
  /** Its place from the newest. */
  index: number;
}

const writeExamples = (building: Building): Written[] =>
  condosWith(building, 'forum').flatMap((condoId) => {
    // Managers stay out of this list, so they write no ordinary posts or comments here, vote in no
    // poll and leave no views.
    const occupants = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    const managers = managersIn(building, condoId);
    return forumExamplesOf(building.get(condos, condoId)?.info?.countryIso).map((example, index) => {
      // Whoever writes is picked from this list in steps of seven, and is an empty string when the
      // list is empty.
      const authors = example.isOfficial ? managers : occupants;
      const createdAt = writtenAt(index);
      // Pictures come first and the paper last, which is the order of the attachments.
      const attached = [
        ...(example.pictures ?? []).map(pictureFile),
        ...(example.paper ? [paperFile(example.paper)] : []),
      ];
      const post = {
        _id: idOf(`forum ${condoId} ${index}`),
        condoId,
        authorId: authors[(index * 7) % authors.length]?._id ?? '',
        message: example.text,
        attachments: attached.map((file) => attach('forum', file)),
        poll: readPoll(example, occupants.slice(2, 2 + choices.length)),
        pinned: example.isPinned ?? false,
        visibleToUserGroups: example.group ? [idOf(`group ${example.group} ${condoId}`)] : [],
        createdAt,
        ...(example.isEdited && { editedAt: new Date(createdAt.getTime() + hour) }),
      };
      return { post, example, occupants, index };
    });
  });

export const forumPosts = table((building) => writeExamples(building).map(({ post }) => post));

files.bring((building) => {
  // Examples are repeated in each building, so the same paper turns up once for each; the map by
  // id keeps one of them.
  const papers = writeExamples(building).flatMap(({ example: { paper } }) => (paper ? [paperFile(paper)] : []));
  return [...new Map(papers.map((paper) => [paper._id, paper])).values()];
});

/**
 * The id of a comment holds its post and its place in the thread, so a line inserted in the middle
 * shifts the ids of those after it.
 */
const writeThread = ({ post, example: { thread = [] }, occupants, index }: Written): Comment[] =>
  thread.map((line, place) => {
    const isOwn = line.startsWith('- ');
    // Without the author, so that nobody seems to answer themselves in a line that has no dash.
    const others = occupants.filter(({ _id }) => _id !== post.authorId);
    const age = Date.now() - post.createdAt.getTime();
    // Normally 42 minutes apart. When the post is younger than 6.3 hours, each comment takes a
    // ninth of its age instead: after 30 minutes the first stands at 3 minutes 20 seconds. Up to
    // nine lines therefore stay out of the future.
    const createdAt = new Date(post.createdAt.getTime() + Math.min((place + 1) * 0.7 * hour, (age * (place + 1)) / 9));
    return {
      _id: idOf(`comment ${post._id} ${place}`),
      module: 'forum',
      postId: post._id,
      condoId: post.condoId,
      channel: 'public',
      authorId: isOwn ? post.authorId : (others[(index * 5 + place * 3) % others.length]?._id ?? ''),
      text: isOwn ? line.slice(2) : line,
      attachments: [],
      createdAt,
      updatedAt: createdAt,
    };
  });
comments.bring((building) => writeExamples(building).flatMap(writeThread));

// Nobody has opened the newest two, nor everything else.
views.bring((building) =>
  writeExamples(building).flatMap(({ post: { _id: targetId, authorId, createdAt }, occupants, index }) =>
    occupants
      .filter(({ _id }, place) => index > 1 && _id !== authorId && (place + index) % 8 > 0)
      .map(({ _id: userId }) => ({
        _id: viewId(targetId, userId),
        targetId,
        userId,
        count: 1,
        lastView: createdAt,
      })),
  ),
);

/** Whether somebody may read a post. */
export const canSeePost = (asker: Asker, { condoId, authorId, visibleToUserGroups }: ForumPost) => {
  const { building, user } = asker;
  // Comes before the other conditions, so even the author and managers need this right.
  if (!hasRight(asker, condoId, 'forum.seeSubject')) return false;
  // A group that no longer exists gives undefined, which counts as not being a member.
  const isMember = (groupId: string) => building.get(userGroups, groupId)?.memberIds.includes(user._id);
  return (
    authorId === user._id ||
    user.role === 'manager' ||
    visibleToUserGroups.length === 0 ||
    visibleToUserGroups.some(isMember)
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
  // Zero whatever they have read, since for them a missing view says nothing.
  if (user.role === 'manager') return 0;
  return building
    .list(forumPosts)
    .filter((post) => post.condoId === condoId && post.authorId !== user._id)
    .filter((post) => !building.get(views, viewId(post._id, user._id)) && canSeePost(asker, post)).length;
});
