/*
 * Sends the queries and mutations of guests and visits through the shared Apollo client and
 * unwraps their answers. Creations and changes of a guest or a visit throw when the answer lacks
 * the result, whereas readings give undefined or an empty list. Changes and deletions of visits
 * also carry an updater, which rewrites the lists registered in `shownVisitLists` as soon as the
 * answer is there. When that answer is lost, the callers read the server again and repair the
 * lists with `renewLists` and `addToLists`.
 */
import {
  CreateGuestNewDocument,
  type CreateGuestNewMutationVariables,
  CreateVisitNewDocument,
  type CreateVisitNewMutationVariables,
  DeleteSingleVisitDocument,
  type DeleteSingleVisitMutationVariables,
  DeleteUpcomingVisitsDocument,
  GetGuestListNewDocument,
  GetGuestNewDocument,
  GetListOfVisitsDocument,
  GetVisitNewDocument,
  GetVisitStatusDocument,
  type NewVisitFragment,
  UpdateGuestNewDocument,
  type UpdateGuestNewMutationVariables,
  UpdateSingleVisitNewDocument,
  type UpdateSingleVisitNewMutationVariables,
  UpdateUpcomingVisitNewDocument,
  type UpdateUpcomingVisitNewMutationVariables,
  UpdateVisitStatusDocument,
  type UpdateVisitStatusMutationVariables,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { sendChange } from '~/server/sendOnce';
import {
  updateListOfVisitsAfterCreation,
  updateListOfVisitsAfterDeletion,
  updateListOfVisitsAfterModification,
} from './shownVisitLists';

/**
 * Neither reads the cache nor writes to it: whoever looks after a lost answer must see what the
 * server holds now, not what the app remembers.
 */
const fetchPolicy = 'no-cache';

// Guests

export const createGuest = async (variables: CreateGuestNewMutationVariables) => {
  const { data } = await ApolloClient.Client.mutate({ mutation: CreateGuestNewDocument, variables });
  // An answer without an id counts as a failure, since the visit that follows is planned with that
  // id.
  if (!data?.createGuestNew?._id) throw new Error('No guest was created');
  return data.createGuestNew;
};

export const changeGuest = async (variables: UpdateGuestNewMutationVariables) => {
  // Handed over as a function, so that `sendChange` starts the mutation itself; the variables are
  // the same at each call.
  const send = () => ApolloClient.Client.mutate({ mutation: UpdateGuestNewDocument, variables });
  const { data } = await sendChange(send);
  if (!data?.updateGuestNew?._id) throw new Error('The guest was not changed');
};

export const readGuestNow = async (condoId: string, id: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetGuestNewDocument,
    variables: { condoId, id },
    fetchPolicy,
  });
  return data?.getGuestNew;
};

export const searchGuests = async (condoId: string, text: string) => {
  const variables = { condoId, withCount: false, searchBy: { text } };
  const { data } = await ApolloClient.Client.query({ query: GetGuestListNewDocument, variables, fetchPolicy });
  // Empty places in the page drop out, as `flatMap` flattens the `[]` put in their stead: `[a,
  // null, b]` becomes `[a, b]`.
  return (data?.list?.page?.items ?? []).flatMap((guest) => guest ?? []);
};

// Visits: all lists that are open show what becomes of them

export const readVisit = async (condoId: string, visitId: string) => {
  const variables = { condoId, visitId };
  const { data } = await ApolloClient.Client.query({ query: GetVisitNewDocument, variables, fetchPolicy });
  return data?.getVisitNew;
};

/** The visits of a day's month. */
export const readMonthOf = async (condoId: string, day: string) => {
  // "2026-06-16" gives the year 2026 and the month 6, counted from 1; the day itself plays no part
  // in the query.
  const [year = 0, month = 0] = day.split('-').map(Number);
  const variables = { condoId, year, month, searchBy: { text: '' } };
  const { data } = await ApolloClient.Client.query({ query: GetListOfVisitsDocument, variables, fetchPolicy });
  return (data?.getListOfVisits?.items ?? []).flatMap((visit) => visit ?? []);
};

