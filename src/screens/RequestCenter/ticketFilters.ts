import { objectFilter } from '~/core/values';
import type { RequestCenterTicketFilters } from '~/graphql/generated/schema';
import { RequestCenterStatus } from './ticketRules';

/** What a list asks the server for; a filter that is off isn't there. */
export type TicketFilters = Partial<RequestCenterTicketFilters>;

export type TicketOrder = 'createdAt' | 'updatedAt' | 'priorityId';

const { NEW, OPEN, PENDING, SOLVED, ARCHIVED } = RequestCenterStatus;

export const firstFilters: TicketFilters = { statusValue: [NEW, OPEN, PENDING, SOLVED, ARCHIVED] };

/** Managers who turn to another building begin there with all but what is archived. */
export const filtersOfNextCondo: TicketFilters = { statusValue: [NEW, OPEN, PENDING, SOLVED] };

/** The filters with others in place of some; one without a value is off. */
export const changeFilters = (filters: TicketFilters, changes: TicketFilters): TicketFilters =>
  objectFilter({ ...filters, ...changes }, (value) => Boolean(value?.length));

/** Other sub-buildings have other floors. */
export const chooseSites = (filters: TicketFilters, locationIds: string[]) =>
  changeFilters(filters, { locationIds, floorIds: [] });

/** Where there is a single sub-building nobody chooses it, so that it comes and goes with its floors. */
export const chooseFloors = (filters: TicketFilters, floorIds: string[], onlySiteId?: string) =>
  changeFilters(filters, { floorIds, ...(onlySiteId && { locationIds: floorIds.length > 0 ? [onlySiteId] : [] }) });

/** Whether an empty list is empty because of what the user looks for. */
export const isNarrowed = ({ statusValue, declarerIds, ...narrowing }: TicketFilters) =>
  Object.values(narrowing).some((value) => value?.length);
