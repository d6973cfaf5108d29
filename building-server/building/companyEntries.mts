/*
 * Makes the directory entries of tenant companies, one for each company in each building that has
 * the directory module. An entry starts from common values and the building's address, and what is
 * known of the company by its name then overrides them. Like other tables, it is filled when first
 * read, which in turn reads the buildings and companies.
 */
import { type Building, type Row, table } from './building.mts';
import { companies } from './companies.mts';
import { condos, condosWith } from './condos.mts';
import { idOf } from './ids.mts';

/**
 * Monday has to come first, as `openOn` counts its days from the start of this list.
 */
const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

interface Range {
  startHour: string;
  endHour: string;
}
type OpeningHours = Record<(typeof weekdays)[number], { opened: boolean; hours: Range[] }>;

/** How a tenant company presents itself in a building's directory. */
export interface CompanyEntry extends Row {
  condoId: string;
  companyId: string;
  name: string;
  sector: string;
  email: string;
  /** With its "+". */
  phoneCode: string;
  phone: string;
  address: { address: string; zipCode: string; city: string; country: string; countryIso: string };
  status: 'active' | 'inactive';
  openingHours?: OpeningHours;
  sameSlot: boolean;
  globalHours?: Range[] | null;
}

const office: Range[] = [{ startHour: '08:30', endHour: '18:00' }];
const shop: Range[] = [
  { startHour: '09:00', endHour: '12:30' },
  { startHour: '14:00', endHour: '19:00' },
];

/**
 * Opens the first `days` of the week: 5 opens Monday to Friday and leaves Saturday and Sunday
 * closed, with no hours. The open days share one array, so replace hours instead of changing them.
 * The cast is needed because `Object.fromEntries` forgets which keys it got.
 */
const openOn = (days: number, hours: Range[]) =>
  Object.fromEntries(
    weekdays.map((day, index) => [day, index < days ? { opened: true, hours } : { opened: false, hours: [] }]),
  ) as OpeningHours;

/** By the company's name; one without a line is an office without hours. */
const details: Partial<Record<string, Partial<CompanyEntry>>> = {
  'Aldergate Insurance': { sector: 'Insurance', openingHours: openOn(5, office), sameSlot: true },
  'Nordlys Energi': { sector: 'Energy', status: 'inactive' },
  'Okonkwo & Partners Architects': { sector: 'Architecture', openingHours: openOn(5, office) },
  Pixelgarten: { sector: 'Digital design' },
  'Kestrel Robotics': { sector: 'Robotics', openingHours: openOn(5, office) },
  'Compagnie lyonnaise de thé et de café': { sector: 'Food and drink', openingHours: openOn(6, shop) },
};

/**
 * `details` is spread last so that it wins, as with the inactive status of Nordlys Energi. `NFD`
 * parts letters from their accents before the rest is stripped, so "thé" becomes "the" and not
 * "th". The index counts within one building, so phone numbers end in 10, 11 and so on, and recur
 * in the next building.
 */
export const companyEntries = table<CompanyEntry>((building) =>
  condosWith(building, 'companiesDirectory').flatMap((condoId) => {
    // The empty object lets `info` be undefined for an unknown id, and the address then falls back
    // to empty texts.
    const { info } = building.get(condos, condoId) ?? {};
    return building
      .list(companies)
      .filter(({ condoIds }) => condoIds.includes(condoId))
      .map(({ _id: companyId, name }, index) => ({
        _id: idOf(`entry of ${name} ${condoId}`),
        condoId,
        companyId,
        name,
        sector: 'Services',
        email: `hello@${name
          .normalize('NFD')
          .replace(/[^A-Za-z]/g, '')
          .toLowerCase()}.test`,
        phoneCode: '+44',
        phone: `20794607${10 + index}`,
        address: {
          address: info?.address ?? '',
          zipCode: info?.code ?? '',
          city: info?.city ?? '',
          country: 'United Kingdom',
          countryIso: info?.countryIso ?? 'GB',
        },
        status: 'active' as const,
        sameSlot: false,
        ...details[name],
      }));
  }),
);

export const companyEntriesIn = (building: Building, condoId: string) =>
  building.list(companyEntries).filter((entry) => entry.condoId === condoId);
