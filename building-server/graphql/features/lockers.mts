/*
 * Lets people find, take, open, share and give back the lockers of a condo. A locker without a
 * holderId is free; one is used by its holder and by those in sharedWith. The lookups build on
 * each other: findUsed accepts any user of a locker, findOwn only its holder, and findSharing also
 * needs a person of the condo and a locker that isn't private. Changes are stored as a copy of the
 * locker with a new holderId or sharedWith, so these two fields carry the whole state of an
 * allocation.
 */
import {
  findBank,
  findGroup,
  isBlockedFromLockers,
  type Locker,
  lockerSections,
  lockers,
} from '../../building/lockers.mts';
import { notify } from '../../building/notifications.mts';
import { nameOf, peopleIn, plainNameOf, toPlain } from '../../building/people.mts';
import { type Caller, refusal } from '../caller.mts';
import { findUser } from '../describe.mts';
import { answerWith, type Feature } from '../feature.mts';

const mostLockers = 2;

// The locker service knows people by ids of its own.
const lockerUserId = (userId: string) => `locker user ${userId}`;
/**
 * Pairs the id that the locker service uses with the user of the building, so that a client can
 * send Id back when it shares or unshares.
 */
const describeUser = ({ building }: Caller, userId: string) => ({
  Id: lockerUserId(userId),
  dovraUser: findUser(building, userId),
});

/** Somebody whom only the locker service knows. */
const doorkeeper = { Id: 'locker user at the front desk', dovraUser: null };

/**
 * IsShareable and SelfReleaseAllowed announce the rules that findSharing and vecosRelease enforce
 * with isPrivate and isAssigned, so they have to change together.
 */
const describe = (caller: Caller, locker: Locker) => ({
  Id: locker._id,
  FullDoorNumber: locker.door,
  LockerBank: findBank(locker),
  LockerGroup: findGroup(locker),
  OpenTime: locker.openTime ?? null,
  DynamicAllocated: false,
  IsShareable: !locker.isPrivate,
  SelfReleaseAllowed: !locker.isAssigned,
  SharedToUser: locker.holderId !== caller.user._id,
  sharedWith: locker.sharedWith.map((userId) => describeUser(caller, userId)),
});

const lockersIn = ({ building }: Caller, condoId: string) =>
  building.list(lockers).filter((locker) => locker.condoId === condoId);

/**
 * Counts a locker as used whether the caller holds it or has it shared with them.
 */
const usedLockers = (caller: Caller, condoId: string) =>
  lockersIn(caller, condoId).filter(({ holderId, sharedWith }) => [holderId, ...sharedWith].includes(caller.user._id));

/**
 * Lockers that others share with the caller don't count. Holding one gives 1 < 2 and allows
 * another; holding two gives 2 < 2 and refuses.
 */
const canAllocate = (caller: Caller, condoId: string) =>
  usedLockers(caller, condoId).filter(({ holderId }) => holderId === caller.user._id).length < mostLockers;

interface InSection {
  condoId: string;
  sectionId: string;
}
interface Wanted {
  condoId: string;
  lockerBankId: string;
  lockerGroupId: string;
}
interface One {
  condoId: string;
  lockerId: string;
}

/**
 * The block is tested first, so a blocked user can't reach even a locker they hold. A free locker,
 * an unknown id and somebody else's locker all get the same refusal.
 */
const findUsed = (caller: Caller, { condoId, lockerId }: One) => {
  if (isBlockedFromLockers(caller.user._id)) throw refusal('VECOSAPI_USER_BLOCKED');
  const locker = usedLockers(caller, condoId).find(({ _id }) => _id === lockerId);
  if (!locker) throw refusal('VECOSAPI_LOCKER_NOT_OWNED');
  return locker;
};
/**
 * Someone with whom the locker is shared passes findUsed and is stopped here, so sharing and
 * releasing stay with the holder.
 */
const findOwn = (caller: Caller, one: One) => {
  const locker = findUsed(caller, one);
  if (locker.holderId !== caller.user._id) throw refusal('VECOSAPI_LOCKER_NOT_OWNED');
  return locker;
};

/** The locker, and the person of the building whom the service calls so. */
const findSharing = ({ userId: Id, ...one }: One & { userId: string }, caller: Caller) => {
  const locker = findOwn(caller, one);
  // The service's id isn't taken apart; each person's own id is turned into one and compared. An
  // Id that belongs to nobody in the condo ends in the refusal below.
  const person = peopleIn(caller.building, one.condoId).find(({ _id }) => lockerUserId(_id) === Id);
  if (!person || locker.isPrivate) throw refusal('VECOSAPI_SHARE_LOCKER_FAILED');
  // Leaving the person out of others serves both callers: sharing adds them once, even if they
  // were there already, and unsharing simply stores others.
  return { locker, person, others: locker.sharedWith.filter((userId) => userId !== person._id) };
};

