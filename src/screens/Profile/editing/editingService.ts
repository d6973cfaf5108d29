import { isMeteorError, Meteor } from '~/server/meteor';
import { createSender, sendChange } from '~/server/sendOnce';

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

export const isWrongPassword = (error: unknown) => isMeteorError(error) && error.reason === 'Incorrect password';

export const editingService = {
  async changePassword(current: string, chosen: string) {
    try {
      await sendChange(() => Meteor.changePassword(current, chosen));
    } catch (error) {
      if (!isWrongPassword(error)) throw error;
      // It is also wrong once the change has arrived but its answer hasn't: then the new one is right.
      await Meteor.changePassword(chosen, chosen).catch(() => {
        throw error;
      });
    }
  },
  updateProfile: ({ email, telephone, telCode, tel2, tel2Code, userId, statusToOccupant }: ContactDetails) =>
    sendChange(() =>
      Meteor.call('updateUserProfile', email, telephone, telCode, tel2, tel2Code, userId, null, null, statusToOccupant),
    ),
  updateNames: (firstname: string, lastname: string, userId: string) =>
    sendChange(() => Meteor.call('updateUserNames', firstname, lastname, userId)),
  async updateInterests(interests: string, userId: string) {
    const failure = await sendChange(() =>
      Meteor.call<{ message?: string } | undefined>('updateInterests', interests, userId),
    );
    if (failure) throw new Error(failure.message);
  },
  /** Nobody can look for a report: after a lost answer it is for the user to decide whether it goes out again. */
  reportMisconduct: ({ language, condoId, subject, message, date }: MisconductReport) =>
    createSender()({
      send: () => Meteor.call('reportMisconduct', language, condoId, subject, message, date),
      doubt: 'MAYBE_SENT_UNSEEN',
    }),
};
