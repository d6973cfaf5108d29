import { Alerts } from '~/components/alerts';
import type { PlanLocation } from '~/components/FloorPlan';
import { fromCondoClock } from '~/core/buildings';
import { emitAppEvent } from '~/core/events';
import { popToRoot } from '~/navigation/operations';
import { blameChange, getDoubtText } from '~/server/errorText';
import { isRefusal, mayBeDone } from '~/server/failures';
import { Meteor, withoutNulls } from '~/server/meteor';
import type { ResourceOption } from '~/server/resourcesService';
import { SendingDoubt } from '~/server/sendOnce';
import { t } from '~/translations';
import { getRefusalText } from './availability/refusalTexts';
import { completeTimes } from './booked/bookingTimes';
import type {
  Booking,
  BookingDetails,
  BookingFormData,
  BookingStatus,
  DefaultContacts,
  RefundSettings,
} from './bookingTypes';
import type { RefundData, RefundOffer } from './prices/refundTypes';
import type { ResourceFilterCriteria } from './resourceCriteria';
import type {
  CalendarTakenSlots,
  ResourceDetails,
  ResourceExtraService,
  ResourceExtraServicesData,
  ServicesByCategory,
} from './resourceTypes';

// How a call fails is part of it: it says null or something else in place of the answer, shows an alert itself, or throws
// the refusal. Those without a word about it throw.

const orNull = <Answer>(call: Promise<Answer>) => call.catch(() => null);

// Reading bookings

/** Null when the booking is unknown. The building may be an empty text. */
export const readReservationDetails = async (condoId: string, reservationId: string) => {
  const details = await Meteor.call<BookingDetails | null>('get-book-details', condoId, reservationId);
  return details?.reservation ? { ...details, reservation: completeTimes(details.reservation) } : null;
};

/** Null also when the call fails. */
export const getReservationDetails = (condoId: string, reservationId: string) =>
  orNull(readReservationDetails(condoId, reservationId));

/**
 * Tells the rest of the application that a booking has changed, with what the server now says of it. The calls below that
 * change a booking do this themselves, once they have succeeded.
 */
export const handleReservationUpdate = async (condoId: string, reservationId: string, goToUpcomming = false) => {
  const details = await getReservationDetails(condoId, reservationId);
  emitAppEvent('resa_updated', details ? { reservationId, ...details, goToUpcomming } : { reservationId });
};

/** The change has succeeded, whatever comes of telling it. */
const thenTell = async <Answer>(reservationId: string, change: Promise<Answer>) => {
  const answer = await change;
  void handleReservationUpdate('', reservationId);
  return answer;
};

/** When the resources are taken between two dates that read the building's clock; an empty list after a failure. */
export const getSlotsTakenResource = (
  condoId: string,
  resourceIds: string[],
  start: Date,
  end: Date,
  excludedReservationId: string | null = null,
) => {
  const [from, to] = [start, end].map((date) => fromCondoClock(date, condoId));
  return Meteor.call<CalendarTakenSlots | null>(
    'get-calendar-book',
    from,
    to,
    condoId,
    excludedReservationId,
    resourceIds,
  ).then(
    (slots) => withoutNulls(slots) ?? [],
    (): CalendarTakenSlots => [],
  );
};

const listMethods = {
  history: 'get-book-list-history',
  date: 'get-book-list-for-day',
  'upcoming-manage': 'get-book-list-for-upcoming-manage',
  upcoming: 'get-book-list-upcoming',
};

export const getReservationListDatas = async (kind: keyof typeof listMethods, first?: unknown, second?: unknown) => {
  const bookings = await Meteor.call<(Booking | null)[] | null>(listMethods[kind], first, second);
  return (bookings ?? []).flatMap((booking) => (booking ? completeTimes(booking) : []));
};

const isClosed = ({ status }: Booking) => status === 'cancelled' || status === 'rejected';

/** Somebody else may have closed or decided what the user still saw open: then that is the reason. */
const explainRefusal = async (reservationId: string, failure: unknown, isMade: (booking: Booking) => boolean) => {
  if (!isRefusal(failure)) throw failure;
  const booking = (await getReservationDetails('', reservationId))?.reservation;
  throw blameChange(failure, booking && (isClosed(booking) || isMade(booking)));
};

// Booking. A text is the booking's id; everything else is the failure, for `errorHandler`.

