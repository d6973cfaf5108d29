/*
 * Turns stored rows into the shapes that the answers send: people, files, guests, reactions,
 * comments and views. A comment is put together from the others, with its author through
 * `findUser` and its likes through `describeReactions`. Counts are not stored; they are worked out
 * from the whole table at each call. Reactions and views get an `_id` made from what they belong
 * to, so the same post keeps the same one.
 */
import { type Attachment, attach } from '../building/attachments.mts';
import type { Building } from '../building/building.mts';
import { type Comment, comments } from '../building/comments.mts';
import { files } from '../building/files.mts';
import { idOf } from '../building/ids.mts';
import { type User, users } from '../building/people.mts';
import { reactionId, reactions, reactionTypes } from '../building/reactions.mts';
import { views } from '../building/views.mts';
import type { Guest } from '../building/visitors/guests.mts';
import type { Caller } from './caller.mts';

/**
 * Names each field that goes out, so a new field of `User` stays inside until it is added here.
 * `verified` is set for every address and not read from the row.
 */
export const describeUser = ({ _id, role, condos, profile, avatar, emails, companyByCondo }: User) => ({
  _id,
  role,
  condos,
  profile,
  avatar: avatar && { ...avatar, source: 'users' },
  emails: emails.map(({ address }) => ({ address, verified: true })),
  companyByCondo,
});

/**
 * An id without a user gives no description rather than a refusal, so a comment can still be shown
 * when its author is not found.
 */
export const findUser = (building: Building, id: string | null | undefined) => {
  const user = building.get(users, id);
  return user && describeUser(user);
};

/** An uploaded file by its id, or a video, or the attachment that a post already has. */
type FileInput = string | { fileId: string; type?: string };

/**
 * An id that is not among the files is not refused: a bare row with that id takes its place, which
 * lets videos and existing attachments through. A given `type` wins over the one from `attach`.
 */
export const describeFile = (building: Building, source: string, input: FileInput): Attachment => {
  const { fileId, type } = typeof input === 'string' ? { fileId: input } : input;
  const attachment = attach(source, building.get(files, fileId) ?? { _id: fileId, name: '', mime: '' });
  return type ? { ...attachment, type } : attachment;
};

/** Those of a post or a message, as the application sends them. */
export const describeFiles = (building: Building, source: string, inputs: unknown[] | null | undefined) =>
  (inputs ?? []).flatMap((input) => (input ? describeFile(building, source, input as FileInput) : []));

/**
 * Everything but the three fields taken out here passes as it is, so a new field of `Guest` goes
 * out unless it is taken out too.
 */
export const describeGuest = (building: Building, { avatarFileId, createdAt, deletedAt, ...guest }: Guest) => ({
  ...guest,
  avatar: avatarFileId ? describeFile(building, 'user', avatarFileId) : null,
  createdAt: createdAt.toISOString(),
  deletedAt: deletedAt?.toISOString() ?? null,
});

/** How many reacted to a post or a comment, and how the caller did. */
export const describeReactions = ({ building, user }: Caller, module: string, postId: string) => {
  const given = building.list(reactions).filter((one) => one.module === module && one.postId === postId);
  const countOf = (type: string) => given.filter((one) => one.type === type).length;
  // Types that nobody chose are listed with 0. Two reactions of one type and one of another give a
  // total of 3.
  return {
    _id: idOf(`reactions ${module} ${postId}`),
    count: { total: given.length, ...Object.fromEntries(reactionTypes.map((type) => [type, countOf(type)])) },
    userOption: building.get(reactions, reactionId(module, postId, user._id))?.type,
  };
};

/**
 * Reactions to a comment are filed under its module with `Comments` added: `kesu` becomes
 * `kesuComments`, a name that the finders in `discussions.mts` know as well.
 */
export const describeComment = (caller: Caller, comment: Comment) => ({
  _id: comment._id,
  condoId: comment.condoId,
  channel: comment.channel,
  text: comment.text,
  attachments: comment.attachments,
  createdAt: comment.createdAt.getTime(),
  updatedAt: comment.updatedAt.getTime(),
  createdById: comment.authorId,
  createdBy: findUser(caller.building, comment.authorId),
  like: describeReactions(caller, `${comment.module}Comments`, comment._id),
});

/**
 * Two rows with counts 3 and 1 give 4 total views and 2 unique ones.
 */
export const describeViews = (building: Building, targetId: string) => {
  const seen = building.list(views).filter((view) => view.targetId === targetId);
  return {
    _id: idOf(`views ${targetId}`),
    totalViews: seen.reduce((sum, { count }) => sum + count, 0),
    uniqueViews: seen.length,
  };
};

/** Those under a post, in all its buildings or in some. */
export const countComments = (building: Building, module: string, postId: string, condoIds?: string[]) =>
  building
    .list(comments)
    .filter((comment) => comment.module === module && comment.postId === postId)
    .filter(({ condoId }) => !condoIds || condoIds.includes(condoId)).length;
