import type { CondoDocument, CondoPaletteDocument } from '../../src/server/meteor/documents.ts';
import { type Building, table } from './building.mts';
import { idOf } from './ids.mts';
import { allModules } from './modules.mts';

interface Fixture extends Pick<CondoDocument, 'name' | 'info' | 'currency'> {
  palette?: Omit<CondoPaletteDocument, '_id'>;
  modules: string[];
  /** Floors with a plan, from the ground floor up. */
  plans?: number;
}

/** What every building offers, the smallest too. */
const usual = `emergencyContact informations managerList messenger messengerGestionnaire reservations trombi`;
const modulesOf = (others: string) => `${usual} ${others}`.split(/\s+/);

const mainRegion: Fixture[] = [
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
    modules: modulesOf(`attendance classifieds companiesDirectory digitalWallet forum guest kesu marketPlace
      messengerResident myDay parking qrCodeOccupant requestCenter schneiderApi stid usefulDocs userGroups vecosApi`),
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
    modules: modulesOf('incidents'),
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
    },
    currency: 'EUR',
    palette: { primary: '#5b3fa0', secondary: '#e4577a', third: '#ece6f7' },
    modules: modulesOf(`attendance classifieds conciergerie digitalWallet forum hid incidents laundryRoom marketPlace
      messengerResident soHappy usefulDocs userGroups visitorManagement wellness zenpark`),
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
  },
];

const otherRegion: Fixture[] = [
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
  },
];

const fixtures = (region: string) =>
  (region === '' ? mainRegion : otherRegion).map((fixture) => ({ ...fixture, _id: idOf(fixture.name) }));

export const condoIdsIn = (region: string) => fixtures(region).map(({ _id }) => _id);

export const condos = table<CondoDocument>(({ region }) =>
  fixtures(region).map(({ palette, modules, plans = 0, ...condo }) => ({
    ...condo,
    entityId: idOf('Bright Lane Estates'),
    type: 'office',
    photo: { fileId: idOf(`photo of ${condo.name}`) },
    logo: { fileId: idOf(`logo of ${condo.name}`) },
    floors: Object.fromEntries(
      Array.from({ length: plans }, (_, floor) => [floor, { map: { fileId: idOf(`plan ${floor} of ${condo.name}`) } }]),
    ),
    settings: { options: {} },
    workingDays: [1, 2, 3, 4, 5],
    capacitySettings: {
      capacity: 120,
      capacityBy: 'building',
      icon: 'U+1F3E2',
      overCapacityBlocked: false,
      overCapacityWarning: 80,
    },
  })),
);

/** A building without a row shows the colours of the whole product. */
export const palettes = table<CondoPaletteDocument>(({ region }) =>
  fixtures(region).flatMap(({ _id, palette }) => (palette ? { _id, ...palette } : [])),
);

/** The modules that each building offers; `_id` is the building's. */
export const moduleSets = table<{ _id: string; modules: string[] }>(({ region }) =>
  fixtures(region).map(({ _id, modules }) => ({ _id, modules })),
);

export const condosWith = (building: Building, module: string) =>
  building
    .list(moduleSets)
    .filter(({ modules }) => modules.includes(module))
    .map(({ _id }) => _id);

/** How each building has set up its modules: one member a module. */
export const moduleSettings = table<{ _id: string; [module: string]: unknown }>(({ region }) =>
  fixtures(region).map(({ _id }) => ({
    _id,
    profile: { company: true, floor: true, office: true, jobTitle: true },
    incident: {},
  })),
);
