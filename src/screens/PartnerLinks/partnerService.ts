import { GetUniqLinkByCondoDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';

/** The page of a partner in a building; empty for those who have no business there. */
export const getPartnerAddress = async (integrationId: string, condoId: string) =>
  ((await Meteor.call<string | null>('uniqueLink.getURL', integrationId, condoId)) ?? '').trim();

interface SamlAnswer {
  /** Tells the partner who the user is. */
  context: string;
  /** Where the partner takes that. */
  entityEndpoint: string;
}

/** Has the server sign the user in at a partner, who is named by a path or by a link of the building. */
export const getSamlIntegrationData = (path: string, condoId: string) =>
  Meteor.call<SamlAnswer | null>('saml.getSamlResponse', path, condoId);

/** What the server says of a link of the building; nothing when it says nothing. */
export const findLinkSettings = async (link: string, condoId: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetUniqLinkByCondoDocument,
    variables: { condoId, consumer: 'mobile' },
    errorPolicy: 'ignore',
  });
  return data?.query?.find((record) => record?.link === link) ?? undefined;
};
