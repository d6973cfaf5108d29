import { DateFormat, getLocalDate } from '~/core/dates';
import { displayPriceWithCurrency } from '~/core/money';
import type { UsersPaymentsTypeFragment as Invoice } from '~/graphql';
import { t } from '~/translations';

const writeDay = (date: string | null) => getLocalDate(date, DateFormat.DATE);

/** What is billed. */
export const getInvoiceTitle = ({
  title,
  hasRent,
  hasCharges,
  hasAmenities,
  hasDeposit,
  hasEntrance,
}: Pick<Invoice, 'title' | 'hasRent' | 'hasCharges' | 'hasAmenities' | 'hasDeposit' | 'hasEntrance'>) =>
  [
    hasRent || hasCharges || hasAmenities ? t('COMPANIES__RENT') : title,
    (hasDeposit || hasEntrance) && t('COMPANIES__ADDITIONAL_COSTS'),
  ]
    .filter(Boolean)
    .join(' + ');

export const getPeriod = ({ periodStart, periodEnd }: Pick<Invoice, 'periodStart' | 'periodEnd'>) =>
  periodStart ? `(${t('FROM2')} ${writeDay(periodStart)} ${t('TO2')} ${writeDay(periodEnd)})` : undefined;

const statuses = {
  due: 'COMPANIES__DUE',
  paid: 'COMPANIES__PAID',
  refused: 'COMPANIES__REFUSED',
  canceled: 'COMPANIES__CANCELED',
  draft: 'COMPANIES__DRAFT',
  to_deduct: 'COMPANIES__TO_DEDUCT',
  deduct: 'COMPANIES__DEDUCT',
  payment_in_progress: 'TRANSAC_PENDING',
  processing: 'TRANSAC_PROCESSING',
  unpaid: 'TRANSAC_UNPAID',
} as const;

/** One that we don't know is shown as the server names it. */
export const getStatusText = (status: string) => {
  const key = statuses[status as keyof typeof statuses];
  return (key ? t(key) : status.replaceAll('_', ' ')).toLocaleUpperCase();
};

/** With its sign; what costs nothing has no amount. */
export const getTotal = ({ type, priceSummary }: Pick<Invoice, 'type' | 'priceSummary'>, currency: string | null) =>
  (type === 'creditnote' ? '-' : '') + displayPriceWithCurrency((priceSummary?.totalInclVat ?? 0) / 100, currency);

export const getIssueDay = ({ createdAt }: Pick<Invoice, 'createdAt'>) => writeDay(createdAt);
