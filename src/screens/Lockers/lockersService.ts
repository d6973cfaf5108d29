import { VecosGetAllocatedLockersDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';

/** Reads the user's lockers anew, for every screen that shows them. */
export const renewLockers = (condoId: string) =>
  ApolloClient.Client.query({
    query: VecosGetAllocatedLockersDocument,
    variables: { condoId },
    fetchPolicy: 'network-only',
  }).catch(() => undefined); // what is known stays
