import { resaTimeToDate, toISOShortDate } from '~/core/dates';
import type { CreditSettings } from '~/server/occupantService';
import { getFirstEndOpenDays, getWeekday, startOfWeek, toClockMinute } from '../availability/openHours';
import type { Booking, BookingFormData, BookingFormPermissions } from '../bookingTypes';
import type { Resource, ResourceExtraServicesData } from '../resourceTypes';

interface RightsQuestion {
  /** What the user may do in the building, whatever the resource accepts. */
  rights: Record<'companyCredits' | 'companyTab' | 'persoCredits' | 'reserveOther' | 'invite', boolean>;
  resource: Resource;
  extraServices: ResourceExtraServicesData;
  /** The one that is changed. */
  booking?: Booking | null;
  companyCreditSettings?: CreditSettings | null;
  persoCreditSettings?: CreditSettings | null;
  form: Pick<BookingFormData, 'startTime'>;
  /** The time on the building's clock. */
  now: Date;
}

/** What has been paid keeps its time, and what awaits a payment outside the application as well. */
export const canEditDates = ({ acceptOutsidePayment }: Resource, booking?: Booking | null) => {
  if (!booking) return true;
  const { paid, isFree, status } = booking;
  return paid ? Boolean(isFree && status === 'pending' && !acceptOutsidePayment) : !acceptOutsidePayment || !!isFree;
};

/** Today only until the resource opens, unless a day that has begun can be booked too. */
export const canSelectAllDay = ({ allowPassedWholeDayBook, openHours }: Resource, start: Date, now: Date) => {
  if (allowPassedWholeDayBook || toISOShortDate(start) > toISOShortDate(now)) return true;
  const minute = toClockMinute(now);
  const today = getFirstEndOpenDays(openHours ?? []).weekOpenHours[getWeekday(minute)];
  return Boolean(today && minute - startOfWeek(minute) <= today.start);
};

export const getDatePermissions = ({
  resource,
  booking,
  form,
  now,
}: Pick<RightsQuestion, 'resource' | 'booking' | 'form' | 'now'>) => ({
  canEditDates: canEditDates(resource, booking),
  canSelectAllDay: canSelectAllDay(resource, resaTimeToDate(form.startTime), now),
});

export const getBookingFormPermissions = (question: RightsQuestion): BookingFormPermissions => {
  const { rights, resource, extraServices, booking, companyCreditSettings, persoCreditSettings } = question;
  const isSettled = Boolean(booking && (booking.paid || resource.acceptOutsidePayment));
  const services = Object.values(extraServices.extraServices).flatMap((list) => list ?? []);
  const hasServiceToChange = services.some(({ _id, priceInclVat }) => !priceInclVat || booking?.extraServices?.[_id]);
  return {
    ...getDatePermissions(question),
    canUseCard: Boolean(resource.acceptCreditCard),
    canUseCredits: Boolean(companyCreditSettings && resource.acceptCredits && rights.companyCredits),
    canUseTab: Boolean(resource.canBeAddedToCompanyTab && rights.companyTab),
    canUsePersoCredits: Boolean(persoCreditSettings && resource.acceptCredits && rights.persoCredits),
    canUseCompanyCredits: rights.companyCredits,
    canUseCompanyTab: rights.companyTab,
    canAddParticipants: rights.invite,
    canAddService: rights.reserveOther,
    displayExtraServices: !isSettled || hasServiceToChange,
    addFreeServices: true,
    addPayServices: !isSettled,
    displayServiceCategory: {
      catering: true,
      security: true,
      cleaning: true,
      equipment: true,
      other: true,
      fees: true,
    },
  };
};
