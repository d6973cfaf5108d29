import { useFragment } from '@apollo/client/react';
import { SetVmVisitStatusDocument, type VmVisitStatusFragment, VmVisitStatusFragmentDoc } from '~/graphql';
import type { VmVisitStatusEnum } from '~/graphql/generated/schema';
import { ApolloClient } from '~/server/graphql';
import type { VisitOccurrence } from './visitOccurrences';
import { noStatus } from './visitStatus';

type Day = Pick<VisitOccurrence, '_id' | 'date' | 'status'>;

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
  const record = { ...nameDay(day), createdAt: null, day: date, status, visitViewId, source: null };
  await ApolloClient.Client.mutate({
    mutation: SetVmVisitStatusDocument,
    variables: { visitViewId, day: date, status },
    optimisticResponse: { __typename: 'Mutation', setVmVisitStatus: record },
  });
};
