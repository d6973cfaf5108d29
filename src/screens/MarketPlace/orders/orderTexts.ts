import { displayPriceWithCurrency } from '~/core/money';
import { t } from '~/translations';
import { getStatus, type MarketOrder } from '../order';

type Delivery = Pick<
  MarketOrder,
  'pick_up' | 'pick_up_location' | 'drop_off' | 'drop_off_location' | 'delivered_by_staff' | 'picked_up_by_staff'
>;

/** Where an order changes hands, and how. */
export const getLocation = (order: Delivery) => {
  const atRoom = order.delivered_by_staff || order.picked_up_by_staff;
  const dropOff = order.drop_off ? order.drop_off_location : '';
  const place = atRoom ? t('YOUR_ROOM') : order.pick_up ? order.pick_up_location : dropOff;
  const ways = [
    order.delivered_by_staff && 'DELIVERED_BY_STAFF',
    order.drop_off && 'DROP_OFF',
    order.pick_up && 'PICK_UP',
    order.picked_up_by_staff && 'PICKED_UP_BY_STAFF',
  ].filter((way) => typeof way === 'string');
  return [place, ...ways.map((way) => `(${t(way)})`)].filter(Boolean).join(' ');
};

type Priced = Pick<MarketOrder, 'price' | 'quantity'>;

export const hasPrice = ({ price }: Pick<MarketOrder, 'price'>) => Number(price) > 0;

/** In units of the currency, before anything is taken off; 0 for an order without a price. */
export const getGrossPrice = (order: Priced) =>
  hasPrice(order) ? Number(order.price) * (Number(order.quantity) || 0) : 0;

/** The same as a text, for those who serve it. */
export const getTotal = (order: Priced, currency?: string | null) =>
  displayPriceWithCurrency(getGrossPrice(order), currency) || t('NO_PRICE');

/** The same for its occupant, who owes nothing for none. */
export const getOwnTotal = (order: Priced, currency?: string | null) =>
  Number(order.quantity) ? getTotal(order, currency) : displayPriceWithCurrency('0.00', currency);

/** How the service was called in the interface language when it was ordered. */
export const getTranslatedTitle = ({ title, translatedTitle }: Pick<MarketOrder, 'title' | 'translatedTitle'>) =>
  translatedTitle?.[t('LANG')] ?? title ?? '';

/** How an order stands for managers: a payment that was cancelled doesn't cancel it. */
export const getManagerStatus = ({ canceled, archivedAt }: MarketOrder) => getStatus({ canceled, archivedAt });
