import type { Building } from './building.mts';
import { castIn } from './cast.mts';
import { moduleSettings } from './condos.mts';

/** In the order in which they are shown. */
const fields = [
  'phone',
  'fixedPhone',
  'email',
  'company',
  'jobTitle',
  'department',
  'office',
  'school',
  'etage',
  'porte',
  'diploma',
  'studies',
  'wifi',
  'interests',
] as const;
export type DirectoryField = (typeof fields)[number];

/** Those that the profile's settings know by another name. */
const settings: Partial<Record<DirectoryField, string>> = { etage: 'floor', porte: 'door' };

const usual = ['phone', 'email', 'company', 'jobTitle'];

/** What the lists of a building's directory tell of its people. */
const inDirectory = ({ region }: Building, condoId: string) =>
  castIn(region).find(({ _id }) => _id === condoId)?.directory ?? usual;

/** What their own pages tell. */
const inProfile = (building: Building, condoId: string) => {
  const shown = building.get(moduleSettings, condoId)?.profile ?? {};
  const contact = ['interests', ...inDirectory(building, condoId).filter((field) => /phone|email/i.test(field))];
  return fields.filter((field) => contact.includes(field) || shown[settings[field] ?? field]);
};

/** Flags as devices read them, one for each field that is shown. */
export const fieldsShown = (building: Building, condoId: string, isForProfile: boolean) => {
  const shown: string[] = isForProfile ? inProfile(building, condoId) : inDirectory(building, condoId);
  return Object.fromEntries(fields.filter((field) => shown.includes(field)).map((field) => [field, true])) as Partial<
    Record<DirectoryField, true>
  >;
};
