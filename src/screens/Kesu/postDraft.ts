import { createDovraDate, type Dayjs, roundToNearestQuarter } from '~/core/dates';
import type { KesuPostInput } from '~/graphql/generated/schema';
import type { KesuMedia } from './kesuMedia';
import type { KesuPost, PollData } from './kesuPost';
import { getKesuPollData } from './pollDraft';

/** A post as its author writes it, but for the text, which the editor holds. */
export interface PostDraft {
  isAnnouncement: boolean;
  announcementTitle: string;
  isCommentable: boolean;
  isScheduled: boolean;
  scheduleDate: Dayjs;
  condoIds: string[];
  /** The link that has a card; empty once its author wants none. */
  urlPreview?: string;
  attachments: KesuMedia[];
  pollData: PollData | null;
}

interface Beginning {
  condoId: string;
  /** The post has a text already. */
  isEdit: boolean;
}

export const startDraft = (post: KesuPost | undefined, { condoId, isEdit }: Beginning, now = Date.now()): PostDraft => {
  const announcementTitle = post?.announcement?.title ?? '';
  return {
    isAnnouncement: announcementTitle !== '',
    announcementTitle,
    isCommentable: !isEdit || Boolean(post?.isCommentable),
    isScheduled: Boolean(post?.schedule),
    scheduleDate: createDovraDate(roundToNearestQuarter(new Date(post?.schedule?.scheduleDate ?? now))),
    condoIds: post?.condoIds ?? [condoId],
    urlPreview: post?.urlPreview ?? undefined,
    attachments: post?.attachments ?? [],
    pollData: getKesuPollData(post),
  };
};

/** Only announcements can be closed for comments. */
export const takesComments = ({ isAnnouncement, isCommentable }: PostDraft) => !isAnnouncement || isCommentable;

/** Whether the post waits for its hour, so that its plan, poll and buildings can still change. */
export const isWaiting = (post: KesuPost | undefined, { scheduleDate }: PostDraft, now = Date.now()) =>
  Boolean(post?.schedule) && scheduleDate.valueOf() > now;

/** Whether the editor shows nothing but blanks. */
export const isBlank = (html: string) => html.replace(/<[^>]*>|&nbsp;/g, '').trim() === '';

interface Sending extends Pick<KesuPostInput, 'message' | 'filesId'> {
  canAnnounce: boolean;
  canSchedule: boolean;
  timezone: string;
}

/** What the server is told. Only who may announce sends an announcement: the same post is a plain one otherwise. */
export const toPostInput = (
  draft: PostDraft,
  { canAnnounce, canSchedule, timezone, ...content }: Sending,
): KesuPostInput => {
  const { announcementTitle: title, scheduleDate, urlPreview, pollData } = draft;
  const isAnnouncement = draft.isAnnouncement && canAnnounce;
  const isScheduled = isAnnouncement && draft.isScheduled && canSchedule;
  return {
    ...content,
    restrictComments: isAnnouncement && !draft.isCommentable,
    announcement: isAnnouncement ? { title } : null,
    schedulePost: isScheduled ? { scheduleDate: scheduleDate.valueOf(), timezone } : null,
    urlPreview,
    ...(pollData && {
      poll: {
        options: pollData.options,
        newOptionsAllowed: false,
        multipleVotesAllowed: pollData.allowMultipleAnswers,
      },
    }),
  };
};
