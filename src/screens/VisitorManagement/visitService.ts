/*
 * Reads and changes visits and visitors through the shared Apollo client. A read gives undefined,
 * or for a month an empty list, when the answer lacks what was asked for. Creating and changing
 * throw instead, so a caller that gets past them has had the server's confirmation. The visitor's
 * change also goes through `sendChange`, which may make several attempts.
 */
import {
  CreateVmVisitDocument,
  type CreateVmVisitMutationVariables,
  DeleteVmVisitDocument,
  type DeleteVmVisitMutationVariables,
  GetListOfVmVisitsDocument,
  GetSingleVisitDocument,
  GetVmVisitorDocument,
  UpdateVmGroupVisitDocument,
  type UpdateVmGroupVisitMutationVariables,
  UpdateVmVisitDocument,
  type UpdateVmVisitMutationVariables,
  UpdateVmVisitorDocument,
  type UpdateVmVisitorMutationVariables,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { sendChange } from '~/server/sendOnce';

/** A visit as the server knows it now; "network-only" also tells whoever shows it. */
export const readVisit = async (condoId: string, visitViewId: string, fetchPolicy: 'no-cache' | 'network-only') => {
  const variables = { condoId, visitViewId };
  // Neither policy answers from the cache. With "no-cache" the answer isn't written there either,
  // so screens that watch the cache stay as they are.
  const { data } = await ApolloClient.Client.query({ query: GetSingleVisitDocument, variables, fetchPolicy });
  return data?.visit;
};

/** The visits of a day's month as the server knows them now; those that repeat come once. */
export const readMonthOf = async (condoId: string, day: string) => {
  // Takes "2026-03-09" apart into year 2026 and month 3, counted from 1; the day itself is
  // dropped. A missing part becomes 0.
  const [year = 0, month = 0] = day.split('-').map(Number);
  const { data } = await ApolloClient.Client.query({
    query: GetListOfVmVisitsDocument,
    variables: { condoId, year, month },
    fetchPolicy: 'no-cache',
  });
  // Callers can loop over the result without a check, even when the answer has no calendar.
  return data?.calendar?.items ?? [];
};

export const createVisit = async (variables: CreateVmVisitMutationVariables) => {
  const { data } = await ApolloClient.Client.mutate({ mutation: CreateVmVisitDocument, variables });
  // An answer without the visit counts as a failure, so the caller gets either a visit or an
  // exception.
  if (!data?.createEvent) throw new Error('No visit was created');
  return data.createEvent;
};

export const changeVisit = async (variables: UpdateVmVisitMutationVariables) => {
  const { data } = await ApolloClient.Client.mutate({ mutation: UpdateVmVisitDocument, variables });
  if (!data?.updateVmVisit) throw new Error('The visit was not changed');
  return data.updateVmVisit;
};

/** The server only says whether it has changed the group. */
export const changeGroupVisit = async (variables: UpdateVmGroupVisitMutationVariables) => {
  // Nothing is returned, so whoever needs the changed visits has to read them again.
  const { data } = await ApolloClient.Client.mutate({ mutation: UpdateVmGroupVisitDocument, variables });
  if (!data?.updateVmGroupVisit) throw new Error('The group was not changed');
};

/**
 * Gives Apollo's whole result, in which the caller finds the outcome.
 */
export const removeVisit = (variables: DeleteVmVisitMutationVariables) =>
  ApolloClient.Client.mutate({ mutation: DeleteVmVisitDocument, variables });

/** A visitor as the server knows one now. */
export const readVisitor = async (condoId: string, getVmVisitorId: string) => {
  const variables = { condoId, getVmVisitorId };
  const { data } = await ApolloClient.Client.query({ query: GetVmVisitorDocument, variables, fetchPolicy: 'no-cache' });
  return data?.getVmVisitor;
};

export const changeVisitor = async (variables: UpdateVmVisitorMutationVariables) => {
  // A function and not a promise, because a started mutation couldn't be sent again: each call is
  // a new attempt.
  const send = () => ApolloClient.Client.mutate({ mutation: UpdateVmVisitorDocument, variables });
  const { data } = await sendChange(send);
  if (!data?.updateVmVisitor) throw new Error('The visitor was not changed');
};
