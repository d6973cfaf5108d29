/*
 * Answers questions about what can be booked in a building: single resources, searches, filter
 * options, and the contacts and companies around them. Most methods reach resources through
 * listResources or find, which check the right to see reservations, so those methods don't repeat
 * it. Methods that call findResources check or filter by that right themselves. Results are shaped
 * by describeResource, labelTypes or findNames before they go out.
 */
import { bookingContactsOf } from '../../building/bookings/bookingDecisions.mts';
import { refundRules } from '../../building/bookings/bookingRefunds.mts';
import { describeBooker } from '../../building/bookings/bookingSlots.mts';
import { findResources, type ResourceCriteria } from '../../building/bookings/resourceSearch.mts';
import { type Resource, resources, servicesOf } from '../../building/bookings/resources.mts';
import { resourceTypes } from '../../building/bookings/resourceTypes.mts';
import { companies } from '../../building/companies.mts';
import { managersIn, toPlain } from '../../building/people.mts';
import { checkCondo, checkRight, hasRight } from '../../building/rights.mts';
import { describeResource } from '../describeBookings.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, date, list, number, optional, record, type Shape, text } from '../shapes.mts';

const listResources = (caller: Caller, condoId: string) => {
  checkRight(caller, condoId, 'reservation.see');
  return caller.building.list(resources).filter((resource) => resource.condoId === condoId);
};

/**
 * The resource is read first because only it tells which building the right is needed in. An
 * unknown id therefore ends in 404 before any right is checked.
 */
const find = (caller: Caller, id: string) => {
  const resource = caller.building.get(resources, id);
  if (!resource) throw new ServerError(404, 'Resource not found');
  checkRight(caller, resource.condoId, 'reservation.see');
  return resource;
};

/**
 * The cast presents the checked record as the type that findResources expects.
 */
const isCriteria = record({
  types: optional(list(text)),
  excludedTypes: optional(list(text)),
  excludeIds: optional(list(text)),
  tags: optional(list(text)),
  services: optional(list(text)),
  startDate: optional(date),
  endDate: optional(date),
}) as Shape<ResourceCriteria>;

const search = optional(record({ searchText: optional(text) }));
/**
 * Name and search text are both made plain, so they are compared in the same form. The limit
 * counts matches, as the cut comes after the filter. Its default applies only to undefined, which
 * is why callers turn null into undefined.
 */
const findNames = (rows: { _id: string; name: string }[], searchText = '', limit = 300) =>
  rows
    .filter(({ name }) => toPlain(name).includes(toPlain(searchText)))
    .slice(0, limit)
    .map(({ _id, name }) => ({ _id, name }));

/**
 * Keeps the first of equal values, in the order they came.
 */
const unique = <Value,>(values: Value[]) => [...new Set(values)];

/**
 * Gives one entry for each type that occurs, with how often: two desks and a room give 2 and 1.
 * The fixed description is spread first, so that _id, key and number win over fields of the same
 * name.
 */
const labelTypes = (found: Resource[]) =>
  unique(found.map(({ type }) => type)).map((key) => ({
    ...resourceTypes[key],
    _id: key,
    key,
    number: found.filter(({ type }) => type === key).length,
  }));

/**
 * Floor 0 has a name of its own in each language, other floors are numbered: 2 gives "Floor 2" and
 * "2. Stock".
 */
const floorNames = (floor: number) => ({
  'value-en': floor === 0 ? 'Ground floor' : `Floor ${floor}`,
  'value-fr': floor === 0 ? 'Rez-de-chaussée' : `Étage ${floor}`,
  'value-de': floor === 0 ? 'Erdgeschoss' : `${floor}. Stock`,
  'value-es': floor === 0 ? 'Planta baja' : `Planta ${floor}`,
  'value-it': floor === 0 ? 'Piano terra' : `Piano ${floor}`,
  'value-pt': floor === 0 ? 'Rés do chão' : `Piso ${floor}`,
});

