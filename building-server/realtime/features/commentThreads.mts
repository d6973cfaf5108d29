/*
 * Runs comment threads under forum posts, events and ads with one set of functions. A `Thread`
 * value holds what differs between the three: the module name, the client collection, the rights,
 * and how to find a post's author and condo. Reading, writing, editing and removing take that
 * value and work on a single shared table of comments. Changes are allowed according to the condo
 * stored with the post or comment, not the one the client sends.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { type Comment, comments } from '../../building/comments.mts';
import { newestFirst } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import { type NotificationData, notify } from '../../building/notifications.mts';
import { homeOf } from '../../building/posts/actuality.mts';
import { ads } from '../../building/posts/classifieds.mts';
import { events } from '../../building/posts/events.mts';
import { checkRight } from '../../building/rights.mts';
import { describeFiles } from '../../graphql/describe.mts';
import { checkCommentable, findDiscussed } from '../../graphql/discussions.mts';
import { findPost, notificationOf, summaryOf } from '../../graphql/forumPosts.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, optional, record, text } from '../shapes.mts';

/**
 * What a kind of post must supply to have comments. `module` is also stored on each comment and
 * used to pick the thread's rows, so changing it would cut a thread off from its existing
 * comments.
 */
interface Thread {
  module: string;
  /** The client collection of its comments. */
  collection: string;
  /**
   * Needed both to post and to edit.
   */
  writeRight: Right;
  /**
   * Asked only of someone who removes another person's comment.
   */
  deleteRight: Right;
  /** The author of a post that the caller may see, and what a notification about it says. */
  findPost(caller: Caller, postId: string): { authorId?: string; notification: NotificationData };
}

const ofForum: Thread = {
  module: 'forum',
  collection: 'forumCommentPosts',
  writeRight: 'forum.answerSubject',
  deleteRight: 'forum.deleteSubject',
  findPost(caller, postId) {
    // The bare name refers to the imported function, not to this method, so there is no recursion.
    const post = findPost(caller, postId);
    return { authorId: post.authorId, notification: notificationOf(post) };
  },
};
/**
 * Commenting on an event takes only the right to see events, as there is no separate right to
 * answer here.
 */
const ofEvents: Thread = {
  module: 'events',
  collection: 'event-comments',
  writeRight: 'actuality.see',
  deleteRight: 'actuality.delete',
  findPost(caller, postId) {
    const event = caller.building.get(events, postId);
    // An event's condo is worked out for the caller by `homeOf` rather than read from a field, so
    // it is this condo that the right is checked in.
    const condoId = (event && homeOf(caller, event)) ?? '';
    return { authorId: event?.createdBy, notification: { type: 'event-update', postId, condoId } };
  },
};
const ofAds: Thread = {
  module: 'ads',
  collection: 'classifiedsFeed',
  writeRight: 'ads.answer',
  deleteRight: 'ads.delete',
  // Destructuring from an empty object keeps a missing ad from throwing here; the author is then
  // undefined.
  findPost({ building }, postId) {
    const { condoId = '', createdBy: authorId } = building.get(ads, postId) ?? {};
    return { authorId, notification: { type: 'ads', postId, condoId } };
  },
};

/**
 * The client knows the author as `userId`. The module, post, condo and channel stay on the server.
 */
const describe = ({ _id, authorId, text: written, attachments, createdAt, updatedAt }: Comment) => ({
  _id,
  userId: authorId,
  text: written,
  attachments,
  createdAt,
  updatedAt,
});

/** The newest comments of a post first, with their authors. */
const threadOf = ({ module, collection }: Thread, param: string) => ({
  param,
  list(caller: Caller, postId: string) {
    findDiscussed(caller, module, postId);
    // All threads share one table, so both the module and the post must match; a post id alone
    // would not keep the kinds apart.
    const found = caller.building
      .list(comments)
      .filter((comment) => comment.module === module && comment.postId === postId)
      .sort(newestFirst);
    return listOf(found, (shown) => ({
      [collection]: shown.map(describe),
      users: describePeople(
        caller,
        shown.map(({ authorId }) => authorId),
      ),
    }));
  },
});

