import {
  AddViewStampDocument,
  ChangeRequestTicketStatusDocument,
  CreateRequestTicketDocument,
  type CreateRequestTicketMutationVariables,
  GetCommentsDocument,
  type GetCommentsQueryVariables,
  GetFloorsByBuildingDocument,
  GetRequestCenterTicketDetailDocument,
  GetRequestCenterTicketHistoryDocument,
  type GetRequestCenterTicketHistoryQueryVariables,
  GetRequestCenterTicketListDocument,
  UpdateRequestTicketAssigneesDocument,
  UpdateRequestTicketDocument,
  type UpdateRequestTicketMutationVariables,
  type UserListItemFragment,
  UserListItemFragmentDoc,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { createSender, sendChange } from '~/server/sendOnce';

/** As the server has it now, for every open view of it. */
const readTicket = async (condoId: string, id: string) => {
  const query = GetRequestCenterTicketDetailDocument;
  const { data } = await ApolloClient.Client.query({ query, variables: { condoId, id }, fetchPolicy: 'network-only' });
  return data?.requestTicket;
};

/** What changes tickets. The changes answer the whole ticket, which every open view of it then shows. */
export const requestCenterService = {
  createRequestTicket: async (formData: CreateRequestTicketMutationVariables['formData']) => {
    const { data } = await ApolloClient.Client.mutate({
      mutation: CreateRequestTicketDocument,
      variables: { formData },
    });
    return data?.requestTicket;
  },
  /** The user's newest tickets in a building that have this title and category. */
  findTickets: async ({ condoId, title, categoryId }: CreateRequestTicketMutationVariables['formData']) => {
    const { data } = await ApolloClient.Client.query({
      query: GetRequestCenterTicketListDocument,
      variables: { condoId, pageSize: 10, orderBy: { field: 'createdAt', direction: 'DESC' } },
      fetchPolicy: 'no-cache',
    });
    return (data?.list?.page?.items ?? []).filter(
      (ticket) =>
        ticket.declarer?._id === Meteor.userId && ticket.title === title && ticket.category?._id === categoryId,
    );
  },
  /** Reads the open lists again; where that fails, they do so when the user comes back to them. */
  renewLists: () =>
    ApolloClient.Client.refetchQueries({ include: [GetRequestCenterTicketListDocument] }).catch(() => undefined),
  updateRequestTicket: (condoId: string, ticketData: UpdateRequestTicketMutationVariables['ticketData']) =>
    sendChange(() =>
      ApolloClient.Client.mutate({ mutation: UpdateRequestTicketDocument, variables: { condoId, ticketData } }),
    ),
  /** It tells the ticket's people, so it isn't sent twice. */
  updateRequestTicketStatus: (condoId: string, ticketId: string, statusValue: number) =>
    createSender<string>()({
      send: async () => {
        const variables = { condoId, ticketId, statusValue };
        await ApolloClient.Client.mutate({ mutation: ChangeRequestTicketStatusDocument, variables });
        return ticketId;
      },
      look: async () => ((await readTicket(condoId, ticketId))?.status?.value === statusValue ? [ticketId] : []),
      known: () => [],
    }),
  updateTicketAssignees: (condoId: string, ticketId: string, userIds: string[]) =>
    sendChange(() =>
      ApolloClient.Client.mutate({
        mutation: UpdateRequestTicketAssigneesDocument,
        variables: { condoId, ticketId, userIds },
      }),
    ),
  /** Gives nothing when it can't be had. */
  renewTicket: (condoId: string, ticketId: string) => readTicket(condoId, ticketId).catch(() => undefined),
  /** Without it the ticket goes on being marked as changed, so a failure isn't told. */
  addViewStamp: (targetId: string) =>
    ApolloClient.Client.mutate({
      mutation: AddViewStampDocument,
      variables: { module: 'requestCenter', targetId },
    }).catch(() => undefined),
};

const fetchPolicy = 'no-cache';

/** A page of what was done to a ticket. */
export const readHistory = async (variables: GetRequestCenterTicketHistoryQueryVariables) => {
  const query = GetRequestCenterTicketHistoryDocument;
  return (await ApolloClient.Client.query({ query, variables, fetchPolicy })).data?.list?.page;
};

/** A page of what was said about a ticket. */
export const readComments = async (variables: GetCommentsQueryVariables) =>
  (await ApolloClient.Client.query({ query: GetCommentsDocument, variables, fetchPolicy })).data?.list?.page;

/** The floors of a sub-building. */
export const readFloors = async (buildingId: string) => {
  const variables = { buildingId, module: 'requestCenter', gmaoId: '' } as const;
  const { data } = await ApolloClient.Client.query({ query: GetFloorsByBuildingDocument, variables, fetchPolicy });
  return data?.query ?? [];
};

/** Those of the people whom the server has already described, for a ticket or a list say. */
export const getCachedUsers = (ids: readonly string[]): UserListItemFragment[] => {
  const { cache } = ApolloClient.Client;
  return ids.flatMap((_id) => {
    const id = cache.identify({ __typename: 'User', _id });
    return cache.readFragment({ id, fragment: UserListItemFragmentDoc, fragmentName: 'UserListItem' }) ?? [];
  });
};
