import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import {
  GetGedDueAmountDocument,
  type GetGedDueAmountQueryVariables,
  GetUserGroupsByCondoIdDocument,
  type GetUserGroupsByCondoIdQueryVariables,
  GetUserGroupsByUserDocument,
  type GetUserGroupsByUserQueryVariables,
  VaubanGetIdentifiersByUserIdsDocument,
  type VaubanGetIdentifiersByUserIdsQueryVariables,
  VaubanHasEnoughIdentifiersDocument,
  type VaubanHasEnoughIdentifiersQueryVariables,
} from '~/graphql';
import { ApolloClient } from './graphql';

/** For forms that can do without the answer: after a failure, which the client has logged, they get nothing. */
const ask = async <Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  fetchPolicy?: 'network-only',
) => {
  try {
    return (await ApolloClient.Client.query<Data>({ query, variables, fetchPolicy })).data;
  } catch {
    return undefined;
  }
};

/**
 * Whether there are badges for all these users at this moment, since others take some; a server that doesn't say must not
 * keep anybody from booking.
 */
export const VaubanHasEnoughIdentifiers = async (variables: VaubanHasEnoughIdentifiersQueryVariables) =>
  (await ask(VaubanHasEnoughIdentifiersDocument, variables, 'network-only'))?.vaubanHasEnoughIdentifiers ?? true;

/** By user id. */
export const VaubanGetIdentifiersByUserIds = async (variables: VaubanGetIdentifiersByUserIdsQueryVariables) =>
  (await ask(VaubanGetIdentifiersByUserIdsDocument, variables))?.vaubanGetIdentifiersByUserIds ?? {};

export const getUserGroupsByCondoIdQuery = async (variables: GetUserGroupsByCondoIdQueryVariables) =>
  (await ask(GetUserGroupsByCondoIdDocument, variables))?.getUserGroupsByCondoId ?? [];

export const getUserGroupsByUserQuery = async (variables: GetUserGroupsByUserQueryVariables) =>
  (await ask(GetUserGroupsByUserDocument, variables))?.getUserGroupsByUser ?? [];

export const getGedDueAmount = async (variables: GetGedDueAmountQueryVariables) =>
  (await ask(GetGedDueAmountDocument, variables))?.gedDueAmount ?? null;
