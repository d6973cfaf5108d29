import { getAddressFromCondoId, useCondo } from '~/core/buildings';
import { useOneFromCollection } from '~/server/meteor';
import type { Residence } from '~/server/meteor/documents';
import { t } from '~/translations';
import { getJoinedLabel, getMoment, getRoleName, getSubBuilding, type ShownUser } from '../condoRules';
import { CondoInfo } from './CondoInfo';

interface CondoInfoListProps {
  user: ShownUser;
  condoId: string;
  residence?: Residence;
}

/** What a building knows of somebody, as far as it shows that. */
export const CondoInfoList = ({ user, condoId, residence }: CondoInfoListProps) => {
  useCondo(condoId); // its address may change
  // Without details the building has nothing of its own to tell of the user.
  const stay: Partial<Residence> = residence?.userInfo ? residence : {};
  const userInfo = stay.userInfo ?? {};
  const options = useOneFromCollection('condosModulesOptions', { condoId });
  const shown = (options?.profile ?? {}) as Partial<Record<string, boolean>>;
  const company = useOneFromCollection('companies', { _id: userInfo.company ?? '' });
  const subBuilding = useOneFromCollection('buildings', { _id: stay.buildings?.[0]?.buildingId ?? '' });

  const isManager = user.role === 'manager';
  const rows = [
    { title: 'ADDRESS', values: [getAddressFromCondoId(condoId)] },
    !isManager && { title: 'GUEST', values: [getMoment(stay.invited)] },
    !isManager && { title: 'JOINED_2', values: [getJoinedLabel(user, stay.joined)] },
    { title: 'ROLE', values: [getRoleName(user, condoId, residence) ?? user.role] },
    shown.building && { title: 'SUB_BUILDING', values: getSubBuilding(subBuilding) },
    shown.company && { title: 'COMPANY', values: [company?.name] },
    shown.department && { title: 'DEPARTMENT', values: [userInfo.department] },
    shown.jobTitle && { title: 'JOBTITLE', values: [userInfo.jobTitle] },
    shown.office && { title: 'OFFICE', values: [userInfo.office] },
    shown.studies && { title: 'STUDIES', values: [userInfo.studies] },
    shown.school && { title: 'SCHOOL', values: [userInfo.school] },
    shown.diploma && { title: 'DIPLOMA', values: [userInfo.diploma] },
    userInfo.etage && { title: 'ETAGE', values: [userInfo.etage] },
    userInfo.porte && { title: 'ROOM', values: [userInfo.porte] },
    shown.wifi && { title: 'WIFI', values: [userInfo.wifi] },
  ];
  return rows.map((row) => row && <CondoInfo key={row.title} title={t(row.title)} values={row.values} />);
};
