import {
  GetNewAttendanceConfigDocument,
  type GetNewAttendanceConfigQueryVariables,
  SetAttendanceDefaultWeekDocument,
  type SetAttendanceDefaultWeekMutationVariables,
  SetUserAttendanceConfigCapacityDocument,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { sendChange } from '~/server/sendOnce';

/** Saves the typical week of whom the variables name, for every screen that has read it with the same ones. */
export const saveWeek = (
  variables: GetNewAttendanceConfigQueryVariables,
  config: SetAttendanceDefaultWeekMutationVariables['config'],
) =>
  sendChange(() =>
    ApolloClient.Client.mutate({
      mutation: SetAttendanceDefaultWeekDocument,
      variables: { ...variables, config },
      update(cache, { data }) {
        const saved = data?.mutation;
        if (saved) cache.writeQuery({ query: GetNewAttendanceConfigDocument, variables, data: { query: saved } });
      },
    }),
  );

/** What depends on where the user sits; asked again by the screens that show it. */
const seatFields = ['getMySpaceCapacity', 'getUserAttendanceConfigCapacity', 'getBuilding', 'getBuildings'];

export const saveSpace = async (condoId: string, capacityId: string) => {
  const { Client } = ApolloClient;
  const variables = { condoId, capacityId };
  await sendChange(() => Client.mutate({ mutation: SetUserAttendanceConfigCapacityDocument, variables }));
  Client.refetchQueries({
    updateCache(cache) {
      for (const fieldName of seatFields) cache.evict({ id: 'ROOT_QUERY', fieldName });
    },
  }).catch(() => undefined); // each screen shows the failure of its own query
};
