import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

export const IncidentStatus = {
  /** Waits for a manager's decision. */
  ToValidate: 0,
  OnGoing: 1,
  Solved: 2,
  /** A manager has refused it. */
  NotValidated: 3,
} as const;
export type IncidentStatus = (typeof IncidentStatus)[keyof typeof IncidentStatus];

/** A floor or a room of a building; `externalId` is how the maintenance system calls it. */
export interface IncidentPlace {
  _id: string;
  name?: string;
  externalId?: string;
}

export interface IncidentIntervention {
  active?: boolean;
  date?: Date;
  /** Only its day is fixed. */
  undefinedHour?: boolean;
}

/** What one group of people was told. */
export interface ShareMessage {
  /** False when the group wasn't told. */
  state?: boolean;
  comment?: string;
  attachments?: Attachment[];
}

interface CustomShareMessage extends ShareMessage {
  users?: string[];
}

/** By group; beside these stand ids of occupants' roles. */
export interface IncidentHistoryShare {
  /** The managers. */
  intern?: ShareMessage;
  declarer?: ShareMessage;
  all?: ShareMessage;
  custom?: CustomShareMessage[];
  [roleId: string]: ShareMessage | CustomShareMessage[] | undefined;
}

/** Who comes to repair. */
export interface Intervenants {
  intervenantKeeper?: boolean;
  internalTechnician?: boolean;
  intervenantOther?: boolean;
  intervenantName?: string;
}

export interface IncidentHistoryEntry extends Intervenants {
  /** Its kind; the text is `INCIDENT_HISTORIC_TITLE_<kind>`. */
  title: number;
  date?: Date;
  createdAt?: Date;
  /** Whom an entry of some kinds is about. */
  userId?: string;
  /** Written by one person, whose name is `name`: it stands in place of the groups' messages. */
  message?: string;
  name?: string;
  share?: IncidentHistoryShare;
  date_interv?: Date;
  undefinedHour?: boolean;
  details?: string;
  /** The intervention of `detailsDate` was cancelled. */
  detailsIsDate?: boolean;
  detailsDate?: Date;
}

export interface IncidentEvaluation {
  userId: string;
  /** Stars; 0 for none. */
  value: number;
  /** Any text, even an empty one, means that the user has been asked. */
  comment: string | null;
}

/** Something broken in a building, from its report to its repair. */
export interface Incident extends CollectionDocument {
  condoId?: string;
  createdAt?: Date;
  createdBy?: string;
  declarer?: { userId?: string; phone?: string; autoDeclare?: boolean };
  /** The first one stands for the declarer when there is none. */
  participants?: string[];
  /** The building's maintenance system handles it. */
  forGmao?: boolean;
  info?: {
    incidentTypeId?: string;
    /** The kind of damage: one of `incidentDetails`. */
    type?: string;
    priority?: string;
    /** An area, or "private" for the declarer's own place. */
    zone?: string;
    title?: string;
    comment?: string;
    location?: string;
    locationID?: string;
    /** The key of a place, such as "home" or "other". */
    place?: string;
    /** Of the declarer's own place only the names may be known. */
    room?: Partial<IncidentPlace> | null;
    floor?: Partial<IncidentPlace> | null;
    interventionConsent?: boolean | null;
  };
  state?: {
    status?: IncidentStatus;
    intervention?: IncidentIntervention[] | Record<string, IncidentIntervention>;
  };
  /** The manager in charge, if any. */
  assignees?: string[];
  reminder?: boolean;
  /** From the newest entry. */
  history?: IncidentHistoryEntry[];
  eval?: IncidentEvaluation[];
  /** Only once it is solved. */
  solvedDate?: Date;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    incidents: Incident;
  }
}
