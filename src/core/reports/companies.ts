import type { MeteorClient } from '~/server/meteor/types';
import type { CompanyTags } from './kpiRecords';

interface Company {
  _id: string;
  name: string;
  externalId?: string;
}
type Companies = Record<string, Company | undefined>;

const known = new Map<string, Companies>();

/** The companies of a user by building, asked once for the run. */
export const fetchCompanies = async (meteor: Pick<MeteorClient, 'call'>, userId: string, condoIds: string[]) => {
  const key = `${userId}.${condoIds.join()}`;
  const companies = known.get(key) ?? (await meteor.call<Companies>('companies.getStatsInfo', userId, condoIds));
  known.set(key, companies);
  return companies;
};

export const getCompanyTags = (company?: Company): CompanyTags => ({
  companyId: company?._id ?? '',
  companyLabel: company?.name ?? '',
  companyExternalId: company?.externalId ?? '',
});