const feature: Feature = {
  vecosGetSections: answerWith('vecosApi.see', () => lockerSections),
  vecosGetAllocatables: answerWith('vecosApi.see', ({ condoId, sectionId }: InSection, caller) =>
    lockersIn(caller, condoId)
      .filter((locker) => findBank(locker).Section.Id === sectionId)
      .map((locker) => ({ LockerBank: findBank(locker), LockerGroup: findGroup(locker) })),
  ),
  vecosGetAvailableLockers: answerWith('vecosApi.see', (wanted: Wanted, caller) =>
    lockersIn(caller, wanted.condoId)
      .filter((locker) => !locker.holderId && !locker.fault)
      .filter((locker) => findBank(locker).Id === wanted.lockerBankId && findGroup(locker).Id === wanted.lockerGroupId)
      .map((locker) => describe(caller, locker)),
  ),
  vecosGetAllocatedLockers: answerWith('vecosApi.see', ({ condoId }: { condoId: string }, caller) =>
    usedLockers(caller, condoId).map((locker) => describe(caller, locker)),
  ),
  vecosCanAllocate: answerWith('vecosApi.see', ({ condoId }: { condoId: string }, caller) =>
    canAllocate(caller, condoId),
  ),
  vecosAllocate: answerWith('vecosApi.see', ({ condoId, lockerId }: One, caller) => {
    if (isBlockedFromLockers(caller.user._id)) throw refusal('VECOSAPI_USER_BLOCKED');
    if (!canAllocate(caller, condoId)) throw refusal('VECOSAPI_MAXIMUM_RESERVED_LOCKERS_REACHED');
    // Requiring an empty holderId keeps a locker that somebody took in the meantime from changing
    // hands.
    const locker = lockersIn(caller, condoId).find(({ _id, holderId }) => _id === lockerId && !holderId);
    if (!locker) throw refusal('VECOSAPI_LOCKER_INVALID');
    return describe(caller, caller.building.put(lockers, { ...locker, holderId: caller.user._id }));
  }),
  vecosUnlock: answerWith('vecosApi.see', (one: One, caller) => {
    // The stored fault is itself the code of the refusal. Unlocking changes nothing in the record,
    // and those who share the locker may do it too.
    const { fault } = findUsed(caller, one);
    if (fault) throw refusal(fault);
    return true;
  }),
  vecosRelease: answerWith('vecosApi.see', (one: One, caller) => {
    const locker = findOwn(caller, one);
    if (locker.isAssigned) throw refusal('VECOSAPI_SELF_RELEASE_NOT_ALLOWED');
    // sharedWith is emptied along with the holder. Otherwise the people in it would still pass
    // findUsed for a locker that is free again.
    caller.building.put(lockers, { ...locker, holderId: null, sharedWith: [] });
    return true;
  }),
  vecosGetOneAllocatedLocker: answerWith('vecosApi.see', (one: One, caller) => describe(caller, findUsed(caller, one))),
  vecosShare: answerWith('vecosApi.see', (sharing: One & { userId: string }, caller) => {
    const { locker, person, others } = findSharing(sharing, caller);
    const text = `${nameOf(caller.user)} shares locker ${locker.door} with you`;
    // The message goes out on each call, also when the person already shares the locker.
    notify(caller, [person._id], { type: 'vecosApi', condoId: locker.condoId }, text);
    return describe(caller, caller.building.put(lockers, { ...locker, sharedWith: [...others, person._id] }));
  }),
  vecosUnshare: answerWith('vecosApi.see', (sharing: One & { userId: string }, caller) => {
    const { locker, others } = findSharing(sharing, caller);
    return describe(caller, caller.building.put(lockers, { ...locker, sharedWith: others }));
  }),
  vecosGetShareableUsers: answerWith('vecosApi.see', ({ condoId, query }: One & { query: string }, caller) => {
    const found = peopleIn(caller.building, condoId)
      .filter(({ _id }) => _id !== caller.user._id)
      .filter((user) => plainNameOf(user).includes(toPlain(query)))
      .map(({ _id }) => describeUser(caller, _id));
    // The doorkeeper isn't among the people of the building, so the query is matched against that
    // word separately. 'keep' finds it, and so does an empty query.
    return 'doorkeeper'.includes(toPlain(query)) ? [...found, doorkeeper] : found;
  }),
};
export default feature;
