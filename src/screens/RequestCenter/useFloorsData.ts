import { useLoadable } from '~/core/hooks';
import { GetFloorsByBuildingDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';

const getFloors = async (buildingId: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetFloorsByBuildingDocument,
    variables: { buildingId, module: 'requestCenter', gmaoId: '' },
    fetchPolicy: 'no-cache',
  });
  return data?.query ?? [];
};

/** The floors in use of some sub-buildings; none until they have all answered. */
export const useFloorsData = (buildingIds: readonly string[]) => {
  const { data = [], isOutdated } = useLoadable(
    async () => (await Promise.all(buildingIds.map(getFloors))).flat().filter(({ isActive }) => isActive),
    [buildingIds.join()],
  );
  return { floors: isOutdated ? [] : data };
};