const feature: Feature = {
  methods: {
    'get-resource-detail': method([optional(text), text], (caller, _, id) => {
      const resource = find(caller, id);
      // Counts the types across the whole building of this resource, not just its own.
      const resourceTypeList = labelTypes(listResources(caller, resource.condoId));
      return { resource: describeResource(resource), resourceTypeList };
    }),
    'get-resource-extra-services': method([text, text], (caller, _, id) =>
      servicesOf(caller.building, find(caller, id)),
    ),
    'get-resource-filter-option': method(
      [text, optional(record({ types: optional(list(text)) }))],
      (caller, condoId, options) => {
        const all = listResources(caller, condoId);
        // A missing or empty list of types means no restriction.
        const found = all.filter(({ type }) => !options?.types?.length || options.types.includes(type));
        // The options come from the resources left after the type filter, so they offer only
        // values that occur among them. Floors are compared as numbers, since the default sort
        // would put 10 before 2.
        return {
          typeOptions: labelTypes(found),
          availableServices: unique(found.flatMap(({ includedServices }) => includedServices)),
          tagOptions: unique(found.flatMap(({ tags }) => tags)),
          floorOptions: unique(found.map(({ floor }) => floor))
            .sort((one, other) => one - other)
            .map((floor) => ({ key: floor, ...floorNames(floor) })),
          haveHalfDay: found.some(({ openHours }) => openHours.some(({ isHalfDay }) => isHalfDay)),
        };
      },
    ),
    'get-resources-max-capacity': method([text], (caller, condoId) =>
      Math.max(0, ...listResources(caller, condoId).map(({ seatsPlaces }) => seatsPlaces)),
    ),
    'get-resource-from-code': method([text], (caller, code) => {
      const resource = caller.building.find(resources, (one) => one.code === code || one._id === code);
      // The lookup by code or id goes through every building without a check. Going through find
      // makes sure that the caller may see the building where the resource turned out to be.
      return describeResource(find(caller, resource?._id ?? ''));
    }),
    'get-resources-with-availability': method([text, isCriteria], (caller, condoId, criteria) => {
      checkRight(caller, condoId, 'reservation.see');
      return findResources(caller, condoId, criteria).map(({ resource, availability, booking, occupied }) => {
        // Without a booking both names are undefined, and bookingDetail below stays empty too.
        // With one, only the names that describeBooker gives are passed on.
        const { firstname, lastname } = booking ? describeBooker(caller, booking) : {};
        const bookingDetail = booking && { user: { profile: { firstname, lastname } } };
        return { resource: describeResource(resource), availability, bookingDetail, occupied };
      });
    }),
    /** Without a building, in all of the user's. */
    get_condo_resources: method([optional(text), isCriteria], (caller, condoId, criteria) => {
      // Buildings where the right is missing are left out silently instead of failing the call:
      // with three homes and the right in two, those two are searched.
      const condoIds = (condoId ? [condoId] : caller.user.condos).filter((id) =>
        hasRight(caller, id, 'reservation.see'),
      );
      // Results stay grouped by building, in the order of the ids.
      return condoIds
        .flatMap((id) => findResources(caller, id, criteria))
        .filter(({ availability }) => availability === 'available' || !(criteria as { freeOnly?: boolean }).freeOnly)
        .map(({ resource }) => describeResource(resource));
    }),
    'get-resources-list-by-search-criteria': method([text, search, optional(number)], (caller, condoId, asked, limit) =>
      findNames(listResources(caller, condoId), asked?.searchText ?? '', limit ?? undefined),
    ),
    'companies-get-list-by-search-criteria': method(
      [text, search, optional(number)],
      (caller, condoId, asked, limit) => {
        // Being allowed into the building is enough here. Unlike the resource search, this needs
        // no right to see reservations.
        checkCondo(caller, condoId);
        // A company can be in several buildings, so its list is searched for this one.
        const tenants = caller.building.list(companies).filter(({ condoIds }) => condoIds.includes(condoId));
        return findNames(tenants, asked?.searchText ?? '', limit ?? undefined);
      },
    ),
    'get-reservation-type-filter-options': method([text], (caller, condoId) =>
      labelTypes(listResources(caller, condoId)),
    ),
    'get-reservation-refund-config': method([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return refundRules;
    }),
    'get-default-contacts': method([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      // At most one manager is named. Cutting the list instead of taking its first entry gives an
      // empty list when there is none.
      const userIds = managersIn(caller.building, condoId)
        .slice(0, 1)
        .map(({ _id }) => _id);
      // The two default entries carry the same ids, while the contact for reservations is worked
      // out separately by bookingContactsOf.
      return {
        reservationsContact: { userId: bookingContactsOf(caller.building, condoId) },
        defaultContacts: { userIds },
        defaultContact: { userIds },
      };
    }),
    'company-is-in-condo': method([text], ({ building, user }, condoId) => ({
      exist: building.list(companies).some(({ condoIds }) => condoIds.includes(condoId)),
      inCompany: Boolean(user.companyByCondo?.[condoId]),
    })),
    'get-preferences-data': method([anything], () => ({})),
  },
};
export default feature;
