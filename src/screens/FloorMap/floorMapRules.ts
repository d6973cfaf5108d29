import type { Availability } from '~/components/AvailabilitySheet';
import type { PlanLocation } from '~/components/FloorPlan';
import { matchesSearch } from '~/components/matchesSearch';
import { dropSeconds, getNextQuarterDate, moveClock } from '~/core/dates';
import type { ResourceAvailability, ResourceFilterCriteria } from '~/screens/Booking';
import { durationChoices, isHalfDay } from '~/screens/Reservations';

/** What the plan is asked for. Its dates read the building's clock, and so does `now` below. */
export interface FloorMapFilters extends ResourceFilterCriteria {
  startDate: Date;
  endDate: Date;
}

interface SpaceOnMap {
  _id: string;
  label?: string | null;
  floor: { level?: number | null };
  mapLocation?: PlanLocation | null;
}

interface SensorOnMap {
  _id: string;
  name?: string | null;
  floor?: number | null;
  mapLocation?: PlanLocation | null;
  occupied?: boolean | null;
  status?: string | null;
}

/** Something on the plan. */
export type MapItem = { mapLocation?: PlanLocation | null } & (
  | { type: 'resource'; data: ResourceAvailability }
  | { type: 'space'; data: SpaceOnMap }
  | { type: 'sensor'; data: SensorOnMap }
);

export const getItemId = (item: MapItem) => (item.type === 'resource' ? item.data.resource._id : item.data._id);

export const getItemName = (item: MapItem) => {
  if (item.type === 'resource') return item.data.resource.name ?? '';
  return (item.type === 'space' ? item.data.label : item.data.name) ?? '';
};

/** Whether somebody can be there; nothing for a space, which is only a place. */
export const getAvailability = (item: MapItem): Availability | undefined => {
  if (item.type === 'space') return;
  if (item.type === 'sensor') return { isOccupied: item.data.occupied };
  const { availability: status, bookingDetail, occupied: isOccupied } = item.data;
  return { status, bookerName: bookingDetail?.user?.profile?.firstname, isOccupied };
};

export const searchItems = (items: readonly MapItem[], text: string) =>
  text ? items.filter((item) => matchesSearch(getItemName(item), text)) : items;

/** What the search proposes. */
export const getNamesOnMap = (items: readonly MapItem[]) =>
  items
    .filter(({ mapLocation }) => mapLocation)
    .map(getItemName)
    .filter(Boolean)
    .sort((one, other) => one.localeCompare(other));

/** The next quarter of an hour, or what was asked for; `clean` as long as nobody has chosen a time. */
export const getDefaultFiltersMap = (now: Date, criteria?: Partial<ResourceFilterCriteria>): FloorMapFilters => {
  const startDate = criteria?.startDate ?? getNextQuarterDate(dropSeconds(now));
  return {
    ...(!criteria?.startDate && !criteria?.endDate && { clean: true }),
    criteriaType: 'resource',
    types: criteria?.types ?? [],
    excludedTypes: [],
    capacity: { min: 0, max: 200 },
    tags: [],
    services: [],
    firstCall: true,
    withClosed: false,
    wholeDay: criteria?.wholeDay ?? false,
    startDate,
    endDate: criteria?.endDate ?? moveClock(getNextQuarterDate(startDate), 15),
    ...(criteria?.wholeDay && { duration: durationChoices.wholeDay }),
  };
};

/** Filters that nobody has touched move on with the clock. */
export const followClock = (filters: FloorMapFilters, now: Date): FloorMapFilters => {
  const { startDate, endDate } = getDefaultFiltersMap(now);
  const isCurrent = !filters.clean || dropSeconds(startDate).getTime() === dropSeconds(filters.startDate).getTime();
  return isCurrent ? filters : { ...filters, startDate, endDate };
};

const isWholeDays = ({ wholeDay, duration }: FloorMapFilters) => wholeDay || isHalfDay(duration);

const getFittingEnd = ({ endDate, duration = 0 }: FloorMapFilters, start: Date) => {
  if (duration > 0) return moveClock(start, duration);
  return endDate > start ? endDate : moveClock(start, 15);
};

/** Puts the start on a quarter of an hour, and the end where the duration wants it. */
const fitDates = (filters: FloorMapFilters): FloorMapFilters => {
  const startDate = getNextQuarterDate(filters.startDate);
  if (isWholeDays(filters)) {
    const [first, last] = [new Date(startDate), new Date(startDate)];
    first.setHours(0, 0, 0, 0);
    last.setHours(23, 59, 59, 999);
    return { ...filters, startDate: first, endDate: last };
  }
  return { ...filters, startDate: dropSeconds(startDate), endDate: dropSeconds(getFittingEnd(filters, startDate)) };
};

/**
 * The filters with something chosen: from then on they don't follow the clock. After a day or half a day, a length in
 * hours counts from now.
 */
export const changeFilters = (
  { clean, ...filters }: FloorMapFilters,
  change: Partial<ResourceFilterCriteria>,
  now: Date,
): FloorMapFilters => {
  const isLength = change.duration !== undefined && !change.endDate && !change.wholeDay;
  const startDate = isLength && isWholeDays(filters) ? getNextQuarterDate(dropSeconds(now)) : filters.startDate;
  return fitDates({ ...filters, startDate, ...change } as FloorMapFilters);
};

/** What the booking form is to start with. */
export const toBookingCriteria = ({ endDate, ...filters }: FloorMapFilters): ResourceFilterCriteria =>
  filters.wholeDay || filters.halfDaySlot ? { ...filters, criteriaType: 'now' } : { ...filters, endDate };
