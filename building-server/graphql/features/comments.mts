import { type Comment, comments } from '../../building/comments.mts';
import { newestFirst } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import { type Caller, checkRight, hasRight, refusal } from '../caller.mts';
import { describeComment, describeFiles } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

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
  cursor?: string | null;
  pageSize?: number | null;
}

const seeRights: Record<string, string> = { kesu: 'kesu.see', requestCenter: 'requestCenter.see' };

const canSee = (caller: Caller, { module, condoId, channel }: Comment) =>
  hasRight(caller, condoId, seeRights[module] ?? '') &&
  (channel !== 'internal' || hasRight(caller, condoId, 'requestCenter.manageTickets'));

const findComment = (caller: Caller, commentId: string) => {
  const comment = caller.building.get(comments, commentId);
  if (!comment || !canSee(caller, comment)) throw refusal('NOT_FOUND', 'No such comment');
  return comment;
};

const feature: Feature = {
  comments: answer(({ module, postId, channels, ...page }: Request, caller) => {
    const found = caller.building
      .list(comments)
      .filter((comment) => comment.module === module && comment.postId === postId && canSee(caller, comment))
      .filter(({ channel }) => !channels || channels.includes(channel))
      .sort(newestFirst);
    return pageOf(
      ['comments', module, postId, channels],
      found.map((comment) => describeComment(caller, comment)),
      page,
    );
  }),
  addComment: answer((given: Text & { postId: string; condoId?: string | null }, caller) => {
    const { module, postId, condoId, text, channel } = given;
    const now = new Date();
    const comment: Comment = {
      _id: newId(),
      module,
      postId,
      condoId: condoId ?? '',
      channel: channel ?? 'public',
      authorId: caller.user._id,
      text,
      attachments: describeFiles(caller.building, module, given.attachments),
      createdAt: now,
      updatedAt: now,
    };
    if (!canSee(caller, comment)) throw refusal('FORBIDDEN', 'Not yours to comment on');
    return describeComment(caller, caller.building.put(comments, comment));
  }),
  editComment: answer((given: Text & { commentId: string }, caller) => {
    const before = findComment(caller, given.commentId);
    if (before.authorId !== caller.user._id) throw refusal('FORBIDDEN', 'Only its author edits a comment');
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
    if (comment.authorId !== caller.user._id) checkRight(caller, comment.condoId, `${comment.module}.delete`);
    caller.building.remove(comments, commentId);
    return true;
  }),
};
export default feature;
