import { type Locker, lockers } from '../../building/lockers.mts';
import { peopleIn, plainNameOf, toPlain } from '../../building/people.mts';
import { type Caller, refusal } from '../caller.mts';
import { findUser } from '../describe.mts';
import { answerWith, type Feature } from '../feature.mts';

const mostLockers = 2;

const section = { Id: '1', Name: 'Ground floor', LocationId: '1', floor: 0 };
const LockerBank = { Id: '11', Name: 'Canal side', Section: section };
const LockerGroup = { Id: '21', Name: 'Personal lockers' };

// The locker service knows people by ids of its own.
const lockerUserId = (userId: string) => `locker user ${userId}`;
const describeUser = ({ building }: Caller, userId: string) => ({
  Id: lockerUserId(userId),
  dovraUser: findUser(building, userId),
});

const describe = (caller: Caller, { _id, door, holderId, sharedWith }: Locker) => ({
  Id: _id,
  FullDoorNumber: door,
  LockerBank,
  LockerGroup,
  OpenTime: 10,
  DynamicAllocated: false,
  IsShareable: true,
  SelfReleaseAllowed: true,
  SharedToUser: holderId !== caller.user._id,
  sharedWith: sharedWith.map((userId) => describeUser(caller, userId)),
});

const lockersIn = ({ building }: Caller, condoId: string) =>
  building.list(lockers).filter((locker) => locker.condoId === condoId);

const usedLockers = (caller: Caller, condoId: string) =>
  lockersIn(caller, condoId).filter(({ holderId, sharedWith }) => [holderId, ...sharedWith].includes(caller.user._id));

const canAllocate = (caller: Caller, condoId: string) =>
  usedLockers(caller, condoId).filter(({ holderId }) => holderId === caller.user._id).length < mostLockers;

interface One {
  condoId: string;
  lockerId: string;
}

const findUsed = (caller: Caller, { condoId, lockerId }: One) => {
  const locker = usedLockers(caller, condoId).find(({ _id }) => _id === lockerId);
  if (!locker) throw refusal('VECOSAPI_LOCKER_NOT_OWNED');
  return locker;
};
const findOwn = (caller: Caller, one: One) => {
  const locker = findUsed(caller, one);
  if (locker.holderId !== caller.user._id) throw refusal('VECOSAPI_LOCKER_NOT_OWNED');
  return locker;
};

const share = (change: (sharedWith: string[], userId: string) => string[]) =>
  answerWith('vecosApi.see', ({ userId: Id, ...one }: One & { userId: string }, caller) => {
    const locker = findOwn(caller, one);
    const person = peopleIn(caller.building, one.condoId).find(({ _id }) => lockerUserId(_id) === Id);
    if (!person) throw refusal('VECOSAPI_SHARE_LOCKER_FAILED');
    const sharedWith = change(
      locker.sharedWith.filter((userId) => userId !== person._id),
      person._id,
    );
    return describe(caller, caller.building.put(lockers, { ...locker, sharedWith }));
  });

const feature: Feature = {
  vecosGetSections: answerWith('vecosApi.see', () => [section]),
  vecosGetAllocatables: answerWith('vecosApi.see', () => [{ LockerBank, LockerGroup }]),
  vecosGetAvailableLockers: answerWith('vecosApi.see', ({ condoId }: { condoId: string }, caller) =>
    lockersIn(caller, condoId)
      .filter(({ holderId }) => !holderId)
      .map((locker) => describe(caller, locker)),
  ),
  vecosGetAllocatedLockers: answerWith('vecosApi.see', ({ condoId }: { condoId: string }, caller) =>
    usedLockers(caller, condoId).map((locker) => describe(caller, locker)),
  ),
  vecosCanAllocate: answerWith('vecosApi.see', ({ condoId }: { condoId: string }, caller) =>
    canAllocate(caller, condoId),
  ),
  vecosAllocate: answerWith('vecosApi.see', ({ condoId, lockerId }: One, caller) => {
    if (!canAllocate(caller, condoId)) throw refusal('VECOSAPI_MAXIMUM_RESERVED_LOCKERS_REACHED');
    const locker = lockersIn(caller, condoId).find(({ _id, holderId }) => _id === lockerId && !holderId);
    if (!locker) throw refusal('VECOSAPI_LOCKER_INVALID');
    return describe(caller, caller.building.put(lockers, { ...locker, holderId: caller.user._id }));
  }),
  vecosUnlock: answerWith('vecosApi.see', (one: One, caller) => Boolean(findUsed(caller, one))),
  vecosRelease: answerWith('vecosApi.see', (one: One, caller) => {
    caller.building.put(lockers, { ...findOwn(caller, one), holderId: null, sharedWith: [] });
    return true;
  }),
  vecosGetOneAllocatedLocker: answerWith('vecosApi.see', (one: One, caller) => describe(caller, findUsed(caller, one))),
  vecosShare: share((sharedWith, userId) => [...sharedWith, userId]),
  vecosUnshare: share((sharedWith) => sharedWith),
  vecosGetShareableUsers: answerWith('vecosApi.see', ({ condoId, query }: One & { query: string }, caller) =>
    peopleIn(caller.building, condoId)
      .filter(({ _id }) => _id !== caller.user._id)
      .filter((user) => plainNameOf(user).includes(toPlain(query)))
      .map(({ _id }) => describeUser(caller, _id)),
  ),
};
export default feature;
