import type { HourRange } from '~/screens/Trombi';
import type { Attachment } from '~/server/attachments';
import type { DirectoryFields } from '~/server/contactService';
import type { CollectionDocument, OccupantInfo, UserDocument } from '~/server/meteor/documents';

/** The kinds of entries; others know them by these numbers. */
export const BuildingUserType = { OCCUPANT: 0, MANAGER: 1, EMERGENCY_CONTACT: 2, COMPANY: 3 } as const;
export type BuildingUserType = (typeof BuildingUserType)[keyof typeof BuildingUserType];

/** An occupant as far as the building shows them. */
export interface OccupantEntry extends Omit<UserDocument, 'condosProfile'> {
  /** Some servers call the department so. */
  condosProfile?: Record<string, (OccupantInfo & { departement?: string | null }) | undefined>;
}

export interface ManagerEntry extends Pick<UserDocument, '_id' | 'emails' | 'avatar'> {
  /** `role` is what occupants are told that the manager does. */
  profile?: (NonNullable<UserDocument['profile']> & { role?: string }) | null;
  /** Somebody without an account. */
  isUnregistered?: boolean;
}

export interface EmergencyContactBuilding {
  /** The building's id. */
  id: string;
  /** The same hours count on every open day. */
  allDay: boolean;
  /** From Monday; the weekday is a number. Older documents have their days and hours in lists within lists. */
  schedule: { dow: number | number[]; open: boolean; openHours: HourRange[] }[];
  alwaysOpen?: boolean;
}

/** Somebody outside whom the people of a building may need. */
export interface EmergencyContactRecord extends CollectionDocument {
  firstName?: string;
  lastName?: string;
  /** "m", "mme" or null. */
  civility?: string | null;
  companyName?: string | null;
  /** In English; other languages have members of their own. */
  inChargeOf?: string;
  'inChargeOf-fr'?: string;
  'inChargeOf-it'?: string;
  'inChargeOf-es'?: string;
  'inChargeOf-de'?: string;
  'inChargeOf-pt'?: string;
  email?: string;
  /** Codes are without their "+". */
  phoneCode?: string;
  phone?: string | null;
  landLineCode?: string;
  landLine?: string | null;
  avatar?: Attachment;
  condos: EmergencyContactBuilding[];
  isPvUser?: boolean;
}

/** The device knows contacts with long ids by a dash before them; methods and uploads take them without. */
export const toServerId = (contactId: string) => contactId.replace(/^-/, '');
export const toClientId = (serverId: string) => (serverId.length > 17 ? `-${serverId}` : serverId);

export interface CompanyHours {
  startHour: string;
  endHour: string;
}

/** How a company presents itself in a building. */
export interface CompanyEntry extends CollectionDocument {
  name: string;
  sector?: string;
  email?: string;
  /** With its "+". */
  phoneCode?: string;
  phone?: string;
  address?: { address?: string; zipCode?: string; city?: string; country?: string; countryIso?: string };
  /** By the English names of the weekdays, in lower case. */
  openingHours?: Record<string, { opened?: boolean; hours?: CompanyHours[] }>;
  /** The same hours count on every open day. */
  sameSlot?: boolean;
  status?: string;
  /** The tenant company whose entry it is. */
  companyId?: string;
  avatar?: Attachment;
}

interface EntryOfKind {
  [BuildingUserType.OCCUPANT]: OccupantEntry;
  [BuildingUserType.MANAGER]: ManagerEntry;
  [BuildingUserType.EMERGENCY_CONTACT]: EmergencyContactRecord;
  [BuildingUserType.COMPANY]: CompanyEntry;
}
export type DirectoryEntry = EntryOfKind[BuildingUserType];
/** An entry with the kind that it is of. */
export type EntryAndKind = {
  [Kind in BuildingUserType]: { type: Kind; user: EntryOfKind[Kind] };
}[BuildingUserType];

declare module '~/server/meteor/documents' {
  interface Collections {
    /** Occupants. */
    'bd-users': OccupantEntry;
    'bd-managers': OccupantEntry;
    /** The one whose contact card is open. */
    bdUser: OccupantEntry;
    gestionnairesUnregistered: CollectionDocument & {
      condoId: string;
      firstname: string;
      lastname: string;
      function: string;
      /** In its international form. */
      phone?: string;
      avatar?: { fileId: string };
    };
    emergencyContact: EmergencyContactRecord;
    companiesDirectory: CompanyEntry;
  }
}

export interface Choice {
  label: string;
  action: () => void;
}

/** What the viewer may do with an entry, and what the building's profiles show. */
export type UserRights = DirectoryFields & Partial<Record<string, boolean>>;

export interface EmailCheck {
  email?: string;
  canSeeEmail?: boolean;
}
export interface ActiveChannels {
  canSendEmail: boolean;
  canSendMessenger: boolean;
}

/** A line under a name: a picture and what it tells. */
export interface PreviewLine {
  image: string;
  value?: string | null;
}

export type CompanyNames = Readonly<Record<string, { name?: string } | undefined>>;
