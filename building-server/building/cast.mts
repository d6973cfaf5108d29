/*
 * Holds the fixed buildings of each region as constants and gives each one an id made from its
 * name. The module lists are put together once, when the constants are built: a shared set of
 * names followed by the building's own. `castIn` then picks a list by region and returns new
 * objects with `_id` added, but the nested parts, such as `info` and `modules`, are still those of
 * the constants. The ids of a building's parts are made separately, from their label and the
 * building's id, so the building's id has to be known first.
 */
import type { CondoDocument, CondoPaletteDocument } from '../../src/server/meteor/documents.ts';
import { idOf } from './ids.mts';
import { allModules } from './modules.mts';

/** A part of a building with an address of its own. */
export interface SubBuilding {
  /**
   * Goes into the id that `subBuildingId` makes, so two parts of one building can't share a label.
   */
  label: string;
  address: string;
  /** Its floors, from the ground floor up. */
  floors: number;
  /**
   * An inactive part stays in the list, as the West wing of Brightlane House does: nothing here
   * filters it out, so whoever reads the list has to look at this.
   */
  isActive: boolean;
}

/**
 * The picked fields keep the types that they have in the documents. There is no `_id` to write by
 * hand, because `castIn` derives it from `name`.
 */
interface CondoFixture
  extends Pick<CondoDocument, 'name' | 'info' | 'currency' | 'type' | 'priceNoTax' | 'displayCustomIncidentZones'> {
  /**
   * Canal Yard and Showcase House have none, so readers have to cope without it.
   */
  palette?: Omit<CondoPaletteDocument, '_id'>;
  /**
   * The full list, with the usual modules in it; nothing adds those later.
   */
  modules: string[];
  /** Floors with a plan, from the ground floor up. */
  plans?: number;
  /**
   * Can be empty, as in Weaver Court, so a first part can't be taken for granted.
   */
  subBuildings: SubBuilding[];
  /** What profiles tell of people beside the usual. */
  profile?: string[];
  /** What profiles usually tell, and not here. */
  profileWithout?: string[];
  /** What the directory's lists tell of people, if not the usual. */
  directory?: string[];
  /**
   * Neither keys nor values are checked by the type, so a misspelled key passes unnoticed.
   */
  incident?: Record<string, unknown>;
  /**
   * The document calls this `capacitySettings`; spreading a fixture into a document therefore
   * doesn't fill that field.
   */
  capacity?: CondoDocument['capacitySettings'];
  /** What a sign-up asks for. */
  signup?: { company?: boolean; proofAddress?: boolean; code?: string };
  /** Outside systems that the building is joined to. */
  integrations?: string[];
}

/** What every building offers, the smallest too. */
const usual = `emergencyContact informations managerList messenger messengerGestionnaire reservations trombi`;
/**
 * Splits at runs of white space because the longer lists are broken over indented lines, where a
 * split at single spaces would leave empty names. With the four names of Canal Yard, the seven
 * usual ones make eleven. Repeated names are kept twice, and a space at the end of `others` would
 * add an empty name.
 */
const modulesOf = (others: string) => `${usual} ${others}`.split(/\s+/);

/**
 * Names have to differ within the list, as the ids come from them. Renaming a building changes its
 * `_id`, and with it the input for the ids of its parts.
 */
