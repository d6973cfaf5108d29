/*
 * Looks up a user's companies through the server and turns one into tags. The promise itself is
 * kept, so callers who ask at the same time share one call.
 */
import type { MeteorClient } from '~/server/meteor/types';
import type { CompanyTags } from './kpiRecords';

interface Company {
  _id: string;
  name: string;
  externalId?: string;
}
type Companies = Record<string, Company | undefined>;

const known = new Map<string, Promise<Companies>>();

/** The companies of a user by building, asked once for the run. */
export const fetchCompanies = (meteor: Pick<MeteorClient, 'call'>, userId: string, condoIds: string[]) => {
  // The order of the buildings counts: a,b and b,a are asked separately.
  const key = `${userId}.${condoIds.join()}`;
  const companies = known.get(key) ?? meteor.call<Companies>('companies.getStatsInfo', userId, condoIds);
  known.set(key, companies);
  // A failure is forgotten, so the next caller asks again; this one still gets the rejection.
  companies.catch(() => known.delete(key));
  return companies;
};

export const getCompanyTags = (company?: Company): CompanyTags => ({
  companyId: company?._id ?? '',
  companyLabel: company?.name ?? '',
  companyExternalId: company?.externalId ?? '',
});
