import type { DirectoryFields } from '~/server/contactService';
import { t } from '~/translations';
import { BuildingUserInfo } from './BuildingUserInfo';
import {
  BuildingUserType,
  type CompanyEntry,
  type CompanyNames,
  type DirectoryEntry,
  type OccupantEntry,
  type UserRights,
} from './directoryEntries';
import { getCompanyAddress } from './kinds/companyInfo';

export interface DetailLine {
  icon?: string;
  text: string;
}

const icons: Partial<Record<string, string>> = {
  department: 'departmentTrombi',
  diploma: 'diploma',
  company: 'company',
  email: 'email',
  etage: 'etage',
  jobTitle: 'position',
  office: 'briefcase',
  porte: 'porte',
  school: 'document',
  studies: 'studies',
  wifi: 'reservationTypewifi',
};

/** These have lines of their own, or none. */
const otherFields = ['fixedPhone', 'interests', 'phone', 'rentalPayment', 'subBuilding', 'building'];

type CondoProfile = NonNullable<NonNullable<OccupantEntry['condosProfile']>[string]>;

const getValue = (field: string, profile: CondoProfile, getCompanyName: (id: string) => string | undefined) => {
  const value = profile[field as keyof CondoProfile];
  if (!value) return undefined;
  if (field === 'company') return getCompanyName(value);
  if (field === 'office') return `${t('OFFICE')} N° ${value}`;
  if (field === 'etage') return `${t('ETAGE')} : ${value}`;
  if (field === 'porte') return `${t('DOOR')} N° ${value}`;
  return value;
};

/** What the building's profiles tell of an occupant, in the order in which the server names the fields. */
export const getCondoProfile = (
  { condosProfile }: OccupantEntry,
  condoId: string,
  fields: DirectoryFields,
  getCompanyName: (id: string) => string | undefined,
): DetailLine[] => {
  const stored = condosProfile?.[condoId] ?? {};
  const profile = { ...stored, department: stored.department || stored.departement };
  return Object.entries(fields)
    .filter(([field, isShown]) => isShown && !otherFields.includes(field))
    .map(([field]) => ({ icon: icons[field], text: getValue(field, profile, getCompanyName) ?? '' }))
    .filter(({ text }) => text);
};

interface Known {
  condoId: string;
  userRights: UserRights;
  userProfileAvailable: DirectoryFields;
  companies: CompanyNames;
  companyNames: CompanyNames;
}

/** How an entry can be reached, and where it is found. */
export const getDetailLines = (user: DirectoryEntry, type: BuildingUserType, known: Known): DetailLine[] => {
  const { condoId, userRights, userProfileAvailable, companies, companyNames } = known;
  const info = BuildingUserInfo[type];
  const phone = info._checkPhone({ user, userRights }, true);
  const { email, canSeeEmail } = info._checkEmail({ user, userRights, userProfileAvailable });
  const lines = [
    { icon: 'mail', text: canSeeEmail && email },
    { icon: 'mobile', text: phone.canSeeMobile && phone.mobile && phone.mobile_num },
    { icon: 'phone', text: phone.canSeeLandline && phone.landline && phone.landline_num },
    { icon: 'location', text: type === BuildingUserType.COMPANY && getCompanyAddress(user as CompanyEntry) },
  ].filter((line): line is DetailLine & { icon: string } => Boolean(line.text));
  if (type !== BuildingUserType.OCCUPANT) return lines;
  const getCompanyName = (id: string) => (companies[id] ?? companyNames[id])?.name;
  return [...lines, ...getCondoProfile(user as OccupantEntry, condoId, userProfileAvailable, getCompanyName)];
};
