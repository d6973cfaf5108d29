import { getSelectedCondoId } from '~/core/buildings';
import { areMixedUp, getPhoneWithCode } from '~/core/people/phoneNumber';
import type { DirectoryFields } from '~/server/contactService';
import { Meteor } from '~/server/meteor';
import { isBlocked, sendMessageUser } from '../contactActions';
import type { OccupantEntry } from '../directoryEntries';
import type { DirectoryInfo, EntryInCondo } from './directoryInfo';
import { personInfo } from './personInfo';

const getCondoProfile = ({ user, condo, companies, companyNames }: EntryInCondo<OccupantEntry>) => {
  const profile = user.condosProfile?.[condo.id ?? ''] ?? {};
  const companyId = profile.company ?? '';
  return { ...profile, companyName: (companies[companyId] ?? companyNames[companyId])?.name };
};

/** The mobile number first, in whichever field it stands. */
const getNumbers = ({ profile }: OccupantEntry) => {
  const mobile = getPhoneWithCode(profile?.telCode, profile?.tel);
  const landline = getPhoneWithCode(profile?.tel2Code, profile?.tel2);
  return areMixedUp(mobile, landline) ? [landline, mobile] : [mobile, landline];
};

export const BuildingDirectoryOccupantInfo: DirectoryInfo<OccupantEntry> = {
  ...personInfo,

  _title({ userProfileAvailable, ...entry }) {
    const { jobTitle, companyName } = getCondoProfile(entry);
    return [userProfileAvailable.jobTitle && jobTitle, userProfileAvailable.company && companyName]
      .filter(Boolean)
      .join(' - ');
  },

  _previewInfo({ modulesAvailable, ...entry }) {
    const profile = getCondoProfile(entry);
    const [mobile, landline] = getNumbers(entry.user);
    const lines: [field: keyof DirectoryFields, image: string, value?: string | null][] = [
      ['phone', 'mobile', mobile],
      ['fixedPhone', 'phone', landline],
      ['email', 'mail', entry.user.emails?.[0]?.address],
      ['department', 'departmentTrombi', profile.departement || profile.department],
      ['jobTitle', 'position', profile.jobTitle],
      ['office', 'briefcase', profile.office],
      ['school', 'document', profile.school],
      ['etage', 'etage', profile.etage],
      ['porte', 'porte', profile.porte],
      ['diploma', 'diploma', profile.diploma],
      ['studies', 'studies', profile.studies],
      ['company', 'company', profile.companyName],
    ];
    return lines
      .filter(([field, , value]) => modulesAvailable[field] && value)
      .map(([, image, value]) => ({ image, value }));
  },

  _checkEmail: ({ user, userRights, userProfileAvailable, modulesAvailable }) => ({
    email: user.emails?.[0]?.address,
    canSeeEmail: Boolean(userRights.email || userProfileAvailable?.email || modulesAvailable?.email),
  }),

  _sendMessageIsActive({ user, writeToResident, userRights }) {
    const isReachable = Boolean(user.preferences?.[getSelectedCondoId() ?? '']?.messagerie) && !isBlocked(user._id);
    const mayWrite = writeToResident && Boolean(userRights.trombiRightWrite && userRights.messengerSend);
    return {
      canSendEmail: Boolean(user.emails?.[0]?.address && userRights.email),
      canSendMessenger: isReachable && mayWrite && user._id !== Meteor.userId && Meteor.user.role !== 'manager',
    };
  },

  _sendMail: ({ user, contactIsActive }) => sendMessageUser(user, contactIsActive, 'occupant'),
};
