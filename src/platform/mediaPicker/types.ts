export interface PickedMedia {
  /** Where the device has the file; its last segment is a file name. */
  path: string;
  /** In bytes. */
  size?: number;
  mime: string;
  /** What the user calls it. */
  name?: string;
}

export interface PickRequest {
  mediaType: 'any' | 'photo' | 'video';
  multiple?: boolean;
}
