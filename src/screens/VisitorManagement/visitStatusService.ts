import { useFragment } from '@apollo/client/react';
import {
  GetStatusDocument,
  type GetStatusQueryVariables,
  SetVmVisitStatusDocument,
  VisitStatusListDocument,
  type VisitStatusListQueryVariables,
  type VmVisitStatusFragment,
  VmVisitStatusFragmentDoc,
} from '~/graphql';
import type { VmVisitStatusEnum } from '~/graphql/generated/schema';
import { ApolloClient } from '~/server/graphql';
import { sendChange } from '~/server/sendOnce';
import type { VisitOccurrence } from './visitOccurrences';
import { noStatus } from './visitStatus';

const fetchPolicy = 'network-only';

/** How a day stands for some visits; those about which nothing was noted are missing. */
export const readStatuses = async (variables: GetStatusQueryVariables) => {
  const { data } = await ApolloClient.Client.query({ query: GetStatusDocument, variables, fetchPolicy });
  return data?.getVmVisitStatus ?? [];
};

/** A page of what was noted about visits. */
export const readStatusPage = async (variables: VisitStatusListQueryVariables) => {
  const { data } = await ApolloClient.Client.query({ query: VisitStatusListDocument, variables, fetchPolicy });
  return data?.list?.page;
};

type Day = Pick<VisitOccurrence, '_id' | 'date' | 'status' | 'visit'>;

const nameDay = ({ _id, date }: Day) => ({ __typename: 'VmVisitStatus' as const, _id: `${_id}_${date}` });

/** The latest that is known of a visitor's day, whoever noted it on this device; undefined until the server has told. */
export const useDayStatus = (day: Day): VmVisitStatusFragment | null | undefined => {
  const { data, complete } = useFragment({
    fragment: VmVisitStatusFragmentDoc,
    fragmentName: 'VmVisitStatus',
    from: nameDay(day),
  });
  return complete ? (data as VmVisitStatusFragment) : day.status;
};

/** Notes how a visitor's day stands, as one of the choices of `getFilterOptions`. It shows at once, until refused. */
export const setDayStatus = async (day: Day, choice: string) => {
  const status = choice === noStatus ? null : (choice as VmVisitStatusEnum);
  const { _id: visitViewId, date } = day;
  const data = { ...nameDay(day), createdAt: null, day: date, status, visitViewId, source: null };
  const variables = { visitViewId, day: date, status };
  const { Client } = ApolloClient;
  const { cache } = Client;
  // The mutation's own optimistic answer would be taken back between two attempts.
  cache.recordOptimisticTransaction(
    (shown) => shown.writeFragment({ fragment: VmVisitStatusFragmentDoc, fragmentName: 'VmVisitStatus', data }),
    data._id,
  );
  try {
    await sendChange(() => Client.mutate({ mutation: SetVmVisitStatusDocument, variables }));
  } catch (error) {
    // It may have arrived, or somebody else was quicker. The cache learns it as soon as there is a connection.
    readStatuses({ condoId: day.visit?.condoId ?? '', day: date, visitViewIds: [visitViewId] }).catch(() => undefined);
    throw error;
  } finally {
    cache.removeOptimistic(data._id);
  }
};
