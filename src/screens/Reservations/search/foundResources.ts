import {
  type AvailabilityStatus,
  Reservation,
  type Resource,
  type ResourceFilterCriteria,
  type TakenSlot,
} from '~/screens/Booking';
import { t } from '~/translations';

/** Somebody who has booked. */
export type Booker = Pick<TakenSlot, 'userId' | 'userFirstName' | 'userLastName' | 'avatarId'>;

/** A resource at the time in question. */
export interface FoundResource {
  resource: Resource;
  status: AvailabilityStatus;
  /** Who has it, when it is booked. */
  booker?: Booker;
}

type Time = Pick<ResourceFilterCriteria, 'endDate' | 'wholeDay' | 'halfDaySlot'>;

/** Without an end, the resource's own shortest booking counts. */
export const judgeResource = (resource: Resource, start: Date, time: Time): FoundResource => {
  const { endDate, wholeDay, halfDaySlot } = time;
  const { getResourceStatus, getResourceBookerProfile } = Reservation.helpers;
  const { status } = getResourceStatus(resource, start, endDate, wholeDay, Boolean(halfDaySlot), halfDaySlot);
  const booker =
    status === 'booked' ? getResourceBookerProfile(resource, start, endDate, halfDaySlot, wholeDay) : undefined;
  return { resource, status, booker };
};

/** Desks are many and alike, and drawn as a grid. Only the first type counts. */
export const isDeskSearch = ({ types }: ResourceFilterCriteria) => types?.[0] === 'workstation';

/** Desks by name, anything else with what is free at the top. */
export const sortResources = (found: readonly FoundResource[], criteria: ResourceFilterCriteria) => {
  const { compare } = new Intl.Collator(t('LANG'));
  const isLast = ({ status }: FoundResource) => Number(!isDeskSearch(criteria) && status !== 'available');
  return [...found].sort(
    (one, other) => isLast(one) - isLast(other) || compare(one.resource.name ?? '', other.resource.name ?? ''),
  );
};

/** What fits a search, in the order in which it is listed. */
export const findResources = (
  resources: readonly Resource[] | undefined,
  criteria: ResourceFilterCriteria,
  start: Date,
) => {
  const fitting = Reservation.helpers.filterResources([...(resources ?? [])], criteria);
  return sortResources(
    fitting.map((resource) => judgeResource(resource, start, criteria)),
    criteria,
  );
};
