import { Meteor } from '~/server/meteor';

/** A card that the user may have on the phone, and the maker's server that has it. */
export interface StidVCardDownload {
  UUID: string;
  ServerName: string;
}

/** What the building has in all. No screen shows it, so a refusal is no concern of the user's. */
const readBuildingCards = async (condoId: string) => {
  const sites = await Meteor.call<{ SiteId: string }[]>('stid.sitesList', condoId);
  const siteIds = sites.map(({ SiteId }) => SiteId);
  const configurations = await Meteor.call<{ ConfigurationId: string }[]>('stid.configurationsList', condoId, siteIds);
  const configurationIds = configurations.map(({ ConfigurationId }) => ConfigurationId);
  await Meteor.call('stid.vcardList', condoId, siteIds, configurationIds);
};

export const getDownloadableCards = async (condoId: string) => {
  const cards = await Meteor.call<StidVCardDownload[] | null>('stid.getUUIDs', condoId);
  if (Meteor.user.role !== 'occupant')
    await readBuildingCards(condoId).catch((error) => console.warn('The building’s cards were not read', error));
  return cards ?? [];
};