/** The comment belongs to the building of its post, whichever one the device names beside it. */
const write = (thread: Thread, caller: Caller, postId: string, written: string, given?: unknown[] | null) => {
  // The order matters: the post is checked first, then its condo is found, then the right is
  // checked there, and only after that is anything stored.
  checkCommentable(caller, thread.module, postId);
  const { authorId, notification } = thread.findPost(caller, postId);
  // Taken from the notification, so the right, the stored comment and the message all refer to the
  // same condo.
  const { condoId } = notification;
  checkRight(caller, condoId, thread.writeRight);
  const now = new Date();
  const { _id } = caller.building.put(comments, {
    _id: newId(),
    module: thread.module,
    postId,
    condoId,
    channel: 'public',
    authorId: caller.user._id,
    text: written,
    attachments: describeFiles(caller.building, thread.module, given),
    createdAt: now,
    updatedAt: now,
  });
  // Sent after the comment is stored, and skipped when the post has no known author. A comment
  // with empty text, such as one with only files, is summed up by the camera sign.
  if (authorId) notify(caller, [authorId], notification, summaryOf(caller, written || '📷'));
  return _id;
};

const find = ({ building }: Caller, id: string) => {
  const comment = building.get(comments, id);
  if (!comment) throw new ServerError(404, 'Comment not found');
  return comment;
};

const edit = (thread: Thread, caller: Caller, id: string, written: string, given?: unknown[] | null) => {
  const comment = find(caller, id);
  // No right lets someone else change a comment's words; even those who may delete it are refused.
  if (comment.authorId !== caller.user._id) throw new ServerError(403, 'Not yours');
  checkRight(caller, comment.condoId, thread.writeRight);
  // The given files replace the whole list of attachments, so files to be kept must be sent again.
  const attachments = describeFiles(caller.building, thread.module, given);
  caller.building.update(comments, id, { text: written, attachments, updatedAt: new Date() });
};

const remove = (thread: Thread, caller: Caller, id: string) => {
  const comment = find(caller, id);
  // Authors can remove their own comments without any right, even if they may no longer write.
  if (comment.authorId !== caller.user._id) checkRight(caller, comment.condoId, thread.deleteRight);
  caller.building.remove(comments, id);
};

const files = optional(list(anything));

/** The methods that write, edit and delete the comments of a thread. */
const methodsOf = (thread: Thread, [posting, editing, deleting]: [string, string, string]) => ({
  [posting]: method([text, text, text, files], (caller, _condoId, postId, written, given) =>
    write(thread, caller, postId, written, given),
  ),
  [editing]: method([text, text, text, files], (caller, _condoId, id, written, given) =>
    edit(thread, caller, id, written, given),
  ),
  [deleting]: method([text, text], (caller, _condoId, id) => remove(thread, caller, id)),
});

/**
 * Event and ad methods share `methodsOf` because their arguments come in the same order, with a
 * condo id that is ignored. The forum methods take a single record instead, so they are written
 * out, but end in the same three functions.
 */
const feature: Feature = {
  publications: pagedPublications({
    'forum-comments': threadOf(ofForum, 'postId'),
    'event-comments': threadOf(ofEvents, 'postId'),
    'ad-comments': threadOf(ofAds, 'classifiedId'),
  }),
  methods: {
    ...methodsOf(ofEvents, ['postEventComment', 'editEventComment', 'deleteEventComment']),
    ...methodsOf(ofAds, ['replyClassified', 'editClassifiedAnswer', 'deleteClassifiedAnswer']),
    forumCommentPost: method([record({ postId: text, comment: text, filesId: files })], (caller, given) =>
      write(ofForum, caller, given.postId, given.comment, given.filesId),
    ),
    modifComment: method([record({ commentId: text, newEdit: text, filesId: files })], (caller, comment) =>
      edit(ofForum, caller, comment.commentId, comment.newEdit, comment.filesId),
    ),
    removeComment: method([record({ commentId: text })], (caller, { commentId }) => remove(ofForum, caller, commentId)),
  },
};
export default feature;
