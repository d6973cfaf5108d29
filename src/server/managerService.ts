import { collection, Meteor } from './meteor';
import type { CollectionDocument } from './meteor/documents';
import { createAccountSender, createRemoval } from './occupantService';

declare module './meteor/documents' {
  interface Collections {
    companyName: CollectionDocument & { name?: string };
  }
}

export const getCompanyName = (companyId: string) =>
  Meteor.collection(collection.companyName).findOne(companyId)?.name ?? '';

/** Whom the people of a building can turn to, or those of all buildings of a type. */
export const getContactByCondoId = (condoId: string) =>
  Meteor.collection(collection.contactManagement).findOne({ condoId });
export const getContactByCondoType = (forCondoType: string) =>
  Meteor.collection(collection.contactManagement).findOne({ forCondoType });

/** The company that the manager belongs to. */
export const getManagerByUserId = (userId: string) =>
  Meteor.collection(collection.managers).findOne({ 'users.userId': userId });

export const getManagerUserByUserId = (userId: string) =>
  Meteor.collection(collection.gestionnaireUsers).findOne(userId);

interface ManagerContact {
  id: string;
  text: string;
  /** The complete address of the picture. */
  avatarUrl?: string;
}

/** The managers to whom one can write in the building. */
export const getManagerContacts = async (condoId: string | null | undefined) => {
  const method = 'get-manager-contact-management-messenger';
  const answer = await Meteor.call<{ messenger?: ManagerContact[] } | null>(method, { condoId });
  return answer?.messenger ?? [];
};

export const createManagerSender = createAccountSender('createNewManagerFromManagerSide', 'manager');

/** A contact who has no account. */
export const saveNewUnregisteredManager = (condoId: string, contact: object) =>
  Meteor.call('saveNewUnregisteredManager', condoId, [contact]);

export const removeManager = createRemoval('removeManagerFromCondo', 'managerSide-manager-details');
