import type { IncidentPlace } from '../incident';
import type { DeclarerBuildingInfo, PlaceKind } from '../incidentService';
import type { IncidentFormData } from './incidentFormData';

type Change = Partial<IncidentFormData>;

/** The declarer's own places. */
export const INCIDENT_USER_ZONES = ['home', 'office', 'room'];

export const isUserZone = (placeId?: string) => placeId !== undefined && INCIDENT_USER_ZONES.includes(placeId);

/**
 * True when the place can't be chosen: an own place has to be known. A maintenance system has to know it by itself;
 * without one, a place that an outside system named isn't good enough.
 */
export const checkPlaceAvailable = (
  { defaultPlace }: Pick<PlaceKind, 'defaultPlace'>,
  declarer: DeclarerBuildingInfo | undefined,
  { integrationId, isManager }: { integrationId?: string; isManager: boolean },
) => {
  if (isManager || !declarer || !isUserZone(defaultPlace)) return false;
  const { floor, room, gmao } = declarer;
  if (integrationId) return !(gmao?.floor?.name && (gmao.room?.name || room));
  return Boolean(gmao || !floor?.name || !room?.name || floor.externalId || room.externalId);
};

const joinNames = (floor?: string, room?: string) => `${floor ?? ''} - ${room ?? ''}`;

/** The floor and the room that the location of an own place names. */
export const splitLocation = (location = '') => {
  const [floor = '', room = ''] = location.split(' - ');
  return { floor: floor.trim(), room: room.trim() };
};

/** What the place said, when it is to be chosen anew. */
const noPlace = {
  placeId: undefined,
  areaId: undefined,
  areaExternalId: undefined,
  floor: undefined,
  room: undefined,
  hasPrefilledLocation: false,
} satisfies Change;

/** What was written stays. The fields do too, unless another kind of form asks for others. */
export const chooseDetail = (
  { hasPrefilledLocation, location, showFooter }: IncidentFormData,
  detail: { _id: string; integrationId?: string },
  isSameKind: boolean,
): Change => ({
  ...noPlace,
  detailId: detail._id,
  integrationId: detail.integrationId,
  location: hasPrefilledLocation ? undefined : location,
  showFooter: isSameKind && showFooter,
});

const chooseSharedPlace = (placeId: string): Change => ({
  ...noPlace,
  placeId,
  location: undefined,
  showFooter: false,
});

/** An own place says by itself where it is, or has it written where nothing is known of the declarer; others need their zone. */
export const choosePlace = (placeId: string, declarer?: DeclarerBuildingInfo): Change => {
  if (!isUserZone(placeId)) return chooseSharedPlace(placeId);
  const { floor, room } = declarer ?? {};
  return {
    placeId,
    areaId: 'private',
    floor: { name: floor?.name },
    room: { name: room?.name },
    hasPrefilledLocation: Boolean(declarer),
    location: declarer && joinNames(floor?.name, room?.name),
    showFooter: true,
  };
};

/** The same where a maintenance system is told: of an own place, by the names that the system itself gives it. */
export const chooseMaintainedPlace = (placeId: string, declarer?: DeclarerBuildingInfo): Change => {
  if (!isUserZone(placeId)) return chooseSharedPlace(placeId);
  const { building, floor, room, gmao } = declarer ?? {};
  return {
    ...noPlace,
    placeId,
    areaId: building?._id,
    floor: gmao?.floor,
    room: gmao?.room,
    hasPrefilledLocation: Boolean(declarer),
    location: declarer && joinNames(floor?.name || gmao?.floor?.name, room?.name || gmao?.room?.name),
    showFooter: true,
  };
};

export const chooseMaintainedZone = (areaId: string, areaExternalId?: string): Change => ({
  areaId,
  areaExternalId,
  floor: undefined,
  room: undefined,
  showFooter: true,
});

export const chooseFloor = (floor?: IncidentPlace): Change => ({ floor, room: undefined });

/** Which of a maintained building's places are chosen from its lists; elsewhere the declarer writes where it is. */
export const getPlaceLists = (placeId?: string) => ({
  hasFloors: placeId === 'spacenum' || placeId === 'other',
  hasRooms: placeId === 'spacenum',
});

/** Whether a maintained place says enough for the rest of the form. */
export const isMaintainedPlaceChosen = ({ placeId, areaId, floor, room }: IncidentFormData) => {
  if (isUserZone(placeId)) return true;
  const { hasFloors, hasRooms } = getPlaceLists(placeId);
  if (hasRooms) return Boolean(floor && room);
  return Boolean(placeId && areaId && (floor || !hasFloors));
};
