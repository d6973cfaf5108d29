import { useState } from 'react';
import { getCondoNow, usePermission, useUser } from '~/core/buildings';
import { resaTimeToDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { getTabAndCredits } from '~/server/companyService';
import { VaubanHasEnoughIdentifiers } from '~/server/oneShotQueries';
import type { BookingFormData, HalfDaySlot } from '../bookingTypes';
import { getReservationPriceDatas } from '../prices/priceSummary';
import type { AppliedPromoCode } from '../prices/priceTypes';
import { Reservation } from '../store/Reservation';
import { useResa } from '../store/useResa';
import { type FormDatesContext, findDateErrors, settleDates } from './bookingFormDates';
import { type BookingFormLoad, getDayKey, getTakenUnits } from './bookingFormLoad';
import { canEditDates, getBookingFormPermissions, getDatePermissions } from './bookingFormPermissions';
import { generateInitialForm } from './reservationFormRules';

/** What was chosen before the form opened. Dates read the building's clock. */
export interface FormOpening {
  startDate?: Date;
  endDate?: Date;
  duration?: unknown;
  wholeDay?: boolean;
  halfDaySlot?: HalfDaySlot | null;
}

const useRights = (condoId: string) => {
  const isManager = useUser().role === 'manager';
  const invite = usePermission('reservation.invite', condoId);
  const managersInvite = usePermission('reservation.invit', condoId);
  return {
    companyCredits: usePermission('companies.canUseCredit', condoId),
    companyTab: usePermission('companies.canUseTab', condoId),
    persoCredits: usePermission('trombi.canUseCredit', condoId),
    reserveOther: usePermission('reservation.reserveOther', condoId),
    invite: isManager ? managersInvite : invite,
  };
};

/** What was typed and chosen, and what follows from it: what is free, what it costs, and what may be changed. */
export const useBookingForm = (load: BookingFormLoad, opening: FormOpening) => {
  const { condoId, booking, persoCreditsData } = load;
  const resourceId = load.resource._id;
  const user = useUser();
  const rights = useRights(condoId);
  const now = getCondoNow(condoId);
  const known = useResa(condoId, 'resources', (resources) => resources?.find(({ _id }) => _id === resourceId));
  const resource = known ?? load.resource;

  const getDatesContext = (): FormDatesContext => ({
    resource,
    booking,
    canEditDates: canEditDates(resource, booking),
    initialStartDate: opening.startDate,
    initialEndDate: opening.endDate,
    now,
  });
  const [initialForm] = useState(() => {
    const origin = { ...opening, reservation: booking, resource, now };
    const permissions = getDatePermissions({ resource, booking, form: generateInitialForm(origin), now });
    return settleDates(generateInitialForm({ ...origin, permissions }), getDatesContext());
  });
  const [form, setForm] = useState(initialForm);
  const [promo, setPromo] = useState<AppliedPromoCode | undefined>(() => booking?.reductions?.promoCode ?? undefined);
  const [slotsTaken, setSlotsTaken] = useState(load.slotsTaken);

  const [startDay, endDay] = [getDayKey(form.startTime), getDayKey(form.endTime)];
  const [start, end] = [resaTimeToDate(form.startTime), resaTimeToDate(form.endTime)];
  const takenSlots = useLoadable(async () => {
    await Reservation.data.resources.getResourceWithTakenSlots(condoId, resourceId, start, end, true);
    return true;
  }, [startDay, endDay]);
  // Company means that can't be loaded count as none.
  const companyMeans = useLoadable(
    () => getTabAndCredits(condoId, resourceId, form.startTime).catch(() => null),
    [startDay],
  );
  const badges = useLoadable(
    async () => !load.needsBadges || (await VaubanHasEnoughIdentifiers({ condoId, userIds: [...form.participants] })),
    [form.participants.join()],
  );

  const { credits = 0, tab = 0, creditsValues } = companyMeans.data ?? {};
  const persoCredits = persoCreditsData?.amount ?? 0;
  const reductions = { credits, persoCredits, tab };
  const permissions = getBookingFormPermissions({
    rights,
    resource,
    extraServices: load.resourceExtraServices,
    booking,
    companyCreditSettings: creditsValues,
    persoCreditSettings: persoCreditsData?.creditSettings,
    form,
    now,
  });
  const priceDatas = getReservationPriceDatas({
    payer: user,
    resource,
    range: { start, end },
    quantity: form.quantity,
    resourceExtraServices: load.resourceExtraServices,
    selection: form.extraServices,
    promo,
    paymentMethod: {
      credit: form.payWithCredits,
      persoCredits: form.payWithPersoCredits,
      tab: form.payWithCompanyTab,
    },
    balances: reductions,
    canUseCompanyMeans: permissions.canUseCompanyCredits || permissions.canUseCompanyTab,
    canUseCompanyCredits: permissions.canUseCompanyCredits,
    canUsePersoCredits: permissions.canUsePersoCredits,
    companyCreditSettings: creditsValues,
    persoCreditsAvailable: persoCredits,
    persoCreditSettings: persoCreditsData?.creditSettings,
    booking,
  });

  // Each is shown at some prices only: where it isn't, that of the booking stays.
  const { isRecurring, recurringFrequency, recurringEnd, promoCode } = initialForm;
  const { payWithCredits, payWithCompanyTab, payWithPersoCredits } = initialForm;
  // The price is shown without the company's means while nobody knows what there is of them.
  const isCompanyUnknown = companyMeans.data === null;
  const request: BookingFormData = priceDatas.summary?.totalWOReduc
    ? {
        ...form,
        isRecurring,
        recurringFrequency,
        recurringEnd,
        ...(isCompanyUnknown && { payWithCredits, payWithCompanyTab }),
      }
    : { ...form, promoCode, payWithCredits, payWithCompanyTab, payWithPersoCredits };

  const updateForm = (changes: Partial<BookingFormData>) => setForm((current) => ({ ...current, ...changes }));
  return {
    form,
    /** The form as it is judged and sent: with what it shows, and nothing else. */
    request,
    resource,
    reservation: booking,
    permissions,
    priceDatas,
    reductions,
    slotsTaken,
    datesContext: getDatesContext(),
    dateErrors: findDateErrors(request, getDatesContext()),
    enterpriseCreditSettings: creditsValues,
    vaubanHasEnoughIdentifiers: badges.data ?? true,
    /** Nothing has been said yet of what is free, or of what the company pays. */
    isPreparing: [takenSlots, companyMeans].some(({ data, isLoading }) => data === undefined && isLoading),
    /** Another day was chosen, and it isn't known yet when it is taken. */
    isCheckingDay: takenSlots.isLoading,
    updateForm,
    /** The one that counts. */
    promoCode: promo,
    updatePromoCode: (code?: AppliedPromoCode) => {
      setPromo(code);
      updateForm({ promoCode: code?.code ?? '' });
    },
    refreshQuantityOptions: async () => setSlotsTaken(await getTakenUnits(condoId, resourceId, start, end)),
    /** Fails when the server doesn't say. */
    refreshTakenSlots: () =>
      Reservation.data.resources.getResourceWithTakenSlots(condoId, resourceId, start, end, true),
  };
};

export type BookingFormState = ReturnType<typeof useBookingForm>;
