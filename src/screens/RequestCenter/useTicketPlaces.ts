import { useGetBuildingByCondoQuery, useGetFloorsByBuildingQuery, useGetSpaceByFloorQuery } from '~/graphql';
import { byLabel, byLevel, getSites, type TicketLocation } from './places';

interface Places {
  condoId: string;
  /** The outside system that deals with the category; it may know some places only. */
  gmaoId?: string | null;
  location?: TicketLocation | null;
  /** A floor that is alone in its sub-building counts as chosen. */
  takesOnlyFloor: boolean;
  skip: boolean;
}

const module = 'requestCenter';
const fetchPolicy = 'no-cache';

/** What can be chosen as a ticket's place. Floors and spaces aren't there while they load, nor when they can't be had. */
export const useTicketPlaces = ({ condoId, gmaoId: service, location, takesOnlyFloor, skip }: Places) => {
  const shared = { module, gmaoId: service ?? '' } as const;
  const sites = useGetBuildingByCondoQuery({ variables: { condoId, ...shared }, fetchPolicy, skip });
  const buildingId = location?.buildingId ?? '';
  const ofSite = { variables: { buildingId, ...shared }, fetchPolicy, skip: skip || !buildingId } as const;
  const floors = useGetFloorsByBuildingQuery(ofSite).data?.query ?? undefined;
  const onlyFloor = takesOnlyFloor && floors?.length === 1 ? floors[0] : undefined;
  const floorId = onlyFloor?._id ?? location?.floorId ?? '';
  const ofFloor = { variables: { floorId, ...shared }, fetchPolicy, skip: skip || !floorId } as const;
  const spaces = useGetSpaceByFloorQuery(ofFloor).data?.query ?? undefined;
  return {
    isLoading: sites.loading,
    sites: getSites(sites.data),
    floors: floors && [...floors].sort(byLevel),
    spaces: spaces && [...spaces].sort(byLabel),
    onlyFloor,
  };
};
