import {
  type BookingDateObject,
  convertDateObject,
  DateFormat,
  getLocalDate,
  getLocalHour,
  isSameDay,
} from '~/core/dates';
import { getPaymentMethodTypeIcon, parseCentPrice, roundToHundredths } from '~/core/money';
import { getUserName } from '~/core/people';
import {
  type Booking,
  type BookingStatusPill,
  getReservationStatus,
  isCheckinTime,
  type SentBooking,
} from '~/screens/Booking';
import type { CollectionDocument, UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';

declare module '~/server/meteor/documents' {
  interface Collections {
    reservations: SentBooking;
    companies: CollectionDocument & { name?: string; condoIds?: string[] };
  }
}

/** Who and what a booking names by its ids. */
export interface BookingNames {
  users: Partial<Record<string, Pick<UserDocument, '_id' | 'profile' | 'companyByCondo'>>>;
  companyNames: Partial<Record<string, { name?: string }>>;
}

/** As far as the texts depend on who reads them. */
type Reader = Pick<Partial<UserDocument>, '_id' | 'role'>;

const isManager = ({ role }: Reader) => role === 'manager';

/** How the booking stands, with the words of whoever decided about it. */
export const getStatusPills = (booking: Booking, users: BookingNames['users']): BookingStatusPill[] => {
  const { validatedBy, validatedAt, __resource } = booking;
  const date = validatedAt ? getLocalDate(validatedAt, DateFormat.DATE) : '';
  const hour = validatedAt ? getLocalDate(validatedAt, DateFormat.HOUR) : '';
  const validator = (validatedBy && users[validatedBy]) || validatedBy;
  return getReservationStatus(booking, validator, __resource?.allowQrCodeCheckIn ?? false, date, hour);
};

/** "Barge x 2 | 4 people" */
export const getDetailText = ({ quantity, participantsCount, __resource }: Booking, name = __resource?.name ?? '') => {
  const count = __resource?.type === 'meeting' ? participantsCount : 0;
  const people = count ? ` | ${count} ${t('PEOPLE', { count })}` : '';
  return `${name}${quantity && quantity > 1 ? ` x ${quantity}` : ''}${people}`;
};

const getCompanyName = (
  userId: string | null | undefined,
  { condoId }: Booking,
  { users, companyNames }: BookingNames,
) => companyNames[users[userId ?? '']?.companyByCondo?.[condoId] ?? '']?.name;

/** What somebody reads on their own booking. */
export const getBookedByText = (booking: Booking, names: BookingNames, reader: Reader) => {
  const { bookedBy, bookedFor } = booking;
  const company = getCompanyName(bookedBy, booking, names);
  const getText = () => {
    if (bookedBy !== bookedFor) {
      const user = getUserName(names.users[bookedFor ?? ''], bookedFor === reader._id);
      return t('RESERVATION__BOOKED_BY', { user });
    }
    if (bookedBy === reader._id) return t('RESERVATION__BOOKED_BY_YOU');
    return t('RESERVATION__BOOKED_BY', { user: getUserName(names.users[bookedBy ?? '']) });
  };
  return company ? `${company} | ${getText()}` : getText();
};

/** Bookings of partner systems come in by this user. */
const apiUser = 'api_manager_user';

export const isBookedByApi = ({ bookedBy, bookedFor }: Booking, reader: Reader) =>
  isManager(reader) && [bookedBy, bookedFor].includes(apiUser);

/** What a manager reads on a booking of the building. */
export const getBookedForText = (booking: Booking, names: BookingNames, reader: Reader) => {
  const { bookedFor, company } = booking;
  const [companyId = ''] = [company ?? []].flat();
  const getUser = () => {
    if (bookedFor === reader._id) return t('YOU');
    const person = names.users[bookedFor ?? ''];
    return !person && bookedFor === apiUser ? t('MANAGER_SINGULAR') : getUserName(person);
  };
  const companyName = names.companyNames[companyId]?.name ?? getCompanyName(bookedFor, booking, names);
  const text = t('RESERVATION__BOOKED_BY', { user: getUser() });
  return companyName ? `${text} | ${companyName}` : text;
};

const getDay = (date: BookingDateObject) => getLocalDate(convertDateObject(date), DateFormat.DATE);
const getMoment = (date: BookingDateObject) => `${getDay(date)} ${getLocalHour(date.time)}`;

/** The lines that say when a booking is, with their pictures. */
export const getTimeLines = ({ startTime, endTime }: Booking) =>
  isSameDay(startTime, endTime)
    ? [
        { icon: 'calendar', text: getDay(startTime) },
        { icon: 'clock', text: `${getLocalHour(startTime.time)} - ${getLocalHour(endTime.time)}` },
      ]
    : [
        { icon: 'calendar', text: `${t('FROM2')} ${getMoment(startTime)}` },
        { icon: 'calendar', text: `${t('RESERVATION__TO')} ${getMoment(endTime)}` },
      ];

/** The same in one line, for a list with its days above. */
export const getTimeSpan = ({ startTime, endTime, isRecurring }: Booking) => {
  if (!isSameDay(startTime, endTime)) {
    return { icon: isRecurring ? 'recurring' : 'continue', text: `${getMoment(startTime)} - ${getMoment(endTime)}` };
  }
  const [start, end] = [startTime, endTime].map((time) => getLocalDate(convertDateObject(time), DateFormat.HOUR));
  return { icon: isRecurring ? 'recurring' : undefined, text: `${start} - ${end}` };
};

const sumPrices = (lines: Iterable<{ priceInclVat?: number } | undefined>) =>
  [...lines].reduce((sum, line) => sum + (line?.priceInclVat ?? 0), 0);

/** What a card shows of the price; nothing while it isn't known whether it will be paid. */
export const getCardPrice = (booking: Booking, reader: Reader) => {
  const { __resource, paid, isFree, currency, reductions, status } = booking;
  if (isManager(reader) && booking.bookedBy === reader._id) return undefined;
  const services = isFree ? [] : Object.values(booking.extraServices ?? {});
  const total = Math.ceil(roundToHundredths(sumPrices([...(booking.priceDetails ?? []), ...services])));
  if (!paid && !isFree && !__resource?.acceptOutsidePayment) {
    return status === 'rejected' && total ? { text: parseCentPrice(total, currency), isRefused: true } : undefined;
  }
  if (__resource?.onQuotation) return { text: t('RESA_ON_QUOTATION') };
  const { credits, tab, leftToPay, promoCode } = reductions ?? {};
  if (credits && !tab && !leftToPay) return { text: parseCentPrice(credits * 100, currency, null, true, true) };
  const reduction = Math.round((promoCode?.reduc ?? 0) * 100);
  return { text: parseCentPrice(total - reduction, currency, null, isFree ?? true) };
};

/** The means with which the price was paid, as pictures. */
export const getPaymentPictures = (booking: Booking) => {
  const { __resource, cardType, reductions, payWithCredits, payWithPersoCredits, payWithCompanyTab } = booking;
  if (__resource?.acceptOutsidePayment) return [];
  const { leftToPay, creditsInEuro, tab } = reductions ?? {};
  return [
    ...(leftToPay ? [getPaymentMethodTypeIcon(cardType?.toLowerCase() ?? 'visa')] : []),
    ...((payWithCredits || payWithPersoCredits) && creditsInEuro ? ['companyCredits'] : []),
    ...(payWithCompanyTab && tab ? ['companyTab'] : []),
  ];
};

/** A booking shows this many services, or one less beside a message. */
const mostTags = 3;

/** What else a manager has to know of a booking, in a word each. */
export const getTags = ({ extraServices, message }: Booking) => {
  const services = Object.values(extraServices ?? {});
  const shown = services.slice(0, message ? mostTags - 1 : mostTags);
  const hidden = services.length - shown.length;
  return [
    ...shown.flatMap((service) => service?.name || []),
    ...(hidden > 0 ? [`+${hidden} ${t('MORE_PLUS')}`] : []),
    ...(message ? [t('MESSAGE')] : []),
  ];
};

/** The user can scan the resource's code now, and hasn't done so. */
export const canCheckIn = (booking: Booking, userId?: string) => {
  const { __resource, status, occupation, bookedFor, participants } = booking;
  const isExpected = userId !== undefined && (bookedFor === userId || Boolean(participants?.includes(userId)));
  return (
    isExpected &&
    Boolean(__resource?.allowQrCodeCheckIn) &&
    status === 'validated' &&
    !occupation?.confirmed &&
    isCheckinTime(booking)
  );
};
