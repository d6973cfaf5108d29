import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { type Comment, comments } from '../../building/comments.mts';
import { newestFirst } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { checkRight } from '../../building/rights.mts';
import { describeFiles } from '../../graphql/describe.mts';
import { checkCommentable, findDiscussed } from '../../graphql/discussions.mts';
import { findPost, notificationOf, summaryOf } from '../../graphql/forumPosts.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, optional, record, text } from '../shapes.mts';

interface Thread {
  module: string;
  /** The client collection of its comments. */
  collection: string;
  seeRight: Right;
  writeRight: Right;
  deleteRight: Right;
}

const forum: Thread = {
  module: 'forum',
  collection: 'forumCommentPosts',
  seeRight: 'forum.seeSubject',
  writeRight: 'forum.answerSubject',
  deleteRight: 'forum.deleteSubject',
};
const events: Thread = {
  module: 'events',
  collection: 'event-comments',
  seeRight: 'actuality.see',
  writeRight: 'actuality.see',
  deleteRight: 'actuality.delete',
};
const ads: Thread = {
  module: 'ads',
  collection: 'classifiedsFeed',
  seeRight: 'ads.see',
  writeRight: 'ads.answer',
  deleteRight: 'ads.delete',
};

const describe = ({ _id, authorId, text: written, attachments, createdAt, updatedAt }: Comment) => ({
  _id,
  userId: authorId,
  text: written,
  attachments,
  createdAt,
  updatedAt,
});

/** The newest comments of a post first, with their authors. */
const threadOf = ({ module, collection, seeRight }: Thread, param: string) => ({
  param,
  list(caller: Caller, postId: string) {
    findDiscussed(caller, module, postId);
    const found = caller.building
      .list(comments)
      .filter((comment) => comment.module === module && comment.postId === postId)
      .sort(newestFirst);
    for (const condoId of new Set(found.map((comment) => comment.condoId))) checkRight(caller, condoId, seeRight);
    return listOf(found, (shown) => ({
      [collection]: shown.map(describe),
      users: describePeople(
        caller,
        shown.map(({ authorId }) => authorId),
      ),
    }));
  },
});

const write = (
  thread: Thread,
  caller: Caller,
  condoId: string,
  postId: string,
  written: string,
  given?: unknown[] | null,
) => {
  checkRight(caller, condoId, thread.writeRight);
  checkCommentable(caller, thread.module, postId);
  const now = new Date();
  return caller.building.put(comments, {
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
  })._id;
};

const find = ({ building }: Caller, id: string) => {
  const comment = building.get(comments, id);
  if (!comment) throw new ServerError(404, 'Comment not found');
  return comment;
};

const edit = (thread: Thread, caller: Caller, id: string, written: string, given?: unknown[] | null) => {
  const comment = find(caller, id);
  if (comment.authorId !== caller.user._id) throw new ServerError(403, 'Not yours');
  checkRight(caller, comment.condoId, thread.writeRight);
  const attachments = describeFiles(caller.building, thread.module, given);
  caller.building.update(comments, id, { text: written, attachments, updatedAt: new Date() });
};

const remove = (thread: Thread, caller: Caller, id: string) => {
  const comment = find(caller, id);
  if (comment.authorId !== caller.user._id) checkRight(caller, comment.condoId, thread.deleteRight);
  caller.building.remove(comments, id);
};

const files = optional(list(anything));

/** The methods that write, edit and delete the comments of a thread. */
const methodsOf = (thread: Thread, [posting, editing, deleting]: [string, string, string]) => ({
  [posting]: method([text, text, text, files], (caller, condoId, postId, written, given) =>
    write(thread, caller, condoId, postId, written, given),
  ),
  [editing]: method([text, text, text, files], (caller, _condoId, id, written, given) =>
    edit(thread, caller, id, written, given),
  ),
  [deleting]: method([text, text], (caller, _condoId, id) => remove(thread, caller, id)),
});

const feature: Feature = {
  publications: pagedPublications({
    'forum-comments': threadOf(forum, 'postId'),
    'event-comments': threadOf(events, 'postId'),
    'ad-comments': threadOf(ads, 'classifiedId'),
  }),
  methods: {
    ...methodsOf(events, ['postEventComment', 'editEventComment', 'deleteEventComment']),
    ...methodsOf(ads, ['replyClassified', 'editClassifiedAnswer', 'deleteClassifiedAnswer']),
    // The comment belongs to the building of its post, whichever one the device names beside it.
    forumCommentPost: method([record({ postId: text, comment: text, filesId: files })], (caller, given) => {
      const post = findPost(caller, given.postId);
      const commentId = write(forum, caller, post.condoId, post._id, given.comment, given.filesId);
      notify(caller, [post.authorId], notificationOf(post), summaryOf(caller, given.comment || '📷'));
      return commentId;
    }),
    modifComment: method([record({ commentId: text, newEdit: text, filesId: files })], (caller, comment) =>
      edit(forum, caller, comment.commentId, comment.newEdit, comment.filesId),
    ),
    removeComment: method([record({ commentId: text })], (caller, { commentId }) => remove(forum, caller, commentId)),
  },
};
export default feature;
