/*
 * Derives the groups of each building from its users and companies: interest groups first, then
 * one group for each building of each company. Membership is worked out when the rows are created
 * and stored as user ids, which the membership check then reads.
 */
import { type Building, type Row, table } from './building.mts';
import { companies } from './companies.mts';
import { idOf } from './ids.mts';
import { users } from './people.mts';

/** People of a building to whom a post or an event can be addressed. */
interface UserGroup extends Row {
  condoId: string;
  label: string;
  /** Whether it holds the people of one company. */
  companyGroup: boolean;
  memberIds: string[];
}

const interests = ['Cyclists', 'First aiders', 'Garden club'];

const createGroups = (building: Building): UserGroup[] => {
  const people = building.list(users);
  // The position counts over all users, not those of one building: the user at position 4 falls to
  // 4 % 3 = 1, First aiders, in each of their buildings.
  const ofInterest = (condoId: string) =>
    interests.map((label, place) => ({
      _id: idOf(`group ${label} ${condoId}`),
      condoId,
      label,
      companyGroup: false,
      memberIds: people
        .filter(({ condos }, index) => condos.includes(condoId) && index % interests.length === place)
        .map(({ _id }) => _id),
    }));
  const ofCompanies = building.list(companies).flatMap(({ _id: companyId, name, condoIds }) =>
    condoIds.map((condoId) => ({
      _id: idOf(`group ${companyId} ${condoId}`),
      condoId,
      label: name,
      companyGroup: true,
      memberIds: people.filter((user) => user.companyByCondo?.[condoId] === companyId).map(({ _id }) => _id),
    })),
  );
  // The set keeps a building shared by several users from getting its interest groups twice.
  return [...new Set(people.flatMap(({ condos }) => condos))].flatMap(ofInterest).concat(ofCompanies);
};

export const userGroups = table(createGroups);

export const isInOneOf = (building: Building, groupIds: string[], userId: string) =>
  groupIds.some((groupId) => building.get(userGroups, groupId)?.memberIds.includes(userId));
