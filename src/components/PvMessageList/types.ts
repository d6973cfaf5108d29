import type { Attachment } from '~/server/attachments';

/** A comment, or a message of a conversation. */
export interface ThreadMessage {
  _id: string;
  userId: string;
  text?: string;
  attachments?: Attachment[];
  createdAt?: Date;
  /** The same as `createdAt` until the message is edited. */
  updatedAt?: Date;
}
