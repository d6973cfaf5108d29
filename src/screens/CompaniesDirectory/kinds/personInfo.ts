import { getUserName } from '~/core/people';
import { checkPhone } from '~/core/people/phoneNumber';
import type { ManagerEntry, OccupantEntry } from '../directoryEntries';
import { type DirectoryInfo, InitializeInfo } from './directoryInfo';

type Person = OccupantEntry | ManagerEntry;

/** What occupants and managers have in common. */
export const personInfo: DirectoryInfo<Person> = {
  ...InitializeInfo,
  _name: ({ user }) => getUserName(user),
  _getPermissions: (condo) => ({
    trombiRightWrite: condo.watchPermission('trombi.sendMessage'),
    messengerSend: condo.watchPermission('messenger.writeToResident'),
  }),
  _checkPhone: ({ user: { profile }, userRights }, withNumbers) => ({
    ...checkPhone(profile ?? {}, withNumbers),
    canSeeMobile: Boolean(userRights.phone),
    canSeeLandline: Boolean(userRights.fixedPhone),
  }),
  _checkMessenger: ({ userRights }) => ({ canSeeMessenger: Boolean(userRights.trombiRightWrite) }),
  _displayAttendance: () => true,
  _useFavorite: () => true,
};
