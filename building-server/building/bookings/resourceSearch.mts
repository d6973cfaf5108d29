import { nowIn, zoneOf } from '../condos.mts';
import { readClock } from '../days.mts';
import type { Asker } from '../rights.mts';
import { type Booking, countTaken, meet, timesOf } from './bookings.mts';
import { hoursOn, isOpenFor, listTaken, type Range } from './bookingTimes.mts';
import { favouriteResourceId, favouriteResources, type Resource, resources } from './resources.mts';

/** What somebody looks for; dates are moments. */
export interface ResourceCriteria {
  types?: string[] | null;
  excludedTypes?: string[] | null;
  excludeIds?: string[] | null;
  resourceId?: string | null;
  /** Only what the asker has starred. */
  favorite?: boolean | null;
  /** For so many people at least. */
  participants?: number | null;
  capacity?: { min?: number | null; max?: number | null } | null;
  /** One of them is enough, while `services` must all be there. */
  tags?: string[] | null;
  services?: string[] | null;
  /** "all" for any. */
  floor?: number | string | null;
  wholeDay?: boolean | null;
  halfDaySlot?: string | null;
  startDate?: Date | null;
  endDate?: Date | null;
}

const minute = 60_000;
const dayLength = 1440 * minute;

const isWanted = ({ building, user }: Asker, resource: Resource, criteria: ResourceCriteria) => {
  const { types, excludedTypes, excludeIds, resourceId, favorite, capacity, tags, services, floor } = criteria;
  const seats = resource.seatsPlaces || 1;
  return (
    (!types?.length || types.includes(resource.type)) &&
    !excludedTypes?.includes(resource.type) &&
    !excludeIds?.includes(resource._id) &&
    (!resourceId || resourceId === resource._id) &&
    (!favorite || building.get(favouriteResources, favouriteResourceId(user._id, resource._id))) &&
    seats >= Math.max(capacity?.min ?? 0, criteria.participants ?? 0) &&
    seats <= (capacity?.max ?? Number.POSITIVE_INFINITY) &&
    (!tags?.length || tags.some((tag) => resource.tags.includes(tag))) &&
    (services ?? []).every((service) => resource.includedServices.includes(service)) &&
    (floor === undefined || floor === null || floor === 'all' || `${floor}` === `${resource.floor}`)
  );
};

/** When it is wanted, on the building's clock: whole and half days follow from the opening hours. */
const placeRange = ({ building }: Asker, resource: Resource, criteria: ResourceCriteria): Range => {
  const { condoId, durationMin } = resource;
  const read = (date: Date) => readClock(date.getTime(), zoneOf(building, condoId));
  const start = criteria.startDate ? read(criteria.startDate) : nowIn(building, condoId);
  const end = criteria.endDate ? read(criteria.endDate) : start + durationMin * minute;
  const hours = hoursOn(resource, start - (start % dayLength));
  const halves = hours.filter(({ isHalfDay }) => isHalfDay);
  const half = criteria.halfDaySlot === 'morning' ? halves[0] : halves[1];
  if (criteria.halfDaySlot && half) return half;
  const [first, last] = [hours[0], hours.at(-1)];
  return criteria.wholeDay && first && last ? { start: first.start, end: last.end } : { start, end };
};

interface FoundResource {
  resource: Resource;
  availability: 'available' | 'booked' | 'closed';
  /** What it is booked for then. */
  booking?: Booking;
  /** Somebody is there now. */
  occupied: boolean;
}

/** What fits in a building, and whether it can be had then. */
export const findResources = (asker: Asker, condoId: string, criteria: ResourceCriteria): FoundResource[] =>
  asker.building
    .list(resources)
    .filter((resource) => resource.condoId === condoId && isWanted(asker, resource, criteria))
    .map((resource) => {
      const { building, user } = asker;
      const range = placeRange(asker, resource, criteria);
      const span = timesOf(range.start, range.end, zoneOf(building, condoId));
      const taken = listTaken(building, resource._id, user._id);
      const isFull = countTaken(taken, span, resource.preparationTime * minute) >= resource.quantity;
      const now = { startUTC: Date.now(), endUTC: Date.now() + 1 };
      const getAvailability = () => {
        if (!isOpenFor(resource, range)) return 'closed';
        return isFull ? 'booked' : 'available';
      };
      return {
        resource,
        availability: getAvailability(),
        booking: isFull ? taken.find((booking) => meet(booking, span)) : undefined,
        occupied: countTaken(taken, now) >= resource.quantity,
      };
    });
