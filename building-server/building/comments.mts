import type { Attachment } from './attachments.mts';
import { type Row, table } from './building.mts';

export interface Comment extends Row {
  module: string;
  postId: string;
  condoId: string;
  /** `internal` for what only the managers of a ticket read. */
  channel: string;
  authorId: string;
  text: string;
  attachments: Attachment[];
  createdAt: Date;
  updatedAt: Date;
}

export const comments = table<Comment>();
