import { displayPriceWithCurrency } from '~/core/money';
import { t } from '~/translations';
import type { LaundryMachine } from './laundryMachine';

/** Nothing where the price isn't known. */
export const getCyclePrice = ({ price }: LaundryMachine, currency?: string | null) =>
  typeof price === 'number' ? `${displayPriceWithCurrency(price.toFixed(2), currency)}/${t('LAUNDRY_CYCLE')}` : '';
