import { getCondoNow, getSelectedCondoId } from '~/core/buildings';
import { getLocalHour, toISOShortDate } from '~/core/dates';
import { getTextForLang } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import type { ResourceFilterCriteria } from '~/screens/Booking';
import { t } from '~/translations';
import { goToReservation } from './goToReservation';

interface BookingHours {
  startTime?: { time?: string | null } | null;
  endTime?: { time?: string | null } | null;
  isAllDay?: boolean | null;
}

/** From when to when something is booked: "09:00 - 11:00". */
export const getHourReservation = ({ startTime, endTime, isAllDay }: BookingHours) => {
  const hours = [startTime?.time, endTime?.time].map(getLocalHour).join(' - ');
  return isAllDay ? `${t('RESA_ALL_DAY')} (${hours})` : hours;
};

export const onPressItemResa = (reservationId: string) =>
  pushScreen({ screen: 'reservations.details', passProps: { reservationId } });

interface NewBooking {
  criteria: ResourceFilterCriteria;
  /** The day: its beginning on the phone's clock. */
  date: Date;
  /** The floor plan shows what can be booked, so the search begins there; nothing while nobody knows. */
  startOnMap?: boolean;
  isWholeDay?: boolean;
  /** The floor on which the plan opens. */
  floor?: number | null;
}

/** What the building calls a kind of resource. */
const nameType = async (type = '') => {
  const { resaFilterOptions } = (await import('~/screens/Booking')).Reservation.data;
  const offer = await resaFilterOptions.getResaFilterOptions(getSelectedCondoId() ?? '').catch(() => undefined);
  return getTextForLang({ ...offer?.typeOptions?.find(({ key }) => key === type) }, 'value-') || t('RESERVATION');
};

/** Looks for something to book on a day: from now on where that is the building's today, else in the morning. */
export const createNewResa = async ({ criteria, date, startOnMap, isWholeDay, floor }: NewBooking) => {
  const at = (hour: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate(), hour);
  const isToday = toISOShortDate(date) === toISOShortDate(getCondoNow());
  return goToReservation({
    filterCriteria: {
      ...criteria,
      ...(isWholeDay && { wholeDay: true }),
      ...(isToday ? { criteriaType: 'later' } : { startDate: at(9), endDate: at(10) }),
    },
    selectedFloorKey: floor ?? undefined,
    pushOnCurrentStack: true,
    startOnMap,
    title: await nameType(criteria.types?.[0]),
  });
};
