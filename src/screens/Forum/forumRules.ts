import { toCondoClock } from '~/core/buildings';
import { DateFormat, type DateInput, getLocalDate, readDate } from '~/core/dates';
import type { ForumCardFragment, ForumQuery } from '~/graphql';
import type { ForumInput, ForumPollInput } from '~/graphql/generated/schema';
import {
  type AttachmentReference,
  fileListIsValid,
  type PickedFile,
  parseAttachments,
  type StoredEntry,
} from '~/server/attachments';
import { t } from '~/translations';

/** As the detail reads it; the lists read a part of it. */
export type ForumPost = NonNullable<ForumQuery['forum']>[number];

export const isPoll = ({ type }: Pick<ForumCardFragment, 'type'>) => type === 'poll';

/** A moment as the clocks of the post's building tell it. */
export const toForumClock = (moment: DateInput, condoId?: string | null) =>
  moment == null ? undefined : toCondoClock(readDate(moment).valueOf(), condoId);

/** Until when people can vote; nothing for a poll without an end. */
export const getEndText = (endDate: DateInput, condoId?: string | null) =>
  getLocalDate(toForumClock(endDate, condoId), DateFormat.DATE_WITH_TXT, t('FORUM_POLL_END_IN'));

export const getExpiredDate = ({ poll, condoId }: Pick<ForumCardFragment, 'poll' | 'condoId'>) =>
  getEndText(poll?.endDate, condoId);

/** Also once the end has passed on this device, which may be before the server is asked again. */
export const isPollFinished = ({ poll }: Pick<ForumCardFragment, 'poll'>, now = Date.now()) =>
  Boolean(poll && (poll.isFinished || (poll.endDate && poll.endDate < now)));

interface PostRights {
  isAuthor: boolean;
  canWriteSubject: boolean;
  canDeletePost: boolean;
}
export const getPostActions = ({ isAuthor, canWriteSubject, canDeletePost }: PostRights) => ({
  canEdit: isAuthor && canWriteSubject,
  canDelete: isAuthor || canDeletePost,
});

// The form of a post or a poll

export interface PollOption {
  /** Keeps its field while others come and go. */
  key: number;
  name: string;
  isDuplicate?: boolean;
}

export interface ForumValues {
  condoIds: string[];
  /** The user groups that see it; everybody when there is none. */
  groupIds: string[];
  message: string;
  files: (PickedFile | StoredEntry)[];
  /** Only of a new poll. */
  options: PollOption[];
  canSelectManyOptions: boolean;
  canAddOptions: boolean;
  endDate: Date | null;
}

export const getStartValues = (
  post: ForumPost | undefined,
  isNewPoll: boolean,
  condoId?: string | null,
): ForumValues => ({
  condoIds: [post?.condoId ?? condoId].filter((id) => typeof id === 'string'),
  groupIds: [...(post?.visibleToUserGroups ?? [])],
  message: post?.message ?? '',
  files: parseAttachments(post?.attachments ?? [], 'forum'),
  options: isNewPoll && !post ? addOption(addOption([])) : [],
  canSelectManyOptions: post?.poll?.canSelectManyOptions ?? false,
  canAddOptions: post?.poll?.canAddOptions ?? false,
  endDate: null,
});

/** An option is compared with the others when it is written, and not when one of them changes later. */
export const renameOption = (options: readonly PollOption[], key: number, name: string): PollOption[] => {
  const isDuplicate = name !== '' && options.some((option) => option.name === name);
  return options.map((option) => (option.key === key ? { key, name, isDuplicate } : option));
};

export const addOption = (options: readonly PollOption[]): PollOption[] => [
  ...options,
  { key: Math.max(0, ...options.map(({ key }) => key)) + 1, name: '' },
];

const minute = 60_000;

/** The earliest end that can be chosen. */
export const getMinDate = (now = Date.now()) => new Date(now + 10 * minute);

/** It has a minute to be sent in. */
export const endsTooSoon = ({ endDate }: Pick<ForumValues, 'endDate'>, now = Date.now()) =>
  endDate !== null && endDate.getTime() < getMinDate(now).getTime() - minute;

/** What still keeps the form from being sent. */
export const findMissing = ({ condoIds, message, files, options }: ForumValues) => ({
  ...(condoIds.length === 0 && { condoIds: 'SELECT_BUILDING' }),
  ...(!message.trim() && { message: 'REQUIRED' }),
  ...(!fileListIsValid(files) && { files: 'FILE_UPLOAD_ERROR_TEMP' }),
  ...(options.some(({ name, isDuplicate }) => isDuplicate || !name.trim()) && { options: 'REQUIRED' }),
});

export const readPost = ({ message, groupIds }: ForumValues, filesId: AttachmentReference[]): ForumInput => ({
  message: message.trim(),
  filesId,
  isVisibleToSelectedUserGroups: groupIds.length > 0,
  visibleToUserGroups: groupIds,
});

export const readPoll = ({ options, endDate, canAddOptions, canSelectManyOptions }: ForumValues): ForumPollInput => ({
  inputs: options.map(({ name }) => name.trim()),
  endDate: endDate?.getTime() ?? null,
  othersCanAddOptions: canAddOptions,
  canSelectManyOptions,
});
