/** What every document of a client collection has. */
export interface CollectionDocument {
  _id: string;
}

export interface UserDocument extends CollectionDocument {
  emails?: { address: string }[];
  /** Null for a deactivated account. */
  profile?: {
    firstname?: string;
    lastname?: string;
    tel?: string;
    telCode?: string;
    tel2?: string;
    tel2Code?: string;
    /** One text with commas between them. */
    interests?: string;
    /** What an occupant tells the others about being there. */
    statusToOccupant?: string;
  } | null;
  role?: 'occupant' | 'manager' | 'admin';
  condos?: string[];
  /** Buildings that the user has asked to join, or is invited to. */
  pendings?: string[];
  lastCondoId?: string | null;
  pending?: boolean;
  onboarding?: { active?: boolean; finished?: boolean };
  avatar?: { fileId: string; ext?: string };
  /** Whom the user has blocked. */
  blockedUsers?: string[];
  /** Who has blocked them; only the logged user learns it. */
  blockedBy?: string[];
  status?: { online?: boolean; idle?: boolean };
  companyByCondo?: Record<string, string>;
  /** What each building knows of the user: `porte` is a door. */
  condosProfile?: Record<string, { porte?: string } | undefined>;
  /** What the user allows in each building. */
  preferences?: Record<string, BuildingPreferences | undefined>;
  /** By building, the id of the role. */
  roles?: Record<string, string>;
  /** Only of accounts that another system has made. */
  createdFrom?: { vlxId?: string; type?: string };
  /** Until the user has chosen one. */
  noPassword?: boolean;
  /** The company for which a manager works. */
  identities?: { gestionnaireId?: string };
  createdAt?: Date;
}

/** Absent ones count as refused. */
export interface BuildingPreferences {
  /** Others find the user in the messenger. */
  messagerie?: boolean;
  /** Others find the user in the directory. */
  trombi?: boolean;
  /** Offers come by mail. */
  customEmailReengagment?: boolean;
}

/** What a building knows of an occupant; `porte` is the door or the room, `etage` the floor. */
export interface OccupantInfo {
  /** The id of one of the building's companies. */
  company?: string | null;
  school?: string | null;
  studies?: string | null;
  diploma?: string | null;
  office?: string | null;
  porte?: string | null;
  etage?: string | null;
  wifi?: string | null;
  department?: string | null;
  jobTitle?: string | null;
}

/** An occupant in one building. */
export interface Residence {
  condoId: string;
  invited?: Date;
  joined?: Date;
  roleId?: string;
  /** Parts of the building. */
  buildings?: { buildingId: string }[];
  userInfo?: OccupantInfo;
  /** Which notifications come by mail. */
  notifications?: Record<string, boolean>;
  preferences?: BuildingPreferences;
}

export interface ResidentDocument extends CollectionDocument {
  userId: string;
  condos?: Residence[];
  /** Where the user waits to be accepted. */
  pendings?: Residence[];
}

export interface CondoDocument extends CollectionDocument {
  name: string;
  info?: {
    /** Its number; -1, also as a text, stands for none. */
    id?: number | string;
    timezone?: string;
    address?: string;
    city?: string;
    code?: string;
    countryIso?: string;
    /** Its name, in any spelling. */
    country?: string;
  };
  entityId?: string;
  companyId?: string;
  type?: string;
  resourceProductCode?: unknown;
  photo?: { fileId: string; source?: string };
  logo?: { fileId: string; source?: string };
  /** In place of the logo where little room is. */
  avatar?: { fileId: string; source?: string };
  settings?: { options?: Record<string, unknown> };
  currency?: string;
  displayCustomIncidentZones?: boolean;
  /** By their numbers. */
  floors?: Record<
    string,
    { map?: { fileId: string }; svg?: { fileId: string }; displaySize?: { width: number; height: number } } | null
  >;
  priceNoTax?: { mp?: boolean; resa?: boolean };
  capacitySettings?: {
    capacity?: number;
    capacityBy?: 'building' | 'space';
    icon?: string;
    overCapacityBlocked?: boolean;
    overCapacityWarning?: number;
  };
  workingDays?: number[];
  condoModuleSettings?: { signup?: { company?: boolean } };
  /** Its parts, when they have addresses of their own; older records only have their ids. */
  buildings?: (string | { buildingId: string })[];
}

/** One building's rights, modules, settings or badges, under flat member names; `_id` is the building's id. */
interface PerCondoDocument extends CollectionDocument {
  [member: string]: unknown;
}

/** What a building asks of its people and shows on their profiles. */
type ProfileSetting =
  | 'floor'
  | 'office'
  | 'door'
  | 'company'
  | 'school'
  | 'diploma'
  | 'department'
  | 'wifi'
  | 'jobTitle'
  | 'studies'
  | 'documents'
  | 'rentalPayment';

/** A building's settings, one member a module. */
export interface ModuleSettingsDocument extends PerCondoDocument {
  profile?: Partial<Record<ProfileSetting, boolean>>;
}

export interface CondoPaletteDocument extends CollectionDocument {
  primary?: string;
  secondary?: string;
  third?: string;
}

/**
 * The client collections and what their documents hold. A feature adds its own:
 * `declare module '~/server/meteor/documents' { interface Collections { incidents: IncidentDocument } }`.
 */
export interface Collections {
  users: UserDocument;
  residents: ResidentDocument;
  condos: CondoDocument;
  sessionRoles: PerCondoDocument;
  availableModules: PerCondoDocument;
  moduleSettings: ModuleSettingsDocument;
  permissions: PerCondoDocument;
  residentBadges: PerCondoDocument;
  gestionnaireBadges: PerCondoDocument;
  condoPalette: CondoPaletteDocument;
}
export type CollectionName = keyof Collections;
