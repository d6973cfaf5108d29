import type { AttachmentReference } from '~/server/attachments';

/** What one group of people is to be told. */
export interface ShareGroup {
  /** False when the group isn't told. */
  state: boolean;
  comment: string;
  files: AttachmentReference[];
}

export interface CustomShareGroup extends ShareGroup {
  users: string[];
}

/** Who is told of a manager's action, and what each of them reads; beside these groups stand ids of occupants' roles. */
export interface ShareData {
  /** The managers. */
  intern?: ShareGroup;
  declarer?: ShareGroup;
  all?: ShareGroup;
  /** People chosen one by one. */
  custom?: CustomShareGroup[];
  [roleId: string]: ShareGroup | CustomShareGroup[] | undefined;
}
