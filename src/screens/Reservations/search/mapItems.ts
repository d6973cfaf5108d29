import type { PlanItem } from '~/components/FloorPlan';
import { matchesSearch } from '~/components/matchesSearch';
import { getNextQuarterDate, moveClock } from '~/core/dates';
import { DEFAULT_DURATION, Reservation, type Resource, type ResourceFilterCriteria } from '~/screens/Booking';
import type { getSensorLocations, getSpaceList } from '~/server/resourcesService';
import { judgeResource } from './foundResources';
import { durationChoices } from './searchCriteria';

type Space = Awaited<ReturnType<typeof getSpaceList>>[number];
type Sensor = Awaited<ReturnType<typeof getSensorLocations>>[number];

/** Without an end, it has to be free for one slot, or for its shortest booking if that is longer. */
const getShortestEnd = ({ timeSlotMinutes, durationMin }: Resource, start: Date) =>
  moveClock(getNextQuarterDate(start), Math.max(timeSlotMinutes ?? 0, durationMin ?? 0) || DEFAULT_DURATION);

/** The resources that fit a search, as the plan draws them. */
export const getResourceItems = (
  resources: readonly Resource[] | undefined,
  criteria: ResourceFilterCriteria,
  start: Date,
): PlanItem[] =>
  Reservation.helpers.filterResources([...(resources ?? [])], criteria).map((resource) => {
    const endDate = criteria.endDate ?? getShortestEnd(resource, start);
    const { status, booker } = judgeResource(resource, start, { ...criteria, endDate });
    const { _id, name, floor, mapLocation, occupied, type } = resource;
    return { _id, name, floor, mapLocation, occupied, type, status, userInfo: booker };
  });

const toSpaceItem = ({ _id, label, floorLevel, mapLocation }: Space): PlanItem => ({
  _id,
  name: label,
  floor: floorLevel,
  mapLocation,
  type: 'space',
});

const toSensorItem = ({ _id, name, floor, mapLocation, occupied }: Sensor): PlanItem => ({
  _id,
  name,
  floor,
  mapLocation,
  occupied,
});

const findItems = (items: PlanItem[], searchText?: string) =>
  searchText ? items.filter(({ name }) => matchesSearch(name ?? '', searchText)) : items;

export const getSpaceItems = (spaces: readonly Space[] | undefined, searchText?: string) =>
  findItems((spaces ?? []).map(toSpaceItem), searchText);

export const getSensorItems = (sensors: readonly Sensor[] | undefined, searchText?: string) =>
  findItems((sensors ?? []).map(toSensorItem), searchText);

/**
 * Books the time for which the map says that the resource is free. Left to itself, the form would propose the whole day
 * for a desk.
 */
export const getBookingProps = (resource: Resource, criteria: ResourceFilterCriteria, start: Date) => {
  const { startDate, endDate, duration, wholeDay, halfDaySlot } = criteria;
  const given = { resourceId: resource._id, startDate, endDate, duration, wholeDay, halfDaySlot };
  if (wholeDay || halfDaySlot) return given;
  const shortest = Math.max(DEFAULT_DURATION, resource.durationMin ?? 0);
  return {
    ...given,
    startDate: start,
    endDate: endDate ?? moveClock(start, shortest),
    duration: duration || durationChoices.other,
  };
};