const orFailure = (call: Promise<unknown>) => call.catch((failure: unknown) => failure);

export const createReservation = (resourceId: string, condoId: string, form: BookingFormData) =>
  orFailure(Meteor.call('book-resource', resourceId, condoId, form, null, false));

export const editReservation = (reservationId: string, form: BookingFormData, allRecurring = false) =>
  orFailure(
    thenTell(
      reservationId,
      Meteor.call('edit-booking', reservationId, form, allRecurring).catch((failure) =>
        explainRefusal(reservationId, failure, () => false),
      ),
    ),
  );

// Deciding about bookings. These show an alert when they fail, and then give nothing; a success always gives something.

const orAlert = async (call: Promise<unknown>) => {
  try {
    await call;
    return true;
  } catch (failure) {
    Alerts.standard(t('ERROR_OCCURED'), getDoubtText(failure, getRefusalText(failure)));
    return undefined;
  }
};

/** When the answer to a decision gets lost, the booking says whether it was made. */
const decide = (reservationId: string, call: Promise<unknown>, isMade: (booking: Booking) => boolean) => {
  const look = async (failure: unknown) => {
    if (!mayBeDone(failure)) return explainRefusal(reservationId, failure, isMade);
    const details = await getReservationDetails('', reservationId);
    if (!details) throw new SendingDoubt('MAYBE_SENT');
    if (!isMade(details.reservation)) throw failure;
  };
  return thenTell(reservationId, call.catch(look));
};

/** Validates, rejects or cancels. A booking that is validated may move to another resource. */
export const updateBookStatus = (
  reservationId: string,
  status: Extract<BookingStatus, 'validated' | 'rejected' | 'cancelled'>,
  message = '',
  suggestedResourceId?: string | null,
  _unused?: null,
  refundData: RefundData | null = null,
) => {
  const values = [status, message, suggestedResourceId, null, refundData];
  const call = Meteor.call('update_reservation_status', reservationId, ...values);
  return orAlert(decide(reservationId, call, (booking) => booking.status === status));
};

export const cancelPaidReservation = (
  reservationId: string,
  note = '',
  refundData?: RefundData | null,
  isRejection = false,
) => {
  const call = Meteor.call('cancel-paid-reservation', reservationId, note, refundData, isRejection);
  return orAlert(decide(reservationId, call, ({ status }) => status === (isRejection ? 'rejected' : 'cancelled')));
};

/** Cancels a whole series, and goes from the screen of that id back to the first one: it shows a booking that is gone. */
export const bookRecurringCancel = async (reservationId: string, note = '', componentId?: string) => {
  const call = Meteor.call('cancel-recurring-book', reservationId, note);
  const answer = await orAlert(decide(reservationId, call, ({ status }) => status === 'cancelled'));
  if (answer !== undefined) await popToRoot(componentId);
  return answer;
};

// Payments and refunds

/** A priced booking that credits, codes and the tab cover whole. */
export const validateFreePayableBook = (reservationId: string) =>
  thenTell(reservationId, Meteor.call('validate-free-book-after-reductions', reservationId));

export const validateInsidePayment = (reservationId: string) =>
  thenTell(reservationId, Meteor.call('validate-inside-payment', reservationId));

export const validateOutsidePayment = (reservationId: string) =>
  decide(reservationId, Meteor.call('validate-outside-payment', reservationId), ({ paid }) => Boolean(paid));

export const reservationRefundPolicy = async (reservationId: string) =>
  (await Meteor.call<RefundOffer | null>('reservation-can-be-refunded', reservationId)) ?? {};

/** The refund rules of a building. Null after a failure. */
export const getReservationRefundConfig = (condoId: string) =>
  orNull(Meteor.call<RefundSettings>('get-reservation-refund-config', condoId));

// Resources

/** Null after a failure. The building may be an empty text. */
export const getResourcesData = (condoId: string, resourceId: string) =>
  orNull(
    Meteor.call<{ resource: ResourceDetails; resourceTypeList: ResourceOption[] }>(
      'get-resource-detail',
      condoId,
      resourceId,
    ),
  );

type SentExtraService = Omit<ResourceExtraService, 'category'> & { category?: string };

