/*
 * Describes the resources of a building that can be booked, with their closures, their days and
 * whether they are occupied now, and keeps each person's favourites. describe gathers all this for
 * one resource, and getResources calls it for those left after filtering. Times are worked out as
 * readings of the building's clock and turned back into real moments for the answer.
 */
import type { GetResourcesOptions } from '../../../src/graphql/generated/schema.ts';
import { describeDays } from '../../building/bookings/bookingSlots.mts';
import { countTaken } from '../../building/bookings/bookings.mts';
import { listClosures, listTaken } from '../../building/bookings/bookingTimes.mts';
import {
  favouriteResourceId,
  favouriteResources,
  type Resource,
  resources,
} from '../../building/bookings/resources.mts';
import { nowIn, zoneOf } from '../../building/condos.mts';
import { daysBetween, momentOf, readClock } from '../../building/days.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, refusal } from '../caller.mts';
import { answer, answerWith, type Feature } from '../feature.mts';

/** The days that a device asks for, by the building's clock. */
const daysOf = ({ day, interval }: GetResourcesOptions, timeZone: string | undefined) => {
  // The UTC text of a clock reading begins with the local date, which the slice keeps. An interval
  // from midnight on 3 March to midnight on 5 March is read up to one millisecond before its end,
  // so it gives 3 and 4 March. Without an interval it is the day asked for, or else today.
  const read = (moment: number) => new Date(readClock(moment, timeZone)).toISOString().slice(0, 10);
  // The end is the midnight after the last day.
  return interval ? daysBetween(read(interval.start), read(interval.end - 1)) : [day ?? read(Date.now())];
};

/**
 * In milliseconds, with room for a leap year. Closures are listed from a twelfth of this back,
 * 30.5 days, to the whole of it ahead.
 */
const yearLength = 366 * 86_400_000;

const describe = (caller: Caller, resource: Resource, options: GetResourcesOptions) => {
  const { building, user } = caller;
  const { _id, condoId, timeSlotMinutes } = resource;
  const timeZone = zoneOf(building, condoId);
  const now = nowIn(building, condoId);
  const toText = (reading: number) => new Date(momentOf(reading, timeZone)).toISOString();
  const taken = listTaken(building, _id, user._id);
  // Occupied means that the count for the millisecond starting now reaches the quantity: with a
  // quantity of 2, a count of 1 leaves it false. The fields of describeDays come last and win over
  // others of the same name.
  return {
    ...resource,
    timeSlotDuration: timeSlotMinutes,
    closedIntervals: listClosures(resource, { start: now - yearLength / 12, end: now + yearLength }).map(
      ({ start, end }) => ({ start: toText(start), end: toText(end) }),
    ),
    isFavorite: Boolean(building.get(favouriteResources, favouriteResourceId(user._id, _id))),
    occupied: countTaken(taken, { startUTC: Date.now(), endUTC: Date.now() + 1 }) >= resource.quantity,
    ...describeDays(caller, resource, daysOf(options, timeZone)),
  };
};

const feature: Feature = {
  getResources: answerWith(
    'reservation.see',
    ({ condoId, options }: { condoId: string; options?: GetResourcesOptions | null }, caller) =>
      caller.building
        .list(resources)
        .filter((resource) => resource.condoId === condoId)
        .filter(({ _id }) => !options?.resourceIds || options.resourceIds.includes(_id))
        .map((resource) => describe(caller, resource, options ?? {})),
  ),
  toggleResourceAsFavorite: answer(
    ({ resourceId, isFavorite }: { resourceId: string; isFavorite: boolean }, caller) => {
      const { building, user } = caller;
      const resource = building.get(resources, resourceId);
      // The right depends on the resource's building, so the resource must be found before the
      // check.
      if (!resource) throw refusal('NOT_FOUND', 'No such resource');
      checkRight(caller, resource.condoId, 'reservation.see');
      const _id = favouriteResourceId(user._id, resourceId);
      // A favourite is nothing but an id made of user and resource. The request gives the state
      // wanted, so sending it twice changes nothing more.
      if (isFavorite) building.put(favouriteResources, { _id });
      else building.remove(favouriteResources, _id);
      return { _id: resourceId, isFavorite };
    },
  ),
};
export default feature;