/**
 * Carries no `update`, unlike the changes below: the planner calls `addToLists` with what it gets,
 * be it the answer or a visit found later.
 */
export const createVisit = async (variables: CreateVisitNewMutationVariables) => {
  const { data } = await ApolloClient.Client.mutate({ mutation: CreateVisitNewDocument, variables });
  if (!data?.createVisitNew) throw new Error('No visit was created');
  return data.createVisitNew;
};

/**
 * The answer also holds the old visit, what is left of the series, but only the updater needs
 * that. Without a new visit this throws, and the updater leaves the lists as they were.
 */
const getChanged = (answer?: { newVisit: NewVisitFragment | null } | null) => {
  if (!answer?.newVisit) throw new Error('The visit was not changed');
  return answer.newVisit;
};

/** Changes one day of a visit, and gives what it is there now. */
export const changeDay = async (variables: UpdateSingleVisitNewMutationVariables) => {
  // The updater looks for the id from before the change. In the place of that visit it puts the
  // rest of the series, if there is one, and then the changed day, which may have an id of its
  // own.
  const update = updateListOfVisitsAfterModification({ _id: variables.visitId });
  const { data } = await ApolloClient.Client.mutate({ mutation: UpdateSingleVisitNewDocument, variables, update });
  return getChanged(data?.editSingleVisit);
};

/** Changes a visit from a day on, and gives what it is there now. */
export const changeFromDayOn = async (variables: UpdateUpcomingVisitNewMutationVariables) => {
  // Works as for a single day, but the answer comes under another name, which the same updater
  // knows too.
  const update = updateListOfVisitsAfterModification({ _id: variables.visitId });
  const { data } = await ApolloClient.Client.mutate({ mutation: UpdateUpcomingVisitNewDocument, variables, update });
  return getChanged(data?.editAllUpcomingVisits);
};

/** Takes out a day of a visit, or also those that follow. */
export const removeDays = (variables: DeleteSingleVisitMutationVariables, isSingleVisit: boolean) => {
  const { Client } = ApolloClient;
  // If days are left, they replace the visit in the lists; if none are, the visit is evicted from
  // the cache altogether.
  const update = updateListOfVisitsAfterDeletion({ _id: variables.visitId });
  return isSingleVisit
    ? Client.mutate({ mutation: DeleteSingleVisitDocument, variables, update })
    : Client.mutate({ mutation: DeleteUpcomingVisitsDocument, variables, update });
};

/**
 * Dresses the visit as the answer of a creation, so that one updater serves both. Adding a visit
 * twice does no harm: an entry with the same id is taken out first, and the visit moves to the
 * end.
 */
export const addToLists = (visit: NewVisitFragment) =>
  updateListOfVisitsAfterCreation(ApolloClient.Client.cache, { data: { createVisitNew: visit } });

/** After a lost answer, the lists learn what it would have told them. */
export const renewLists = () =>
  ApolloClient.Client.refetchQueries({ include: [GetListOfVisitsDocument] }).catch(() => undefined);

// How visits stand on their days

export const readStatuses = async (condoId: string, visitIds: string[]) => {
  // Takes many visits in one request. No answer and no statuses both come out as an empty list.
  const variables = { condoId, visitIds };
  const { data } = await ApolloClient.Client.query({ query: GetVisitStatusDocument, variables, fetchPolicy });
  return data?.getVisitStatus ?? [];
};

/**
 * Gives on what `sendChange` gives, without a check of its own; the open lists are not rewritten.
 */
export const saveStatus = (variables: UpdateVisitStatusMutationVariables) =>
  sendChange(() => ApolloClient.Client.mutate({ mutation: UpdateVisitStatusDocument, variables }));
