import { numberFormat, toWord } from '~/core/texts';
import { t } from '~/translations';
import { displayPriceWithCurrency, getCurrencyIcon, getCurrencyWord } from './currency';

/** An amount of money or of credits, with its two decimals. */
export const resaNumberFormat = (amount: number | string) =>
  numberFormat(amount, { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** A price in cents as screens show it. With a rate, the price without that tax. */
export const parseCentPrice = (
  cents?: number | null,
  currency?: string | null,
  vatPercent?: number | string | null,
  noPriceText = true,
  asCredits = false,
) => {
  if (!cents && noPriceText) return t('NO_PRICE');
  const price = (cents ?? 0) / (1 + Number(vatPercent ?? 0) / 100);
  return displayPriceWithCurrency((price / 100).toFixed(2), currency, asCredits);
};

interface Reduction {
  /** A percentage, or an amount in units of the currency. */
  promo: number;
  isPercent: boolean;
}

/** What a promo code takes off: "10 percent off". */
export const getReductionText = (
  { promo, isPercent }: Reduction,
  currency?: string | null,
  writeAmount: (amount: number) => string = numberFormat,
) =>
  t('VALID_PROMO_CODE', {
    AMOUNT: writeAmount(promo),
    UNIT: isPercent ? toWord(t('PERCENTS')) : getCurrencyWord(currency, promo > 1),
  });

/** What a resource can be paid with. */
export interface OfferedMeans {
  /** Paid outside the application. */
  outside?: boolean | null;
  card?: boolean | null;
  tab?: boolean | null;
  proCredit?: boolean | null;
  persoCredit?: boolean | null;
}

interface PeriodPrice {
  period?: string | null;
  priceInclVat?: number | null;
  priceExclVat?: number | null;
  /** In lines of a summary, where the others are the line's. */
  unitPriceInclVat?: number | null;
  unitPriceExclVat?: number | null;
}

interface PriceDisplay {
  /** What a credit is worth in units of the currency. */
  euroValue?: number | null;
  paymentMethods?: OfferedMeans | null;
  /** How many prices the resource has. */
  priceCount?: number;
  /** "From" before a price that isn't the only one. */
  showFrom?: boolean;
  inclVat?: boolean;
  /** Shows the price in credits behind the one in money. */
  withCredits?: boolean | null;
}

/** A price for an hour, a day, ...: "€ 12.00 /hr". In credits alone where nothing else is taken. */
export const parseResourcePricePeriod = (
  currency: string | null | undefined,
  price: PeriodPrice | null | undefined,
  { euroValue, paymentMethods, priceCount = 1, showFrom, inclVat = true, withCredits }: PriceDisplay = {},
) => {
  if (!price || !(price.unitPriceInclVat || price.priceInclVat)) return t('NO_PRICE');
  const code = (currency || 'EUR').toUpperCase();
  const cents =
    (inclVat ? (price.unitPriceInclVat ?? price.priceInclVat) : (price.unitPriceExclVat ?? price.priceExclVat)) ?? 0;
  const { outside, card, tab, proCredit, persoCredit } = paymentMethods ?? {};
  const isMoney = !paymentMethods || outside || card || tab || !euroValue;
  const credits = euroValue ? resaNumberFormat(cents / euroValue / 100) : '';
  const creditWord = toWord(t('COMPANIES__CREDITS'));
  const hasBoth = isMoney && withCredits && euroValue;

  const text = t(`RESERVATION__PRICE_PER_${(price.period || 'unit').toUpperCase()}_${code}`, {
    price: isMoney ? resaNumberFormat(cents / 100) : credits,
    unit: isMoney ? getCurrencyIcon(code) : creditWord,
    showVerticalBar: hasBoth ? ' | ' : '',
    unitCredit: hasBoth ? creditWord : '',
    amountCredit: hasBoth ? credits : '',
    showBlankSpace: hasBoth ? '\u00a0' : '',
  });
  const isFrom = showFrom && (proCredit || (isMoney ? priceCount > 1 : persoCredit));
  return isFrom ? `${t('RESERVATION__PRICE_FROM')} ${text}` : text;
};
