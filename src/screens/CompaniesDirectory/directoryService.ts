import { Meteor } from '~/server/meteor';
import type { getCompanyEdit } from './companyForm';
import { type CompanyEntry, toServerId } from './directoryEntries';

/** Takes a useful contact out of one building. */
export const deleteEmergencyContact = (condoId: string, contactId: string) =>
  Meteor.call('deleteEmergencyContact', condoId, toServerId(contactId));

export const editCompany = (edit: ReturnType<typeof getCompanyEdit>) => Meteor.call('companiesDirectory.edit', edit);

export const getCompany = (companyId: string) => Meteor.call<CompanyEntry>('companiesDirectory.getById', companyId);
