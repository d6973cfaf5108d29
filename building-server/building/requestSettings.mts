/*
 * Lays out what a request can be about and how it is handled: categories and settings for each
 * condo with a request center, priorities and statuses alike for all. Ids are derived from names,
 * values and condos, so other code can reckon them without a lookup, and a changed name or value
 * means another id.
 */
import { type Row, table } from './building.mts';
import { condos, condosWith, maintenanceOf } from './condos.mts';
import { idOf } from './ids.mts';

/** A text by language. */
type Labels = Record<string, string>;

export interface RequestCategory extends Row {
  condoId: string;
  labels: Labels;
  family?: string;
  /**
   * Null for a main category, the id of the main one for a subcategory; there are two levels and
   * no more.
   */
  parentId?: string | null;
  isSubCategoryMandatory?: boolean;
  /** What the form asks about the place. */
  location?: { active: boolean; required: boolean; interventionConsent: boolean };
  /** The outside system that deals with it. */
  externalService?: { integrationId: string; id: string };
}

interface Example {
  en: string;
  fr: string;
  family: string;
  /** Whether the form asks for a place, and whether it insists. */
  place?: 'optional' | 'required';
  asksConsent?: boolean;
  isSubCategoryMandatory?: boolean;
  subCategories?: { en: string; fr: string; family: string }[];
}

const categories: Example[] = [
  {
    en: 'Heating',
    fr: 'Chauffage',
    family: 'temperature_heating',
    place: 'required',
    isSubCategoryMandatory: true,
    subCategories: [
      { en: 'Too cold', fr: 'Trop froid', family: 'temperature_thermometer' },
      { en: 'Too warm', fr: 'Trop chaud', family: 'temperature_ac' },
    ],
  },
  { en: 'Lighting', fr: 'Éclairage', family: 'electricity_lighting', place: 'optional' },
  { en: 'Cleaning', fr: 'Nettoyage', family: 'cleaning', place: 'optional' },
  { en: 'Plumbing', fr: 'Plomberie', family: 'plumbing_faucet', place: 'required', asksConsent: true },
  {
    en: 'Keys and badges',
    fr: 'Clés et badges',
    family: 'badge_key',
    subCategories: [
      { en: 'A new one', fr: 'Une nouvelle clé', family: 'badge_access' },
      { en: 'Lost', fr: 'Perdue', family: 'help_warning' },
    ],
  },
  { en: 'Network', fr: 'Réseau', family: 'network_wifi' },
  { en: 'Something else', fr: 'Autre chose', family: 'other', place: 'optional' },
];
/**
 * Takes the English name, also for subcategories, so within a condo no two entries of either level
 * may share it.
 */
export const categoryId = (name: string, condoId: string) => idOf(`request ${name} ${condoId}`);

export const requestCategories = table<RequestCategory>((building) =>
  condosWith(building, 'requestCenter').flatMap((condoId) => {
    const maintenance = maintenanceOf(building, condoId);
    // What remains in more is isSubCategoryMandatory. A field added to Example lands in the row of
    // the main category unless it is taken out here.
    return categories.flatMap(({ en, fr, family, place, asksConsent = false, subCategories = [], ...more }) => {
      const _id = categoryId(en, condoId);
      // 'required' makes a place both active and required, as for Heating; 'optional' makes it
      // active alone, as for Lighting; Network has neither.
      const location = {
        active: place !== undefined,
        required: place === 'required',
        interventionConsent: asksConsent,
      };
      // Subcategories get all of this as well. 'Too cold' thus carries the external id of Heating,
      // not its own. Without a maintenance system or without a place the spread adds nothing.
      const shared = {
        condoId,
        location,
        ...(maintenance && place && { externalService: { integrationId: maintenance, id: _id } }),
      };
      return [
        { ...shared, ...more, _id, labels: { en, fr }, family, parentId: null },
        ...subCategories.map((sub) => ({
          ...shared,
          _id: categoryId(sub.en, condoId),
          labels: { en: sub.en, fr: sub.fr },
          family: sub.family,
          parentId: _id,
        })),
      ];
    });
  }),
);

export interface RequestPriority extends Row {
  /** 0 for a new ticket. */
  value: number;
  labels: Labels;
}
/**
 * The value is the position, 0 to 2, and goes into the id, so a new priority belongs at the end.
 */
export const requestPriorities = table<RequestPriority>(() =>
  [
    { en: 'Normal', fr: 'Normale' },
    { en: 'High', fr: 'Haute' },
    { en: 'Very high', fr: 'Très haute' },
  ].map((labels, value) => ({ _id: idOf(`priority ${value}`), value, labels })),
);

/**
 * A plain list rather than a table, the same for every building. Its values start at 1, unlike
 * those of the priorities.
 */
export const requestStatuses = [
  { value: 1, color: '#2f80ed', labels: { en: 'New', fr: 'Nouveau' } },
  { value: 2, color: '#f2994a', labels: { en: 'Open', fr: 'Ouvert' } },
  { value: 3, color: '#9b51e0', labels: { en: 'Pending', fr: 'En attente' } },
  { value: 4, color: '#27ae60', labels: { en: 'Solved', fr: 'Résolu' } },
  { value: 5, color: '#828282', labels: { en: 'Archived', fr: 'Archivé' } },
].map((status) => ({ ...status, _id: idOf(`status ${status.value}`) }));

/** How a building deals with its tickets. */
export interface RequestSettings extends Row {
  condoId: string;
  form: { priority: boolean };
  /** After how many days the files of a solved ticket go. */
  deleteAttachmentsDelay: number;
  defaultManagersIds: string[];
  routing: object[];
}
/**
 * One row for each condo that has the module. A condo that can't be found has no type and is
 * therefore asked for a priority.
 */
export const requestSettings = table<RequestSettings>((building) =>
  condosWith(building, 'requestCenter').map((condoId) => ({
    _id: idOf(`request settings ${condoId}`),
    condoId,
    // Students aren't asked how urgent it is.
    form: { priority: building.get(condos, condoId)?.type !== 'etudiante' },
    deleteAttachmentsDelay: 30,
    defaultManagersIds: [],
    routing: [],
  })),
);
