import { type Row, table } from './building.mts';

/** A file as posts, comments and tickets hold it. */
export interface Attachment {
  fileId: string;
  /** `video`, `image` or `document`. */
  type: string;
  /** The section of the file server. */
  source: string;
  name: string;
  mime: string;
  ext: string;
}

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
