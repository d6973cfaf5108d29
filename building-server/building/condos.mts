import type { CondoDocument, CondoPaletteDocument } from '../../src/server/meteor/documents.ts';
import { type Building, type Row, table } from './building.mts';
import { castIn, subBuildingId } from './cast.mts';
import { readClock } from './days.mts';
import { idOf } from './ids.mts';

export const condoIdsIn = (region: string) => castIn(region).map(({ _id }) => _id);

/** The space in which resources and sensors are placed on a plan. */
const planSize = { width: 600, height: 360 };

export const condos = table<CondoDocument>(({ region }) =>
  castIn(region).map(({ _id, name, info, currency, plans = 0, type = 'office', subBuildings, ...fixture }) => ({
    _id,
    name,
    info,
    currency,
    type,
    priceNoTax: fixture.priceNoTax,
    displayCustomIncidentZones: fixture.displayCustomIncidentZones,
    condoModuleSettings: { signup: { company: fixture.signup?.company ?? false } },
    entityId: idOf('Bright Lane Estates'),
    photo: { fileId: idOf(`photo of ${name}`) },
    logo: { fileId: idOf(`logo of ${name}`) },
    avatar: { fileId: idOf(`logo of ${name}`), source: 'condoAvatar' },
    floors: Object.fromEntries(
      Array.from({ length: plans }, (_, floor) => {
        const map = { fileId: idOf(`plan ${floor} of ${name}`) };
        // Every other floor also offers its plan as a vector drawing, which these files are.
        return [floor, { map, displaySize: planSize, ...(floor % 2 === 1 && { svg: map }) }];
      }),
    ),
    buildings: subBuildings
      .filter(({ isActive }) => isActive)
      .map(({ label }) => ({ buildingId: subBuildingId(label, _id) })),
    settings: { options: {} },
    workingDays: [1, 2, 3, 4, 5],
    capacitySettings: {
      capacity: 120,
      capacityBy: 'building',
      icon: 'U+1F3E2',
      overCapacityBlocked: false,
      overCapacityWarning: 80,
      ...fixture.capacity,
    },
  })),
);

// A building's clock

export const zoneOf = (building: Building, condoId: string) => building.get(condos, condoId)?.info?.timezone;

/** As `readClock` gives it. */
export const nowIn = (building: Building, condoId: string) => readClock(Date.now(), zoneOf(building, condoId));

/** The same in words, as `2026-05-04T16:30:00`. */
export const timeIn = (building: Building, condoId: string) =>
  new Date(nowIn(building, condoId)).toISOString().slice(0, 19);

export const todayIn = (building: Building, condoId: string) => timeIn(building, condoId).slice(0, 10);

/** What somebody who signs up for a building is asked for. */
interface SignupRules extends Row {
  company: boolean;
  proofAddress: boolean;
  /** Who knows it needn't wait for a manager. */
  code?: string;
}
export const signupRules = table<SignupRules>(({ region }) =>
  castIn(region).map(({ _id, signup }) => ({ _id, company: false, proofAddress: false, ...signup })),
);

/** The outside systems that a building is joined to. */
export const integrations = table<Row & { condoId: string; integrationId: string }>(({ region }) =>
  castIn(region).flatMap(({ _id: condoId, integrations = [] }) =>
    integrations.map((integrationId) => ({ _id: idOf(`${integrationId} ${condoId}`), condoId, integrationId })),
  ),
);

/** The outside system that repairs a part of what breaks, where the building has one. */
export const maintenanceOf = (building: Building, condoId: string) =>
  building.find(integrations, (one) => one.condoId === condoId && one.integrationId === 'maintenance')?.integrationId;

/** A building without a row shows the colours of the whole product. */
export const palettes = table<CondoPaletteDocument>(({ region }) =>
  castIn(region).flatMap(({ _id, palette }) => (palette ? { _id, ...palette } : [])),
);

/** The modules that each building offers; `_id` is the building's. */
export const moduleSets = table<{ _id: string; modules: string[] }>(({ region }) =>
  castIn(region).map(({ _id, modules }) => ({ _id, modules })),
);

export const condosWith = (building: Building, module: string) =>
  building
    .list(moduleSets)
    .filter(({ modules }) => modules.includes(module))
    .map(({ _id }) => _id);

const usualProfile = ['company', 'floor', 'office', 'jobTitle'];

/** How each building has set up its modules: one member a module. */
export const moduleSettings = table<{ _id: string; profile: Record<string, boolean>; [module: string]: unknown }>(
  ({ region }) =>
    castIn(region).map(({ _id, profile = [], profileWithout = [], incident = {} }) => {
      const shown = [...usualProfile, ...profile].filter((field) => !profileWithout.includes(field));
      return { _id, profile: Object.fromEntries(shown.map((field) => [field, true])), incident };
    }),
);
