import type { Building } from '../building/building.mts';
import { idOf, newId } from '../building/ids.mts';
import { toPlain, type User, users } from '../building/people.mts';
import { hasRight } from '../building/rights.mts';
import { fieldOf, type Visitor, type VisitorVisit, visitors, visitorVisits } from '../building/visitors.mts';
import { type Caller, refusal } from './caller.mts';

export const describeVisitor = ({ createdAt, ...visitor }: Visitor) => ({
  ...visitor,
  createdAt: createdAt.toISOString(),
});

/** Two visitors of a building never have the same address. */
export const keepVisitor = ({ building, user }: Caller, condoId: string, given: Partial<Visitor>) => {
  const visitor = { _id: newId(), condoId, fields: [], createdBy: user._id, createdAt: new Date(), ...given };
  const email = fieldOf(visitor, 'email');
  const isKnown = building
    .list(visitors)
    .some(
      (other) => other._id !== visitor._id && other.condoId === condoId && email && fieldOf(other, 'email') === email,
    );
  if (isKnown) throw refusal('VM__VISITOR_USER_WITH_EMAIL_EXISTS');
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

export const describeVisit = ({ building }: Caller, visit: VisitorVisit) => {
  const { _id, visitorId, createdAt, ...details } = visit;
  const visitor = building.get(visitors, visitorId);
  const names = visitor && [fieldOf(visitor, 'firstName'), fieldOf(visitor, 'lastName'), fieldOf(visitor, 'email')];
  return {
    _id,
    searchName: toPlain(names?.join(' ') ?? ''),
    visitor: visitor && describeVisitor(visitor),
    host: findHost(building, visit.hostId),
    possibleHost: findHost(building, visit.possibleHostId),
    visit: { ...details, _id: idOf(`visit of ${_id}`), createdAt: createdAt.toISOString() },
  };
};

export const findVisit = (caller: Caller, visitViewId: string) => {
  const visit = caller.building.get(visitorVisits, visitViewId);
  if (!visit || !hasRight(caller, visit.condoId, 'visitorManagement.see')) throw refusal('NOT_FOUND', 'No such visit');
  return visit;
};

/** A visit that the caller may change. */
export const findOwnVisit = (caller: Caller, visitViewId: string) => {
  const visit = findVisit(caller, visitViewId);
  const isOwn = [visit.hostId, visit.createdBy].includes(caller.user._id);
  if (!isOwn && !hasRight(caller, visit.condoId, 'visitorManagement.manage')) {
    throw refusal('FORBIDDEN', "Somebody else's visit");
  }
  return visit;
};
