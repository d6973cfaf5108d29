import { Meteor } from '~/server/meteor';

export interface ContactDetails {
  userId: string;
  email: string;
  /** The mobile number. */
  telephone: string;
  /** Dialling codes come without their plus. */
  telCode: string;
  tel2: string;
  tel2Code: string;
  statusToOccupant: string;
}

interface MisconductReport {
  language: 'fr' | 'en';
  condoId: string;
  subject: string;
  message: string;
  /** As in "17/12/2026 - 17:05:33". */
  date: string;
}

export const editingService = {
  changePassword: (current: string, chosen: string) => Meteor.changePassword(current, chosen),
  updateProfile: ({ email, telephone, telCode, tel2, tel2Code, userId, statusToOccupant }: ContactDetails) =>
    Meteor.call('updateUserProfile', email, telephone, telCode, tel2, tel2Code, userId, null, null, statusToOccupant),
  updateNames: (firstname: string, lastname: string, userId: string) =>
    Meteor.call('updateUserNames', firstname, lastname, userId),
  async updateInterests(interests: string, userId: string) {
    const failure = await Meteor.call<{ message?: string } | undefined>('updateInterests', interests, userId);
    if (failure) throw new Error(failure.message);
  },
  reportMisconduct: ({ language, condoId, subject, message, date }: MisconductReport) =>
    Meteor.call('reportMisconduct', language, condoId, subject, message, date),
};
