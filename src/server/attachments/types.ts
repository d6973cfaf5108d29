/** A file as the servers' documents hold it. */
export interface Attachment {
  fileId?: string | null;
  /** In place of `fileId` in older documents. */
  _id?: string;
  /** "video" for what the file server holds, "document" for a document in some features. */
  type?: string | null;
  /** The section under which the file was stored. */
  source?: string | null;
  name?: string | null;
  mime?: string | null;
  /** Without its dot. */
  ext?: string | null;
}

/** How features tell their servers of a file. */
export type AttachmentReference = string | Attachment;

/** A photo or a film that the user has chosen, on the device. */
export interface PickedFile {
  path: string;
  /** The same as `path`. */
  uri: string;
  mime: string;
  size?: number;
  /** The same as `size`. */
  fileSize?: number;
  /** What the user calls it. */
  name?: string;
}

/** A stored file as forms show it beside picked ones; its `type` is a media type, unless it is a video. */
export interface StoredEntry extends Attachment {
  /** Of its preview. */
  uri?: string;
}
