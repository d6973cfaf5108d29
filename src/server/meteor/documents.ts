/** What every document of a client collection has. */
export interface CollectionDocument {
  _id: string;
}

export interface UserDocument extends CollectionDocument {
  emails?: { address: string }[];
  profile?: { firstname?: string; lastname?: string; tel?: string; telCode?: string; tel2?: string; tel2Code?: string };
  role?: 'occupant' | 'manager' | 'admin';
  condos?: string[];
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
  createdAt?: Date;
}

export interface ResidentDocument extends CollectionDocument {
  userId: string;
}

export interface CondoDocument extends CollectionDocument {
  name: string;
  info?: { id?: number; timezone?: string; address?: string; city?: string; code?: string; countryIso?: string };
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
}

/** One building's rights, modules, settings or badges, under flat member names; `_id` is the building's id. */
export interface PerCondoDocument extends CollectionDocument {
  [member: string]: unknown;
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
  moduleSettings: PerCondoDocument;
  permissions: PerCondoDocument;
  residentBadges: PerCondoDocument;
  gestionnaireBadges: PerCondoDocument;
  condoPalette: CondoPaletteDocument;
}
export type CollectionName = keyof Collections;
