import type { DateInput } from '~/core/dates';
import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

/** A post or a poll as the realtime server sends it. */
export interface ForumFeedPost extends CollectionDocument {
  condoId?: string;
  /** "poll" for a poll. */
  type?: string;
  subject?: string;
  createdBy?: string;
  pinned?: boolean;
  createdAt?: DateInput;
  editedAt?: DateInput;
  /** Until when people can vote, in milliseconds. */
  endDate?: number | null;
  attachments?: Attachment[];
  commentCount?: number;
  viewsCount?: number;
}
