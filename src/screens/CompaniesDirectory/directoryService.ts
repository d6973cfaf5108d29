import { Meteor, withoutNulls } from '~/server/meteor';
import { sendChange, sendDeletion } from '~/server/sendOnce';
import type { getCompanyEdit } from './companyForm';
import { type CompanyEntry, toServerId } from './directoryEntries';

/** Takes a useful contact out of one building. */
export const deleteEmergencyContact = (condoId: string, contactId: string) =>
  sendDeletion(
    () => Meteor.call('deleteEmergencyContact', condoId, toServerId(contactId)),
    () =>
      Meteor.readPublication('emergencyContacts', [condoId], () =>
        Meteor.collection('emergencyContact').findOne({ _id: contactId, 'condos.id': condoId }),
      ),
  );

export const editCompany = (edit: ReturnType<typeof getCompanyEdit>) =>
  sendChange(() => Meteor.call('companiesDirectory.edit', edit));

export const getCompany = async (companyId: string) =>
  withoutNulls(await Meteor.call<CompanyEntry>('companiesDirectory.getById', companyId));
