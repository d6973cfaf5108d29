import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

interface ShareMessage {
  comment?: string;
  attachments?: Attachment[];
}

/** Something broken in a building, from its report to its repair. */
export interface Incident extends CollectionDocument {
  condoId?: string;
  info?: { type?: string; title?: string; comment?: string };
  /** 0 waits for the managers, 1 is being repaired, 2 is solved, 3 was refused. */
  state?: { status?: number };
  /** What was told at each step, by who is told. */
  history?: { share?: Partial<Record<string, ShareMessage>> }[];
}

/** What can be broken in a building. Its label stands in "value-en" and the like. */
export interface IncidentDetail extends CollectionDocument {
  /** The address of its sign. */
  picto?: string;
  [label: `value-${string}`]: string | undefined;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    incidents: Incident;
    incidentDetails: IncidentDetail;
  }
}