const mainRegion: CondoFixture[] = [
  {
    name: 'Brightlane House',
    info: {
      id: 1,
      timezone: 'Europe/London',
      address: '18 Brightlane',
      city: 'London',
      code: 'EC2A 4BX',
      countryIso: 'GB',
    },
    currency: 'GBP',
    palette: { primary: '#0b6e69', secondary: '#f2a541', third: '#d9efec' },
    plans: 3,
    modules: modulesOf(`attendance classifieds companiesDirectory customEmailReengagment digitalWallet forum guest kesu
      marketPlace messengerResident myDay parking qrCodeManager qrCodeOccupant requestCenter schneiderApi
      spaceManagement stid usefulDocs userGroups vecosApi`),
    subBuildings: [
      { label: 'East wing', address: '18 Brightlane', floors: 3, isActive: true },
      { label: 'Boathouse', address: '2 Towpath', floors: 1, isActive: true },
      { label: 'West wing', address: '20 Brightlane', floors: 3, isActive: false },
    ],
    profile: ['building', 'rentalPayment'],
  },
  {
    name: 'Canal Yard',
    info: {
      id: 2,
      timezone: 'Europe/London',
      address: '4 Lock Street',
      city: 'Manchester',
      code: 'M1 5WZ',
      countryIso: 'GB',
    },
    currency: 'GBP',
    modules: modulesOf('assaAbloy incidents overview requestCenter'),
    subBuildings: [{ label: 'Lock house', address: '4 Lock Street', floors: 2, isActive: true }],
  },
  {
    name: 'Quai Lumière',
    info: {
      id: 3,
      timezone: 'Europe/Paris',
      address: '27 quai Rambaud',
      city: 'Lyon',
      code: '69002',
      countryIso: 'FR',
      country: 'France',
    },
    currency: 'EUR',
    palette: { primary: '#5b3fa0', secondary: '#e4577a', third: '#ece6f7' },
    modules: modulesOf(`assaAbloy attendance classifieds conciergerie digitalWallet dizEruveroruRar forum hid incidents
      laundryRoom marketPlace messengerResident overview soHappy usefulDocs userGroups visitorManagement wellness
      zenpark`),
    subBuildings: [
      { label: 'Aile Saône', address: '27 quai Rambaud', floors: 3, isActive: true },
      { label: 'Aile Rhône', address: '3 rue Casimir-Perier', floors: 2, isActive: true },
    ],
    priceNoTax: { mp: true, resa: true },
    profile: ['documents', 'department'],
    directory: ['fixedPhone', 'email', 'company', 'department', 'etage'],
    // One place is left on workdays.
    capacity: { capacity: 9, capacityBy: 'building', overCapacityBlocked: true, overCapacityWarning: 80 },
    signup: { company: true, proofAddress: true },
    integrations: ['gedIntegration'],
  },
  {
    name: 'Showcase House',
    info: {
      id: 4,
      timezone: 'Europe/London',
      address: '1 Sample Square',
      city: 'Bristol',
      code: 'BS1 4QA',
      countryIso: 'GB',
    },
    currency: 'GBP',
    plans: 3,
    modules: allModules,
    subBuildings: [
      { label: 'East wing', address: '1 Sample Square', floors: 3, isActive: true },
      { label: 'West wing', address: '2 Sample Square', floors: 3, isActive: true },
    ],
    displayCustomIncidentZones: true,
    profile: ['rentalPayment'],
    capacity: { capacity: 65, capacityBy: 'space' },
    integrations: ['maintenance', 'proxyClickIntegration'],
  },
  {
    name: 'Weaver Court',
    info: {
      id: 5,
      timezone: 'Europe/London',
      address: '9 Mill Lane',
      city: 'Leeds',
      code: 'LS1 3DL',
      countryIso: 'GB',
    },
    currency: 'GBP',
    type: 'etudiante',
    palette: { primary: '#a3422a', secondary: '#e9b44c', third: '#f7e6df' },
    modules: modulesOf('incidents messengerResident overview requestCenter usefulDocs'),
    subBuildings: [],
    profile: ['school', 'studies', 'diploma', 'door', 'wifi', 'documents'],
    profileWithout: ['company', 'office', 'jobTitle'],
    directory: ['email', 'school', 'studies', 'porte'],
    incident: { optionalPhoneNumber: true },
    signup: { code: 'WEAVER9' },
  },
];

/**
 * Stands for whatever region has a label, since `castIn` tells only the empty one apart. The
 * numbers in `info.id` start again at 1 here, so they don't identify a building across regions.
 */
const otherRegion: CondoFixture[] = [
  {
    name: 'Harbour Tower',
    info: {
      id: 1,
      timezone: 'America/New_York',
      address: '200 Atlantic Avenue',
      city: 'Boston',
      code: '02110',
      countryIso: 'US',
    },
    currency: 'USD',
    palette: { primary: '#1d5c9b', secondary: '#f4b942', third: '#dde9f5' },
    modules: modulesOf('attendance forum kesu mmsport myDay requestCenter saltoKS twelve visitorManagement'),
    subBuildings: [
      { label: 'East wing', address: '200 Atlantic Avenue', floors: 3, isActive: true },
      { label: 'West wing', address: '202 Atlantic Avenue', floors: 3, isActive: true },
    ],
  },
];

/** The buildings of a region, each there to show something that the others don't. */
export const castIn = (region: string) =>
  (region === '' ? mainRegion : otherRegion).map((condo) => ({ ...condo, _id: idOf(condo.name) }));

/**
 * The building's id is part of the text because labels recur: Brightlane House, Showcase House and
 * Harbour Tower each have an "East wing". Pass the building's `_id`, not its name, or the result
 * won't match ids made elsewhere.
 */
export const subBuildingId = (label: string, condoId: string) => idOf(`${label} ${condoId}`);
