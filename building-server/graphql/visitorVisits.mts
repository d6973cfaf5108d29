/*
 * Describes visitors and their visits for answers, and checks who may read or change them.
 * Descriptions replace ids with the visitor and the hosts, and dates with ISO strings. The checks
 * throw a refusal or return nothing, so they must run before a change is stored; `keepVisitor`
 * does both itself. Rights are asked for one building at a time.
 */
import type { Building } from '../building/building.mts';
import { todayIn } from '../building/condos.mts';
import { newId } from '../building/ids.mts';
import { cleanAddress, type User, users } from '../building/people.mts';
import { checkRight, hasRight } from '../building/rights.mts';
import {
  fieldOf,
  searchNameOf,
  type Visitor,
  type VisitorVisit,
  visitors,
  visitorVisits,
} from '../building/visitors/visitors.mts';
import { type Caller, refusal } from './caller.mts';

export const describeVisitor = ({ createdAt, ...visitor }: Visitor) => ({
  ...visitor,
  createdAt: createdAt.toISOString(),
});

/** Two visitors of a building never have the same address, and only their own people and reception rewrite them. */
export const keepVisitor = (caller: Caller, condoId: string, fields: Visitor['fields'], known?: Visitor): Visitor => {
  const { building, user } = caller;
  // A new visitor needs no right here, nor does a known one whom the caller created.
  if (known && known.createdBy !== user._id) checkRight(caller, condoId, 'visitorManagement.manage');
  // `known` overrides the fresh id, creator and date, so a rewrite keeps them. `fields` comes last
  // and replaces the old list as a whole.
  const visitor = { _id: newId(), condoId, createdBy: user._id, createdAt: new Date(), ...known, fields };
  const email = cleanAddress(fieldOf(visitor, 'email'));
  // The visitor itself is left out, or saving it again with the same address would be refused.
  // Without an address there is no search for a double.
  const isTaken = (other: Visitor) =>
    other._id !== visitor._id && other.condoId === condoId && cleanAddress(fieldOf(other, 'email')) === email;
  if (email && building.find(visitors, isTaken)) throw refusal('VM__VISITOR_USER_WITH_EMAIL_EXISTS');
  return building.put(visitors, visitor);
};

const describeHost = ({ _id, profile, emails }: User) => ({
  _id,
  firstName: profile.firstname,
  lastName: profile.lastname,
  email: emails[0]?.address,
  phoneNumber: `${profile.telCode}~${profile.tel}`,
});
const findHost = (building: Building, id: string | null) => {
  const user = building.get(users, id);
  return user && describeHost(user);
};

/**
 * The answer has two ids: the outer `_id` is that of this entry, `visit._id` that of the visit,
 * which members of a group can share. If the visitor is not found, `visitor` and `searchName` stay
 * empty.
 */
export const describeVisit = ({ building }: Caller, visit: VisitorVisit) => {
  const { _id, visitId, visitorId, createdAt, ...details } = visit;
  const visitor = building.get(visitors, visitorId);
  return {
    _id,
    searchName: visitor && searchNameOf(visitor),
    visitor: visitor && describeVisitor(visitor),
    host: findHost(building, visit.hostId),
    possibleHost: findHost(building, visit.possibleHostId),
    visit: { ...details, _id: visitId, createdAt: createdAt.toISOString() },
  };
};

export const findVisit = (caller: Caller, visitViewId: string) => {
  const visit = caller.building.get(visitorVisits, visitViewId);
  if (!visit || !hasRight(caller, visit.condoId, 'visitorManagement.see')) throw refusal('NOT_FOUND', 'No such visit');
  return visit;
};

/** Who plans or receives a visit may change it, and reception; nobody a day that is over. */
export const checkChange = (caller: Caller, visit: VisitorVisit, day: string) => {
  const isOwn = [visit.hostId, visit.createdBy].includes(caller.user._id);
  if (!isOwn) checkRight(caller, visit.condoId, 'visitorManagement.manage');
  // Days are compared as text, which works because they are written year first with leading zeros:
  // '2031-09-30' comes before '2031-10-01'. Today itself is still open to change.
  if (day < todayIn(caller.building, visit.condoId)) throw refusal('FORBIDDEN', 'That day is over');
};

/** Only people of the building receive visitors. */
export const checkHost = ({ building }: Caller, condoId: string, userId: string) => {
  if (!building.get(users, userId)?.condos.includes(condoId)) throw refusal('BAD_REQUEST', 'Nobody of the building');
};

type Hosts = Pick<VisitorVisit, 'hostId' | 'possibleHostId'>;

/** Employees and managers name the hosts, and only some of them another first host than before. */
export const checkHosts = (caller: Caller, condoId: string, before: Hosts, { hostId, possibleHostId }: Hosts) => {
  const { role, companyByCondo } = caller.user;
  if (hostId !== before.hostId) checkRight(caller, condoId, 'visitorManagement.modifyInvitedBy');
  for (const named of [hostId, possibleHostId]) {
    // Only newly named people are checked. Swapping the two hosts therefore takes the right to
    // change the first host, but no check of employment or building.
    if (!named || [before.hostId, before.possibleHostId].includes(named)) continue;
    if (role !== 'manager' && !companyByCondo?.[condoId]) throw refusal('FORBIDDEN', 'Not employed in the building');
    checkHost(caller, condoId, named);
  }
};
