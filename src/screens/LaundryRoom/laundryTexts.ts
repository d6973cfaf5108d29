import { displayPriceWithCurrency } from '~/core/money';
import { t } from '~/translations';
import type { LaundryMachine } from './laundryMachine';

export const getCyclePrice = ({ price }: LaundryMachine, currency?: string | null) =>
  `${displayPriceWithCurrency(price.toFixed(2), currency)}/${t('LAUNDRY_CYCLE')}`;
