import { DateFormat, getLocalDate } from '~/core/dates';
import { displayPriceWithCurrency } from '~/core/money';
import { withLabel } from '~/core/texts';
import { t } from '~/translations';

/** Zero is a price too. */
export const getAmountText = (amount: number | undefined, currency: string) =>
  displayPriceWithCurrency(amount || '0', currency);

export const getPriceText = (sold: { price?: number; onQuoteProduct?: boolean }, currency: string) =>
  sold.onQuoteProduct ? t('ON_QUOTE') : getAmountText(sold.price, currency);

/** "Order placed: 3 May 2024" */
export const getDayText = (label: string, date: Date) => withLabel(label, getLocalDate(date, DateFormat.DATE));
