import { users } from '../../building/people.mts';
import type { Caller } from '../caller.mts';
import { findUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';

const section = { Id: '1', Name: 'Ground floor', LocationId: '1', floor: 0 };
const LockerBank = { Id: '11', Name: 'Canal side', Section: section };
const LockerGroup = { Id: '21', Name: 'Personal lockers' };

const describeLocker = (door: string) => ({
  Id: `locker-${door}`,
  FullDoorNumber: door,
  LockerBank,
  LockerGroup,
  OpenTime: 10,
  DynamicAllocated: false,
  IsShareable: true,
  SelfReleaseAllowed: true,
  SharedToUser: false,
  sharedWith: [],
});

const findSharers = ({ building, user }: Caller, condoId: string, text: string) =>
  building
    .list(users)
    .filter(({ _id, condos }) => _id !== user._id && condos.includes(condoId))
    .filter(({ profile }) => `${profile.firstname} ${profile.lastname}`.toLowerCase().includes(text.toLowerCase()))
    .map(({ _id }) => ({ Id: `locker user ${_id}`, dovraUser: findUser(building, _id) }));

const feature: Feature = {
  vecosGetSections: answer(() => [section]),
  vecosGetAllocatables: answer(() => [{ LockerBank, LockerGroup }]),
  vecosGetAvailableLockers: answer(() => ['A14', 'A15', 'B02'].map(describeLocker)),
  vecosGetAllocatedLockers: answer(() => ['A07'].map(describeLocker)),
  vecosCanAllocate: answer(() => true),
  vecosGetShareableUsers: answer(({ condoId, query }: { condoId: string; query: string }, caller) =>
    findSharers(caller, condoId, query),
  ),
  vecosGetOneAllocatedLocker: answer(() => describeLocker('A07')),
};
export default feature;
