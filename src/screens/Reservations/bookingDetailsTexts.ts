import { DateFormat, getLocalDateWithFormat, getLocalReservationTimeString } from '~/core/dates';
import { getUserName } from '~/core/people';
import { toWord, withLabel } from '~/core/texts';
import { type BookedService, type Booking, getCategoryName, isRoom } from '~/screens/Booking';
import { t } from '~/translations';
import type { LoadedBooking } from './bookingDetailsService';

/** Of a resource with numbered units, also which one it is. */
export const getResourceName = ({ __resource, number }: Booking) => {
  const place = number ?? 0;
  const label = __resource?.labels?.[place];
  const unit = label || (place > 0 ? place + 1 : '');
  return `${__resource?.name ?? ''}${unit ? ` - ${unit}` : ''}`;
};

/** For whom it is. Nothing when they aren't known. */
export const getPersonText = ({ reservation, users, identifiers }: LoadedBooking, userId?: string) => {
  const personId = reservation.bookedFor || reservation.bookedBy || '';
  const person = users[personId];
  if (!person) return undefined;
  const name = withLabel(t('BOOKED_BY'), getUserName(person) + (personId === userId ? ` (${t('YOU')})` : ''));
  const identifier = identifiers[personId];
  return identifier ? `${name} / ${withLabel(t('IDENTIFIER'), identifier)}` : name;
};

const getRecurrenceText = ({ isRecurring, recurringFrequency, recurringEnd: end }: Booking) => {
  if (!isRecurring || !recurringFrequency || !end) return undefined;
  const day = `${end.year}/${end.month}/${end.day}`;
  const lastDay = getLocalDateWithFormat(day, DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG, 'YYYY/M/D');
  return `(${toWord(t(`RECURRING_${recurringFrequency.toUpperCase()}`))} ${t('UNTIL2')} ${lastDay})`;
};

/** One line, or one for the start and one for the end, and how the booking repeats. */
export const getDateLines = (booking: Booking) => {
  const times = [getLocalReservationTimeString(booking.startTime, booking.endTime)].flat() as string[];
  return [...times, getRecurrenceText(booking)].filter((line) => line !== undefined);
};

/** How large what was booked is, with a picture for each. */
export const getSizeFacts = ({ __resource, quantity }: Booking) => {
  const { type, surfaceArea, seatsPlaces, standingPlaces } = __resource ?? {};
  const seats = t(seatsPlaces === 1 ? 'RESERVATION__SEAT' : 'RESERVATION__SEATS');
  return [
    surfaceArea ? { icon: 'ruler', text: `${surfaceArea} ${t('M2')}` } : undefined,
    quantity && quantity > 1 ? { icon: 'quantity', text: withLabel(t('QUANTITY'), quantity) } : undefined,
    isRoom(type) && seatsPlaces ? { icon: 'chair', text: `${seatsPlaces} ${toWord(seats)}` } : undefined,
    isRoom(type) && standingPlaces
      ? { icon: 'standing', text: `${standingPlaces} ${toWord(t('RESERVATION__STANDING'))}` }
      : undefined,
  ].filter((fact) => fact !== undefined);
};

export interface ServiceSection {
  key: string;
  title: string;
  data: (BookedService & { _id: string; name: string; category: string; amount: number })[];
}

/** The booked services by category, in the order in which the categories first come. */
export const getServiceSections = ({ extraServices }: Booking): ServiceSection[] => {
  const services = Object.entries(extraServices ?? {}).flatMap(([_id, service]) =>
    service
      ? {
          ...service,
          _id,
          name: service.name ?? '',
          category: service.category || 'other',
          amount: service.quantity,
          // That of one stands beside the amount, as where they are ordered.
          priceInclVat: service.unitPriceInclVat ?? service.priceInclVat,
        }
      : [],
  );
  const categories = [...new Set(services.map(({ category }) => category))];
  return categories.map((key) => ({
    key,
    title: getCategoryName(key),
    data: services.filter(({ category }) => category === key),
  }));
};

export const getServicesText = (sections: readonly ServiceSection[]) => {
  const booked = sections.flatMap(({ data }) => data).filter(({ amount }) => amount > 0);
  return t('RESERVATION__EXTRA_SERVICES_PH', {
    SERVICES_NUM: booked.length,
    ITEMS_NUM: booked.reduce((sum, { amount }) => sum + amount, 0),
  });
};
