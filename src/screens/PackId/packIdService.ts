import { GetPackIdUserDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';

/** The user as the maker of the readers knows them, with their badges in a building. */
export const getPackIdUser = async (condoId: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetPackIdUserDocument,
    variables: { condoId },
    fetchPolicy: 'no-cache',
  });
  const { userPublicRef, badges } = data?.query ?? {};
  return { userPublicRef, badges: (badges ?? []).filter(({ status }) => status !== 'DELETED') };
};
export type PackIdBadge = Awaited<ReturnType<typeof getPackIdUser>>['badges'][number];
