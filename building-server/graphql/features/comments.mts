/*
 * Reads, adds, edits and removes the comments under posts and tickets. Reading and adding pass two
 * gates: the caller's rights in the building of the comment, and `discussions.mts` for the post
 * itself. Editing and removing start from `findComment`, which refuses a hidden comment just like
 * one that does not exist. A new comment also marks its ticket as updated and tells the followers,
 * or tells the author of a feed post.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import type { KesuCommentsQuery } from '../../../src/graphql/generated/schema.ts';
import { type Comment, comments } from '../../building/comments.mts';
import { newestFirst } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { feedPosts } from '../../building/posts/feedPosts.mts';
import { tickets } from '../../building/requests/tickets.mts';
import { hasRight } from '../../building/rights.mts';
import { type Caller, refusal } from '../caller.mts';
import { describeComment, describeFiles } from '../describe.mts';
import { checkCommentable, findDiscussed } from '../discussions.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';
import { findTicket, notifyFollowers } from '../tickets.mts';

interface Text {
  module: string;
  text: string;
  attachments?: unknown[] | null;
  channel?: string | null;
}
interface Request {
  module?: string | null;
  postId?: string | null;
  channels?: string[] | null;
  searchBy?: KesuCommentsQuery | null;
  cursor?: string | null;
  pageSize?: number | null;
}

/** The rights to read the comments of a module, to write some, and to remove those of others. */
const rights: Partial<Record<string, Record<'see' | 'write' | 'remove', Right>>> = {
  kesu: { see: 'kesu.see', write: 'kesu.comment', remove: 'kesu.delete' },
  requestCenter: { see: 'requestCenter.see', write: 'requestCenter.see', remove: 'requestCenter.manageTickets' },
};

const holds = (caller: Caller, { module, condoId }: Comment, action: 'see' | 'write' | 'remove') => {
  // The right is looked up in the comment's own building. A module that is missing from `rights`
  // gives undefined, and so a no to every action.
  const right = rights[module]?.[action];
  return right !== undefined && hasRight(caller, condoId, right);
};

/**
 * Internal comments need the right to manage tickets on top. `addComment` asks this about a
 * comment not yet stored, so writing an internal one needs that right too.
 */
const canSee = (caller: Caller, comment: Comment) =>
  holds(caller, comment, 'see') &&
  (comment.channel !== 'internal' || hasRight(caller, comment.condoId, 'requestCenter.manageTickets'));

const findComment = (caller: Caller, commentId: string) => {
  const comment = caller.building.get(comments, commentId);
  if (!comment || !canSee(caller, comment)) throw refusal('NOT_FOUND', 'No such comment');
  return comment;
};

const feature: Feature = {
  /** A post that stands in several buildings has a thread in each. */
  comments: answer(({ module, postId, channels, searchBy, cursor, pageSize }: Request, caller) => {
    const condoId = searchBy?.condoId;
    // Called for its refusal; the result is not used. Without a building it is enough to see the
    // post somewhere, and `canSee` below then drops the comments of buildings where the caller
    // lacks the right.
    findDiscussed(caller, module ?? '', postId ?? '', condoId);
    const found = caller.building
      .list(comments)
      .filter((comment) => comment.module === module && comment.postId === postId && canSee(caller, comment))
      .filter(({ channel }) => !channels || channels.includes(channel))
      .filter((comment) => !condoId || comment.condoId === condoId)
      .sort(newestFirst);
    // Without a page size, tickets get 8 comments a page and other modules leave it to `pageOf`.
    return pageOf(
      ['comments', module, postId, channels, condoId],
      found.map((comment) => describeComment(caller, comment)),
      { cursor, pageSize: pageSize ?? (module === 'requestCenter' ? 8 : undefined) },
    );
  }),
  addComment: answer((given: Text & { postId: string; condoId?: string | null }, caller) => {
    const { module, postId, condoId, text, channel } = given;
    // One moment for everything, so a new comment has equal dates and its ticket carries the same
    // one.
    const now = new Date();
    const ticket = module === 'requestCenter' ? findTicket(caller, postId) : undefined;
    // Built before the checks because `canSee` and `holds` judge a whole comment. For a ticket,
    // its own building counts and not the one sent along, so the rights are checked where the
    // ticket belongs.
    const comment: Comment = {
      _id: newId(),
      module,
      postId,
      condoId: ticket?.condoId ?? condoId ?? '',
      channel: channel ?? 'public',
      authorId: caller.user._id,
      text,
      attachments: describeFiles(caller.building, module, given.attachments),
      createdAt: now,
      updatedAt: now,
    };
    const mayWrite = canSee(caller, comment) && holds(caller, comment, 'write');
    if (!mayWrite) throw refusal('FORBIDDEN', 'Not yours to comment on');
    checkCommentable(caller, module, postId, condoId);
    // Nothing is stored or sent before this point, so a refused comment leaves the ticket's date
    // alone and notifies nobody.
    caller.building.put(comments, comment);
    if (ticket) {
      caller.building.update(tickets, postId, { updatedAt: now, updatedById: caller.user._id });
      notifyFollowers(caller, ticket, `${ticket.title}: ${text}`, comment.channel === 'internal');
    }
    const post = module === 'kesu' && caller.building.get(feedPosts, postId);
    if (post) {
      const data = { type: 'comments', module, postId, condoId: comment.condoId };
      notify(caller, [post.authorId], data, `${caller.user.profile.firstname}: ${text}`);
    }
    return describeComment(caller, comment);
  }),
  editComment: answer((given: Text & { commentId: string }, caller) => {
    const before = findComment(caller, given.commentId);
    // Unlike removing, editing is open to the author alone; no right replaces that.
    if (before.authorId !== caller.user._id) throw refusal('FORBIDDEN', 'Only its author edits a comment');
    // Building, post, channel and author come from the stored comment, so an edit can't move it.
    // Attachments that are left out stay as they were, while an empty list removes them all.
    const edited = caller.building.put(comments, {
      ...before,
      text: given.text,
      attachments: given.attachments
        ? describeFiles(caller.building, given.module, given.attachments)
        : before.attachments,
      updatedAt: new Date(),
    });
    return describeComment(caller, edited);
  }),
  deleteComment: answer(({ commentId }: { commentId: string }, caller) => {
    const comment = findComment(caller, commentId);
    // The right to remove counts in the comment's building. Since `findComment` ran first, even
    // the author needs to be able to see the comment still.
    const mayRemove = comment.authorId === caller.user._id || holds(caller, comment, 'remove');
    if (!mayRemove) throw refusal('FORBIDDEN', 'Not your comment');
    caller.building.remove(comments, commentId);
    return true;
  }),
};
export default feature;
