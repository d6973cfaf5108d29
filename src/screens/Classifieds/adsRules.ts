import { displayPriceWithCurrency } from '~/core/money';
import { t } from '~/translations';

/** The price of an ad in its building's currency; nothing for an ad without a price. */
export const getPriceText = (price?: string, currency?: string | null) => {
  const amount = Number.parseFloat(price ?? '');
  if (!Number.isFinite(amount)) return undefined;
  return amount === 0 ? t('NO_PRICE') : displayPriceWithCurrency(amount, currency);
};
