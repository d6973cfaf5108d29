import { Meteor, withoutNulls } from './meteor';
import { sendChange } from './sendOnce';

/** A person of the building, as far as the viewer may know them. */
export interface Contact {
  _id?: string;
  role?: string;
  profile?: {
    firstname?: string;
    lastname?: string;
    tel?: string;
    telCode?: string;
    tel2?: string;
    tel2Code?: string;
    statusToOccupant?: string;
  };
  emails?: { address: string }[];
  condosProfile?: Record<string, { jobTitle?: string; company?: string } | undefined>;
  visibleInTrombi?: boolean;
  visibleInMessenger?: boolean;
  userHasMessengerRight?: boolean;
  /** The contact has blocked the viewer. */
  isBlocked?: boolean;
}

/** What a building shows of its people, in the order in which it does; `etage` is the floor, `porte` the door. */
export type DirectoryFields = Partial<
  Record<
    | 'phone'
    | 'fixedPhone'
    | 'email'
    | 'company'
    | 'jobTitle'
    | 'department'
    | 'office'
    | 'school'
    | 'etage'
    | 'porte'
    | 'diploma'
    | 'studies'
    | 'wifi'
    | 'interests',
    boolean
  >
>;

/** Those of the directory, or those of the people's own profiles. */
export const getActiveDirectoryFields = async (condoId: string, isForProfile: boolean) =>
  (await Meteor.call<DirectoryFields | null>('get-active-directory-fields', condoId, isForProfile)) ?? {};

/** An empty record for somebody who isn't there any more. */
export const getUserContact = async (userId: string, condoId: string): Promise<Contact> => {
  const contacts = await Meteor.call<Contact[] | null>('get-user-contact', userId, condoId);
  return withoutNulls(contacts)?.[0] ?? {};
};

export const setBlocked = (userId: string, isBlocked: boolean) =>
  sendChange(() => Meteor.call(isBlocked ? 'blockUser' : 'unBlockUser', userId));
