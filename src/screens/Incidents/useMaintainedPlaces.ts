import { useLoadable } from '~/core/hooks';
import type { Incident, IncidentPlace } from './incident';
import { incidentOffers } from './incidentService';
import { isMaintained, type MainActionDraft } from './mainActionRules';

/** What the maintenance system offers to choose from. Without an answer, the location is written. */
export interface MaintainedPlaces {
  floors?: IncidentPlace[];
  /** Of the chosen floor; none until there is one. */
  rooms?: IncidentPlace[];
  isLoading: boolean;
}

/** The floors and rooms of an incident that the building's maintenance system takes care of. */
export const useMaintainedPlaces = (incident: Incident, { zoneId, floor }: MainActionDraft): MaintainedPlaces => {
  const { condoId = '', info } = incident;
  const asked = isMaintained(incident);
  const floors = useLoadable(async () => {
    if (!asked) return undefined;
    const [details, areas] = await Promise.all([incidentOffers.getDetails(condoId), incidentOffers.getAreas(condoId)]);
    const integrationId = details.find(({ _id }) => _id === info?.type)?.integrationId ?? '';
    const areaExternalId = areas.find(({ _id }) => _id === zoneId)?.['external-id'] ?? '';
    return {
      integrationId,
      areaExternalId,
      list: await incidentOffers.getFloors(integrationId, condoId, areaExternalId),
    };
  }, [asked, condoId, zoneId]);
  const known = floors.isOutdated ? undefined : floors.data;
  const floorExternalId = floor?.externalId;
  const rooms = useLoadable(async () => {
    if (!known || !floorExternalId) return known && [];
    return incidentOffers.getRooms(known.integrationId, condoId, floorExternalId, known.areaExternalId);
  }, [known, floorExternalId]);
  return {
    floors: known?.list,
    rooms: rooms.isOutdated ? undefined : rooms.data,
    isLoading: asked && (floors.isLoading || rooms.isLoading),
  };
};
