import type { FileEntry } from '~/components/AttachmentFileUpload';
import type { VisitPlanner } from './visitSaving';
import type { VisitValues } from './visitValues';

export interface DocumentValues {
  /** The user's own. */
  files: FileEntry[];
  /** Which of the building's documents are sent, in their order. */
  isSent: boolean[];
}

/** What was entered in the later steps of an invitation, for whoever has gone back to an earlier one. */
export interface InvitationDraft {
  visit?: VisitValues;
  /** Knows whether the visit may have been planned already. */
  planVisit?: VisitPlanner;
  documents?: DocumentValues;
}
