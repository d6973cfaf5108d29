/*
 * Loads the choices of floor and room in two steps, the second depending on the first. The
 * incident's type and the chosen zone are turned into outside ids, which lead to the floors; a
 * chosen floor then leads to its rooms. For an incident that isn't maintained nothing is asked,
 * and both lists stay undefined.
 */
import { useLoadable } from '~/core/hooks';
import type { Incident, IncidentPlace } from '../incident';
import { incidentOffers } from '../incidentService';
import { isUserZone } from '../reporting/placeChoices';
import { isMaintained, type MainActionDraft, type MaintainedPlaces } from './mainActionRules';

/** The floors and rooms of an incident that the building's maintenance system takes care of. */
export const useMaintainedPlaces = (incident: Incident, { zoneId, floor }: MainActionDraft): MaintainedPlaces => {
  const { condoId = '', info } = incident;
  const asked = isMaintained(incident);
  /** Somebody's own place is only shown: the lists needn't have it. */
  const canChoose = (list: IncidentPlace[]) => list.length > 0 || isUserZone(info?.place);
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
  // Floors of a previously chosen zone are dropped at once. Otherwise the rooms would be asked for
  // with the old zone's ids.
  const known = !floors.isOutdated && floors.data && canChoose(floors.data.list) ? floors.data : undefined;
  const floorExternalId = floor?.externalId;
  const rooms = useLoadable(async () => {
    if (!known) return undefined;
    // No floor is chosen yet: an incident that already has one gets an empty list of rooms, any
    // other gets undefined.
    if (!floorExternalId) return info?.floor ? [] : undefined;
    const list = await incidentOffers.getRooms(known.integrationId, condoId, floorExternalId, known.areaExternalId);
    return canChoose(list) ? list : undefined;
  }, [known, floorExternalId]);
  return {
    floors: known?.list,
    rooms: rooms.isOutdated ? undefined : rooms.data,
    isLoading: asked && (floors.isLoading || rooms.isLoading),
  };
};
