import { t } from '~/translations';

type Price = number | string | null | undefined;

/** To a whole number. 1.005 * 100 is a little less than 100.5, which must not round it down. */
export const roundDecimal = (amount: number) => Math.round(Number(amount.toPrecision(12)));
/** As 1.005 is written with two decimals: 1.01. */
export const roundToHundredths = (amount: number) => roundDecimal(amount * 100) / 100;

const withoutVat = (price: Price, vatPercent: number | string) => Number(price) / (1 + Number(vatPercent) / 100);

/** What stands where a price is shown: the price, without its tax if asked for, or a word for none. */
export const getPrice = (
  blankWhenMissing: boolean,
  price: Price,
  withoutTax = false,
  vatPercent: number | string = 0,
  noPriceText = true,
) => {
  const isMissing = price == null || price === '';
  const isFree = !isMissing && Number(price) === 0;
  if (noPriceText && isFree) return t('NO_PRICE');
  if (noPriceText && isMissing) return blankWhenMissing ? '' : t('NO_PRICE');
  return withoutTax ? withoutVat(price, vatPercent) : price;
};

/** The part of a price that is tax. */
export const getVatPrice = (priceWithTax: Price, vatPercent: number | string) =>
  priceWithTax ? `${(Number(priceWithTax) - withoutVat(priceWithTax, vatPercent)).toFixed(2)}€` : '0€';
