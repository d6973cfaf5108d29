import type { DocumentNode, OperationVariables } from '@apollo/client';
import { ApolloClient } from './client';

/**
 * Asks the server, and puts the answer into the cache, which joins the pages of a list. A query's own `fetchMore` would
 * keep back what else comes for that query until it is answered: the pages of the next search, say.
 */
export const readIntoCache = async <Data>(query: DocumentNode, variables: OperationVariables) => {
  const { data } = await ApolloClient.Client.query<Data>({ query, variables, fetchPolicy: 'no-cache' });
  ApolloClient.Client.writeQuery({ query, variables, data });
  return data;
};
