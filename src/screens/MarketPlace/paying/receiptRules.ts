import { type Condo, getAddressFromCondoId, getAddressFromInfo, toCondoClock } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { roundToHundredths } from '~/core/money';
import type { Booking } from '~/screens/Booking';
import { t } from '~/translations';
import type { UsedMeans, UsedPromoCode } from '../basket';
import type { ReceiptLine, ReceiptProps, ReceiptSummary } from '../checkout';
import type { BillingDetails, UserTransaction } from '../transaction';
import type { LineNote } from './components/PurchaseLine';
import { countCredits, label, sumLines, toMoney } from './totals';

const periodLabels = {
  hour: 'HOURS',
  halfday: 'RESERVATION__HALF_DAY_S',
  day: 'DAY_S',
  week: 'RESERVATION__WEEK_S',
  month: 'RESERVATION__MONTH_S',
} as const;

const writeMoment = (moment: number, condoId: string) =>
  getLocalDate(toCondoClock(moment, condoId), DateFormat.DATE_WITH_TXT, '', '').replace(/ {2,}/g, ' ');

/** A booking as a receipt lists it; nothing for one without prices. */
export const summarizeBooking = (booking: Booking): ReceiptSummary | undefined => {
  const { priceDetails, quantity, vat, __resource: resource, extraServices, reductions, condoId } = booking;
  if (!priceDetails) return undefined;
  const units = quantity || 1;
  const place = {
    payment_location: resource?.paymentLocation ?? undefined,
    pay_outside_platform: Boolean(resource?.acceptOutsidePayment),
  };
  const description = [booking.startUTC, booking.endUTC].map((moment) => writeMoment(moment, condoId)).join(' - ');
  const lines: ReceiptLine[] = priceDetails.flatMap(({ quantity: periods, period = 'hour', unitPriceInclVat = 0 }) => {
    if (!periods) return [];
    const length = `${resource?.name ?? ''} (${periods} ${t(periodLabels[period])})`;
    return {
      ...place,
      title: units > 1 ? `${length} x ${units}` : length,
      description,
      quantity: roundToHundredths(periods * units),
      price: unitPriceInclVat / 100,
      vat: `${vat ?? ''}`,
    };
  });
  const services: ReceiptLine[] = Object.values(extraServices ?? {}).flatMap((service) =>
    service?.quantity
      ? {
          ...place,
          title: service.name ?? '',
          description: service.note ?? '',
          quantity: service.quantity,
          price: (service.unitPriceInclVat ?? 0) / 100,
          vat: `${service.vat ?? ''}`,
        }
      : [],
  );
  const { credits = 0, creditsInEuro = 0, tab, promoCode } = reductions ?? {};
  return {
    services: [...lines, ...services],
    ...(booking.payWithPersoCredits
      ? { persoCreditsUsed: credits ?? 0, persoCreditsInEuro: creditsInEuro ?? 0 }
      : { creditsUsed: credits ?? 0, creditsInEuro: creditsInEuro ?? 0 }),
    tabUsed: tab ?? 0,
    allCodeReduc: promoCode?.reduc ?? 0,
  };
};

/** What was taken off a line. */
export const getReductionNotes = (
  { promoCode, ...used }: UsedMeans & { promoCode?: UsedPromoCode | string | null },
  currency?: string | null,
): LineNote[] => {
  const { code, reduc = 0 } = typeof promoCode === 'object' ? (promoCode ?? {}) : {};
  const { creditsUsed = 0, creditsInEuro = 0, persoCreditsUsed = 0, persoCreditsInEuro = 0, tabUsed = 0 } = used;
  const value = (amount: number) => `(${toMoney(amount, currency)})`;
  return [
    reduc > 0 && label('CODE', `${code} ${value(reduc)}`),
    creditsInEuro > 0 && label('CREDITS', `${countCredits(creditsUsed)} ${value(creditsInEuro)}`),
    persoCreditsInEuro > 0 &&
      label('OCCUPANTS__PERSO_CREDITS', `${countCredits(persoCreditsUsed)} ${value(persoCreditsInEuro)}`),
    tabUsed > 0 && label('COMPANY_TAB', value(tabUsed)),
  ].flatMap((text) => (text ? { text } : []));
};

/** What was paid, or is to be paid, by card. */
export const getBalance = (
  { services, ...taken }: ReceiptSummary,
  transaction?: Pick<UserTransaction, 'amount' | 'allCodeReduc'>,
) => {
  if (transaction?.amount) return transaction.amount / 100;
  const { creditsInEuro = 0, persoCreditsInEuro = 0, tabUsed = 0, allCodeReduc = 0 } = taken;
  const code = transaction?.allCodeReduc || allCodeReduc;
  return Math.max(sumLines(services).total - creditsInEuro - persoCreditsInEuro - tabUsed - code, 0);
};

/** What people read out when they ask about a payment. */
export const getTransactionNumber = (transaction: UserTransaction | undefined, otherwise = '') => {
  if (!transaction) return otherwise;
  const { payzenTransactionId: number, type, createPayment } = transaction;
  if (number && number !== 'unknown') return number;
  return (type === 'TRANSACTION_recurrent' && createPayment?.[0]?.orderId) || 'unknown';
};

/** Those that the payment page has told, unless only the payment's record knows the tax identity. */
export const chooseBillingDetails = (
  told: ReceiptProps['billingAddress'],
  transaction?: Pick<UserTransaction, 'billingDetails'>,
): BillingDetails | undefined => {
  const recorded = transaction?.billingDetails;
  if (!told) return recorded;
  return !told.identityCode && recorded?.identityCode ? recorded : told;
};

interface Billed {
  details?: BillingDetails;
  /** The user's. */
  name: string;
  /** A complete address, if it is known. */
  address?: string;
  condo: Pick<Condo, 'id' | 'info'>;
}

const getBillingAddress = ({ details, address, condo }: Billed) => {
  if (address && address !== t('UNKNOWN')) return address;
  if (!details) return condo.id && condo.info ? getAddressFromCondoId(condo.id) : '';
  const { address: street, zipCode, city, country } = details;
  return getAddressFromInfo({
    address: street ?? undefined,
    postalCode: zipCode ?? undefined,
    city: city ?? undefined,
    countryIso: country || condo.info?.countryIso,
  });
};

/** Who has paid, line by line. */
export const getBillingLines = (billed: Billed) => {
  const { companyName, siren, billedName, identityCode, vatNumber, sdiCode, pec } = billed.details ?? {};
  const lines = [companyName, siren, billed.name, billedName, identityCode, vatNumber, sdiCode, pec];
  return [...lines, getBillingAddress(billed) || t('UNKNOWN')].filter((line): line is string => Boolean(line));
};
