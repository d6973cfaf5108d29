import { createDovraDate } from '~/core/dates';
import type { KesuPostFragmentFragment } from '~/graphql/generated/feed';

/** A post of the building as the server gives it. */
export type KesuPost = KesuPostFragmentFragment;

/** A post as the list holds it. */
export interface KesuListItem extends KesuPost {
  key: string;
  /** Whether it is the pinned one. The server's own `pinned` says nothing here. */
  pin?: boolean;
}

/** What the post form writes of a poll. */
export interface PollData {
  allowMultipleAnswers: boolean;
  options: { option: string; key: string }[];
}

/** Whether readers see it already; the others are planned. */
export const isPublished = ({ schedule }: Pick<KesuPost, 'schedule'>, now = createDovraDate()) =>
  !schedule?.scheduleDate || now.valueOf() > schedule.scheduleDate;

export const isAnnouncement = ({ announcement }: Pick<KesuPost, 'announcement'>) =>
  Boolean(announcement?.title?.trim());

export const isInSeveralBuildings = ({ condoIds }: Pick<KesuPost, 'condoIds'>) => (condoIds?.length ?? 0) > 1;

export const isAuthor = ({ createdByUser }: Pick<KesuPost, 'createdByUser'>, userId?: string) =>
  Boolean(userId) && createdByUser?._id === userId;
