import { checkUserHasRight } from '~/core/buildings';
import { getPhoneWithCode } from '~/core/people/phoneNumber';
import { Meteor } from '~/server/meteor';
import { isBlocked, sendMessageUser } from '../contactActions';
import type { ManagerEntry } from '../directoryEntries';
import type { DirectoryInfo } from './directoryInfo';
import { personInfo } from './personInfo';

export const BuildingDirectoryManagerInfo: DirectoryInfo<ManagerEntry> = {
  ...personInfo,

  _title: ({ user }) => user.profile?.role,

  _previewInfo({ user: { profile, emails } }) {
    const { role, tel, telCode, tel2, tel2Code } = profile ?? {};
    return [
      { image: 'position', value: role },
      { image: 'mail', value: emails?.[0]?.address },
      { image: 'mobile', value: telCode && getPhoneWithCode(telCode, tel) },
      { image: 'phone', value: tel2Code && getPhoneWithCode(tel2Code, tel2) },
    ].filter(({ value }) => value);
  },

  _checkEmail({ user, userRights }) {
    const email = user.emails?.[0]?.address;
    return { email, canSeeEmail: Boolean(email && (userRights.trombiRightWrite || userRights.messengerSend)) };
  },

  _sendMessageIsActive: ({ user, userRights }) => ({
    canSendEmail: Boolean(user.emails?.[0]?.address),
    canSendMessenger:
      Boolean(userRights.trombiRightWrite) &&
      !isBlocked(user._id) &&
      user._id !== Meteor.userId &&
      Meteor.user.role !== 'manager' &&
      checkUserHasRight('messenger.writeToManager'),
  }),

  _sendMail: ({ user, contactIsActive }) => sendMessageUser(user, contactIsActive),
};
