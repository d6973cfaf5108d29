import { extname } from 'node:path';
import type { StoredFile } from './files.mts';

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

export const attach = (source: string, { _id, name, mime }: Pick<StoredFile, '_id' | 'name' | 'mime'>): Attachment => ({
  fileId: _id,
  type: /^(image|video)\//.exec(mime)?.[1] ?? 'document',
  source,
  name,
  mime,
  ext: extname(name).slice(1),
});
