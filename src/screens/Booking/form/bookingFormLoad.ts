import { getCondoNow } from '~/core/buildings';
import type { BookingDateObject } from '~/core/dates';
import { validatePromoCode } from '~/server/companyService';
import { getBuildingCreditsPromoSettings, getOccupantCreditsForResource } from '~/server/occupantService';
import {
  checkParticipantsCompany,
  getCondoDefaultContacts,
  getReservationDetails,
  getResourceExtraServices,
  getResourcesData,
  getSlotsTakenResource,
} from '../bookingService';
import type { Booking } from '../bookingTypes';
import { Reservation } from '../store/Reservation';
import { DEFAULT_RESOURCE_EXTRA_SERVICES } from './reservationFormRules';

interface FormQuestion {
  /** The selected building. */
  condoId?: string | null;
  resourceId?: string;
  /** The booking to change. */
  reservationId?: string;
  isManager: boolean;
}

const findCondoId = async (resourceId: string, selected?: string | null) => {
  const known = Reservation.data.resources.getAllFetchedResources().find(({ _id }) => _id === resourceId);
  return known?.condoId ?? selected ?? (await getResourcesData('', resourceId))?.resource.condoId;
};

/** Those who answer for the bookings of a building, or else for the building. */
const getContacts = async (condoId: string) => {
  const { reservationsContact, defaultContacts } = (await getCondoDefaultContacts(condoId)) ?? {};
  return (reservationsContact?.userId?.length ? reservationsContact.userId : defaultContacts?.userIds) ?? [];
};

const getRefundPolicies = async (condoId: string) => {
  const { creditEuroValue } = Reservation.data;
  await creditEuroValue.getCreditsEurovalue(condoId).catch(() => undefined);
  return creditEuroValue.data[condoId]?.refundSettings;
};

/** Until a booking has used its code, that may be used up elsewhere: then it has none. */
const withoutSpentCode = async (booking: Booking): Promise<Booking> => {
  const { paid, condoId, resourceId, promoCode, reductions } = booking;
  const code = promoCode || reductions?.promoCode?.code;
  const isUsed = paid || reductions?.hasBeenConsumed;
  const check = !isUsed && code ? await validatePromoCode(condoId, resourceId, code) : undefined;
  if (check?.valid !== false) return booking;
  return { ...booking, promoCode: '', reductions: { ...reductions, promoCode: undefined } };
};

/** When the units of a resource are taken, for a month from now and as long as the form's booking lasts. */
export const getTakenUnits = (condoId: string, resourceId: string, start = getCondoNow(condoId), end?: Date) => {
  const inAMonth = getCondoNow(condoId);
  inAMonth.setMonth(inAMonth.getMonth() + 1);
  return getSlotsTakenResource(condoId, [resourceId], start, end && end > inAMonth ? end : inAMonth);
};

/** Without the resource, or the booking to change, there is no form. What else fails counts as not there. */
export const loadFormData = async ({ reservationId, isManager, ...question }: FormQuestion) => {
  const details = reservationId ? await getReservationDetails('', reservationId) : undefined;
  if (details === null) throw new Error('The booking to change is not there');
  const booking = details?.reservation && (await withoutSpentCode(details.reservation));
  const resourceId = booking?.resourceId ?? question.resourceId;
  const condoId = booking?.condoId ?? (resourceId && (await findCondoId(resourceId, question.condoId)));
  if (!resourceId || !condoId) throw new Error('Nobody knows what to book');

  const [resource, resourceData, contacts, extraServices, persoCredits, occupantCredits, slotsTaken, company, refunds] =
    await Promise.all([
      Reservation.data.resources.getResourceById(condoId, resourceId),
      getResourcesData(condoId, resourceId),
      isManager ? getContacts(condoId) : [],
      getResourceExtraServices(condoId, resourceId),
      getOccupantCreditsForResource(condoId, resourceId),
      getBuildingCreditsPromoSettings(condoId),
      getTakenUnits(condoId, resourceId),
      checkParticipantsCompany(condoId),
      getRefundPolicies(condoId),
    ]);
  if (!resource) throw new Error('The resource is not there');
  return {
    condoId,
    resource,
    booking,
    people: details?.usersData ?? {},
    /** It lies behind doors that open to badges. */
    needsBadges: Boolean(resourceData?.resource.vaubanAccessPoints?.length),
    contacts,
    resourceExtraServices: extraServices ?? DEFAULT_RESOURCE_EXTRA_SERVICES,
    persoCreditsData: persoCredits,
    occupantCreditData: occupantCredits,
    slotsTaken,
    neededParticipantCompany: company,
    refundPolicies: refunds,
  };
};

export type BookingFormLoad = Awaited<ReturnType<typeof loadFormData>>;

export const getDayKey = ({ year, month, day }: BookingDateObject) => `${year}-${month}-${day}`;
