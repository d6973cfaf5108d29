import { matchesSearch } from '~/components/matchesSearch';
import { DateFormat, getLocalDate } from '~/core/dates';
import { displayPriceWithCurrency } from '~/core/money';
import { getVariantTitle, type MarketBasket, type MarketService, type UserTransaction } from '~/screens/MarketPlace';
import { t } from '~/translations';
import type { Period } from '../statistics/usePeriod';

export interface TransactionRow {
  record: UserTransaction;
  /** What was paid. */
  type: string;
  amount: string;
  /** A text key. */
  status?: string;
  recurrence?: string;
}

/** What the payments were for, as far as the server has told. */
export interface Purchases {
  baskets: Partial<Record<string, MarketBasket>>;
  services: readonly MarketService[];
  /** By the booking's id. */
  bookings: Partial<Record<string, { title?: string }>>;
}

const getType = ({ basketId, reservationId, type }: UserTransaction, { baskets, services, bookings }: Purchases) => {
  if (basketId) {
    const line = baskets[basketId]?.services?.[0];
    return line?.title ? getVariantTitle(services, line.serviceId) || line.title : t('MARKET_PLACE');
  }
  if (reservationId) return bookings[reservationId]?.title || t('RESERVATION');
  return t(type ? type.toUpperCase() : 'TRANSACTION');
};

const getAmount = ({ amount, isCredit }: UserTransaction, currency: string | null) => {
  if (amount === undefined) return '';
  const text = displayPriceWithCurrency((amount / 100).toFixed(2), currency);
  if (amount === 0) return text;
  return (isCredit ? '+' : '-') + text;
};

const recurrences: Partial<Record<string, 'TRANSAC_WEEKLY' | 'TRANSAC_MONTHLY'>> = {
  weekly: 'TRANSAC_WEEKLY',
  monthly: 'TRANSAC_MONTHLY',
};

export const describeTransaction = (
  record: UserTransaction,
  purchases: Purchases,
  currency: string | null,
): TransactionRow => {
  const recurrence = record.isRecurring && recurrences[record.frequency ?? ''];
  return {
    record,
    type: getType(record, purchases),
    amount: getAmount(record, currency),
    status: record.status && `TRANSAC_${record.status.toUpperCase()}`,
    recurrence: recurrence ? t(recurrence) : undefined,
  };
};

/** What has no date is in no period. Also finds a payment by its status as the server names it, and by the device's date and hour. */
export const isShown = ({ record, ...row }: TransactionRow, { startDate, endDate }: Period, search: string) => {
  if (!record.date || record.date <= startDate || record.date >= endDate) return false;
  const date = getLocalDate(record.date, DateFormat.DATE_WITH_TXT, '');
  return [row.type, row.status, row.amount, row.recurrence, date].some((text) => text && matchesSearch(text, search));
};

/** What the receipt shows as the payment's number, and as the address if its own record has none. */
export const getReceiptTexts = ({ payzenTransactionId, basketId, billingDetails }: UserTransaction) => {
  const unknown = t('UNKNOWN');
  if (payzenTransactionId) return { transactionNumber: payzenTransactionId, address: unknown };
  if (!basketId) return { transactionNumber: unknown, address: unknown };
  const { address, zipCode, city } = billingDetails ?? {};
  const town = [zipCode, city].filter(Boolean).join(' ');
  return { transactionNumber: unknown, address: [address, town].filter(Boolean).join(', ') };
};
