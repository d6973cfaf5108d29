import {
  AddViewStampDocument,
  ChangeRequestTicketStatusDocument,
  CreateRequestTicketDocument,
  type CreateRequestTicketMutationVariables,
  GetRequestCenterTicketDetailDocument,
  UpdateRequestTicketAssigneesDocument,
  UpdateRequestTicketDocument,
  type UpdateRequestTicketMutationVariables,
  type UserListItemFragment,
  UserListItemFragmentDoc,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';

/** What changes tickets. The changes answer the whole ticket, which every open view of it then shows. */
export const requestCenterService = {
  createRequestTicket: async (formData: CreateRequestTicketMutationVariables['formData']) => {
    const { data } = await ApolloClient.Client.mutate({
      mutation: CreateRequestTicketDocument,
      variables: { formData },
    });
    return data?.requestTicket;
  },
  updateRequestTicket: (condoId: string, ticketData: UpdateRequestTicketMutationVariables['ticketData']) =>
    ApolloClient.Client.mutate({ mutation: UpdateRequestTicketDocument, variables: { condoId, ticketData } }),
  updateRequestTicketStatus: (condoId: string, ticketId: string, statusValue: number) =>
    ApolloClient.Client.mutate({
      mutation: ChangeRequestTicketStatusDocument,
      variables: { condoId, ticketId, statusValue },
    }),
  updateTicketAssignees: (condoId: string, ticketId: string, userIds: string[]) =>
    ApolloClient.Client.mutate({
      mutation: UpdateRequestTicketAssigneesDocument,
      variables: { condoId, ticketId, userIds },
    }),
  /** Reads a ticket anew, for every open view of it. Nothing when it can't be had. */
  renewTicket: async (condoId: string, id: string) => {
    const query = GetRequestCenterTicketDetailDocument;
    const asking = ApolloClient.Client.query({ query, variables: { condoId, id }, fetchPolicy: 'network-only' });
    return (await asking.catch(() => undefined))?.data?.requestTicket;
  },
  /** Without it the ticket goes on being marked as changed, so a failure isn't told. */
  addViewStamp: (targetId: string) =>
    ApolloClient.Client.mutate({
      mutation: AddViewStampDocument,
      variables: { module: 'requestCenter', targetId },
    }).catch(() => undefined),
};

/** Those of the people whom the server has already described, for a ticket or a list say. */
export const getCachedUsers = (ids: readonly string[]): UserListItemFragment[] => {
  const { cache } = ApolloClient.Client;
  return ids.flatMap((_id) => {
    const id = cache.identify({ __typename: 'User', _id });
    return cache.readFragment({ id, fragment: UserListItemFragmentDoc, fragmentName: 'UserListItem' }) ?? [];
  });
};