const groupServices = (services: readonly ResourceExtraService[]): ResourceExtraServicesData => {
  const extraServices: ServicesByCategory = {};
  for (const category of ['catering', 'equipment', 'other', ...services.map((service) => service.category)]) {
    const group = services.filter((service) => service.category === category);
    if (group.length > 0) extraServices[category] = group;
  }
  return {
    hasFreeServices: services.some(({ priceInclVat }) => !priceInclVat),
    hasPaidServices: services.some(({ priceInclVat }) => priceInclVat && priceInclVat > 0),
    extraServices,
  };
};

/** What can be ordered with a resource, by category. Null when there is nothing, or after a failure. */
export const getResourceExtraServices = async (condoId: string, resourceId: string) => {
  const call = Meteor.call<SentExtraService[] | null>('get-resource-extra-services', condoId, resourceId);
  const services = withoutNulls(await orNull(call))?.map(({ category, ...service }) => ({
    ...service,
    category: category || 'other',
  }));
  return services?.length ? groupServices(services) : null;
};

interface Named {
  _id: string;
  name: string;
}

/** Nothing after a failure. */
export const getResourcesList = (
  condoId: string,
  criteria: ResourceFilterCriteria & { durationMin?: number; excludeIds?: string[]; freeOnly?: boolean },
) => Meteor.call<(Named & { type: string })[]>('get_condo_resources', condoId, criteria).catch(() => undefined);

/** A resource as the server judges it for a time. */
export interface ResourceAvailability {
  resource: { _id: string; name?: string; floor?: number; mapLocation?: PlanLocation | null };
  /** Free, unless it says otherwise. */
  availability?: 'available' | 'booked' | 'closed';
  bookingDetail?: { user?: { profile?: { firstname?: string | null } | null } | null } | null;
  /** Somebody is there at the moment. */
  occupied?: boolean | null;
}

/** Null after a failure. The criteria's dates are sent as they are, so they have to be instants. */
export const getResourcesWithAvailability = (condoId: string, criteria: ResourceFilterCriteria) =>
  orNull(
    Meteor.call<Partial<ResourceAvailability>[] | null>('get-resources-with-availability', condoId, criteria).then(
      (found) => (withoutNulls(found) ?? []).filter((one): one is ResourceAvailability => Boolean(one.resource)),
    ),
  );

export const getResourceDetailsByCodeId = (code: string) =>
  Meteor.call<ResourceDetails>('get-resource-from-code', code);

const anyName = { searchText: '' };

/** Null after a failure, as for companies. */
export const getResourcesListBySearchCriteria = (condoId: string, criteria = anyName, limit?: number) =>
  orNull(Meteor.call<Named[]>('get-resources-list-by-search-criteria', condoId, criteria, limit));

export const getCompanyListBySearchCriteria = (condoId: string, criteria = anyName, limit?: number) =>
  orNull(Meteor.call<Named[]>('companies-get-list-by-search-criteria', condoId, criteria, limit));

/** The types of a building's resources: the id is in `_id` or `key`, the name in `name`, `value` or by language. */
export const getReservationTypeList = (condoId: string) =>
  orNull(
    Meteor.call<(Partial<ResourceOption & Named> & { value?: string })[]>(
      'get-reservation-type-filter-options',
      condoId,
    ),
  );

// Buildings and people

/** Null after a failure. */
export const getCondoDefaultContacts = (condoId: string) =>
  orNull(Meteor.call<DefaultContacts>('get-default-contacts', condoId));

/**
 * Whom a booking may invite: false for anybody, since the building has no companies; the user's company there; true when
 * the user has none, and after a failure.
 */
export const checkParticipantsCompany = async (condoId: string): Promise<string | boolean> => {
  const call = Meteor.call<{ exist?: boolean; inCompany?: boolean }>('company-is-in-condo', condoId);
  const answer = await orNull(call);
  if (!answer) return true;
  if (!answer.exist) return false;
  return (answer.inCompany && Meteor.user.companyByCondo?.[condoId]) || true;
};

/** Null after a failure. */
export const checkRentalBookExist = (value: unknown) => orNull(Meteor.call('check-rental-book-exists', value));
export const getPreferencesData = (value: unknown) => orNull(Meteor.call('get-preferences-data', value));

/** Has the booking's access badge made again; its details then tell how that went. False after a failure. */
export const getVeveviDReplayCallForReservation = (reservationId: string) =>
  Meteor.call('WR-replay-call-for-reservation', reservationId).catch(() => false);
