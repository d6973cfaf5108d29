import { getAddressFromCondoId } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import type { CondoDocument, OccupantInfo, Residence, ResidentDocument, UserDocument } from '~/server/meteor/documents';
import { getServerStringValue } from '~/server/serverStrings';
import { getNumberedName } from '~/shell/condoPicker/condoEntries';
import { t } from '~/translations';

/** At the sign-out, the signed-in user's record has nothing left in it. */
export type ShownUser = Partial<UserDocument>;

/** A part of a building with an address of its own. */
export interface SubBuilding {
  _id: string;
  condoId?: string;
  name?: string;
  info?: { address?: string; code?: string; city?: string };
}

// The list

interface CondoEntry {
  condoId: string;
  buildingId?: string;
}

/** One entry for each part of a building, or for the building where it has no parts. */
export const filterCondo = (condos: readonly CondoDocument[], forCondo?: string): CondoEntry[] => {
  if (forCondo) return [{ condoId: forCondo }];
  return condos.flatMap(({ _id: condoId, buildings = [] }) => {
    if (buildings.length === 0) return { condoId };
    return buildings.map((part) => ({ condoId, buildingId: typeof part === 'string' ? part : part.buildingId }));
  });
};

/** What a building knows of somebody, who may still wait to be let in. */
export const findResidence = (resident: ResidentDocument | undefined, condoId: string) => {
  const isHere = (residence: Residence) => residence.condoId === condoId;
  return resident?.condos?.find(isHere) ?? resident?.pendings?.find(isHere);
};

export const getRoleName = ({ roles }: ShownUser, condoId: string, residence?: Residence) => {
  const roleId = roles?.[condoId] ?? residence?.roleId;
  return getServerStringValue('defaultRights', roleId, true) ?? getServerStringValue('defaultRights', roleId);
};

export interface CondoRowInfo {
  /** That of the part, where the row stands for one. */
  _id: string;
  condoId: string;
  condoName: string;
  condoAddress: string;
  joined: string;
  role: string;
}

export const filterCondoInfo = (
  { condoId, buildingId }: CondoEntry,
  condo: CondoDocument,
  user: ShownUser,
  resident?: ResidentDocument,
): CondoRowInfo => {
  const residence = findResidence(resident, condoId);
  return {
    _id: buildingId ?? condoId,
    condoId,
    condoName: getNumberedName(condo),
    condoAddress: getAddressFromCondoId(condoId) || '-',
    joined: getLocalDate(residence?.joined, DateFormat.DATE) || '-',
    role: getRoleName(user, condoId, residence) ?? '-',
  };
};

// The detail

export const getMoment = (date?: Date) => getLocalDate(date, DateFormat.DATE_WITH_TXT, null);

/** Since when somebody is there, or what they are still waited for. */
export const getJoinedLabel = ({ pending, noPassword }: ShownUser, joined?: Date) => {
  if (joined) return getMoment(joined);
  if (pending) return `(${t('OCCUPANTS__NEEDS_VALIDATION')})`;
  return noPassword ? `(${t('OCCUPANTS__WAITING_FOR_PASSWORD')})` : '';
};

/** The name where it says more than the address, and the address. */
export const getSubBuilding = ({ name, info = {} }: Omit<SubBuilding, '_id'> = {}) => {
  const { address, code, city } = info;
  const town = [code, city].filter(Boolean).join(' ');
  return [name !== address && name, [address, town].filter(Boolean).join(', ')];
};

// The form

/** A building's name for what it asks of its people, beside the one under which it keeps that. */
const storedNames = {
  floor: 'etage',
  office: 'office',
  door: 'porte',
  company: 'company',
  school: 'school',
  diploma: 'diploma',
  department: 'department',
  wifi: 'wifi',
  jobTitle: 'jobTitle',
  studies: 'studies',
} as const satisfies Record<string, keyof OccupantInfo>;

export type CondoField = keyof typeof storedNames;

const mapFields = <Value>(read: (field: CondoField) => Value) =>
  Object.fromEntries(Object.keys(storedNames).map((field) => [field, read(field as CondoField)])) as Record<
    CondoField,
    Value
  >;

export const getFormValues = (info: OccupantInfo = {}) => mapFields((field) => info[storedNames[field]] ?? '');

/** Fields that the building doesn't show go back unchanged, and what was never told stays untold. */
export const readFormValues = (values: Record<CondoField, string>, info: OccupantInfo = {}) =>
  mapFields((field) => values[field] || (info[storedNames[field]] == null ? null : ''));
