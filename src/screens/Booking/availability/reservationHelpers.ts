import { matchesSearch } from '~/components/matchesSearch';
import { getCondoNow } from '~/core/buildings';
import { moveClock, toISOShortDate } from '~/core/dates';
import type { HalfDaySlot } from '../bookingTypes';
import { DEFAULT_DURATION, getPaymentData } from '../resource/resourceOffer';
import type { ResourceFilterCriteria } from '../resourceCriteria';
import type { Resource } from '../resourceTypes';
import { isResourceIntervalBooked, setDateHoursMins, setHalfDayDateHour, validateBookDates } from './rangeRules';

/** On to the next quarter of an hour, also from a full hour: whoever looks for something free now has to get there. */
const getNextQuarterDate = (date: Date) => {
  const minute = date.getMinutes();
  return moveClock(date, Math.max(15, Math.ceil(minute / 15) * 15) - minute);
};

const placeSearch = (resource: Resource, start?: Date | null, end?: Date | null, wholeDay = false) => {
  const availabilityStartTime = start ?? getNextQuarterDate(getCondoNow(resource.condoId));
  // Whoever looks for a whole day sees no end: one that was chosen before may lie on another day.
  if (wholeDay) return { availabilityStartTime, availabilityEndTime: availabilityStartTime };
  const length = resource.durationMin || DEFAULT_DURATION;
  return { availabilityStartTime, availabilityEndTime: end ?? moveClock(availabilityStartTime, length) };
};

/** Whether the resource can be booked at that time, and if not, why: without dates, from the next quarter of an hour on. */
const getResourceStatus = (
  resource: Resource,
  start?: Date | null,
  end?: Date | null,
  wholeDay = false,
  isHalfDay = false,
  halfDaySlot?: HalfDaySlot | null,
) => validateBookDates({ resource, ...placeSearch(resource, start, end, wholeDay), wholeDay, isHalfDay, halfDaySlot });

/** Who has the resource at that time, when no unit of it is free. */
const getResourceBookerProfile = (
  resource: Resource,
  start?: Date | null,
  end?: Date | null,
  halfDaySlot?: HalfDaySlot | null,
  wholeDay = false,
) => {
  const { openHours } = resource;
  let { availabilityStartTime: from, availabilityEndTime: to } = placeSearch(resource, start, end, wholeDay);
  if (wholeDay) [from, to] = [setDateHoursMins(openHours, from), setDateHoursMins(openHours, to, true)];
  if (halfDaySlot) {
    to = setHalfDayDateHour(openHours, from, true, halfDaySlot);
    from = setHalfDayDateHour(openHours, from, false, halfDaySlot);
  }
  const booked = isResourceIntervalBooked(resource, from, to);
  if (!booked) return undefined;
  const { avatarId, userFirstName, userLastName, userId } = booked.slot;
  return { avatarId, userFirstName, userLastName, userId };
};

type Test = (resource: Resource, criteria: ResourceFilterCriteria) => unknown;

const tests: Test[] = [
  ({ type }, { types }) => !types?.length || types.includes(type ?? ''),
  ({ isFavorite }, { favorite }) => !favorite || isFavorite,
  ({ seatsPlaces }, { capacity: { min, max } = {} }) => {
    const seats = seatsPlaces || 1;
    return seats >= (min ?? 0) && seats <= (max ?? Number.POSITIVE_INFINITY);
  },
  (resource, { floor }) => floor === undefined || floor === null || floor === 'all' || resource.floor === floor,
  ({ includedServices }, { services }) => !services?.some((service) => !includedServices?.includes(service)),
  ({ allowWholeDayBook }, { wholeDay }) => !wholeDay || allowWholeDayBook,
  ({ name }, { searchText }) => !searchText || matchesSearch(name ?? '', searchText),
  (resource, { tags }) => !tags?.length || resource.tags?.some((tag) => tags.includes(tag)),
];

/** The resources that somebody looks for, whether they are free or not. */
const filterResources = (resources: Resource[] = [], criteria?: ResourceFilterCriteria | null) =>
  criteria ? resources.filter((resource) => tests.every((test) => test(resource, criteria))) : resources;

/** Whether the resource is closed all day; nothing while its day isn't known. */
const isResourceClosed = ({ slotsByDay }: Resource, date: Date) =>
  slotsByDay?.find(({ day }) => day === toISOShortDate(date))?.slots.every(({ status }) => status === 'closed');

/** What screens make of the store's resources. All dates read the building's clock. */
export const ReservationHelpers = {
  getResourceStatus,
  getResourceBookerProfile,
  filterResources,
  isResourceClosed,
  getNextQuarterDate,
  getPaymentData,
};
