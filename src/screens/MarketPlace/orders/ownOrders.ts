import { matchesSearch } from '~/components/matchesSearch';
import { DateFormat, type Dayjs, getLocalDate, readDate } from '~/core/dates';
import { displayPriceWithCurrency, getPaymentMethodTypeIcon } from '~/core/money';
import { t } from '~/translations';
import type { OrderDateFilter } from '../mpMenuSub';
import type { MarketOrder } from '../order';
import { getGrossPrice, hasPrice } from './orderTexts';
import { getStart } from './orderTimes';

// How the lists of an occupant's orders show them.

const getPromoReduction = ({ promoCode }: Pick<MarketOrder, 'promoCode'>) =>
  typeof promoCode === 'object' && promoCode?.valid ? Math.max(Number(promoCode.reduc) || 0, 0) : 0;

/** A subscription is paid day by day, and a payment may have failed. */
const isPaid = (order: MarketOrder) =>
  !order.payment_location &&
  order.payment_status !== 'REFUSED' &&
  !order.need_confirm_cvc &&
  (!order.use_recurring_service || Boolean(order.transactionId));

/** "Paid £12.00": what is left once a code has taken its part. */
export const getPriceText = (order: MarketOrder, currency?: string | null) => {
  const amount = getGrossPrice(order) - getPromoReduction(order);
  if (!hasPrice(order) || amount < 0) return t('NO_PRICE');
  return `${t(isPaid(order) ? 'PAID' : 'TO_BE_PAID')} ${displayPriceWithCurrency(amount.toFixed(2), currency)}`;
};

/** The pictures of what pays an order here: a card, credits, the company's tab. */
export const getMeansIcons = (order: MarketOrder) => {
  if (order.payment_location || !hasPrice(order)) return [];
  const credits = order.useCredits || order.usePersoCredits ? Math.max(order.creditsInEuro ?? 0, 0) : 0;
  const tab = order.useCompanyTab ? Math.max(order.tabUsed ?? 0, 0) : 0;
  const byCard = Math.round((getGrossPrice(order) - credits - tab - getPromoReduction(order)) * 100);
  const card = getPaymentMethodTypeIcon((order.cardType || order.paymentType || 'visa').toLowerCase());
  return [byCard > 0 && card, credits > 0 && 'companyCredits', tab > 0 && 'companyTab'].filter(
    (icon) => typeof icon === 'string',
  );
};

/** When an order is due: at its slot, or else since it was placed. */
const getMoment = ({ use_time_slot: hasSlot, day_selected, time_slot, validatedAt }: MarketOrder) => {
  const start = getStart({ day_selected, time_slot });
  return hasSlot && time_slot && start.isValid() ? start : readDate(validatedAt);
};

/** A row of a list: a day, or one of its orders. */
export type OwnOrderRow = { key: string } & ({ day: string } | { order: MarketOrder });

const nameDay = (day: Dayjs, now: Dayjs) => {
  if (day.isSame(now, 'day')) return t('TODAY');
  if (day.isSame(now.subtract(1, 'day'), 'day')) return t('YESTERDAY');
  return getLocalDate(day, DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG);
};

/** Orders that are sorted by a moment, under the names of their days. */
const addDays = (orders: readonly { order: MarketOrder; moment: Dayjs }[], now: Dayjs): OwnOrderRow[] =>
  orders.flatMap(({ order, moment }, place) => {
    const row = { key: order._id, order };
    const former = orders[place - 1]?.moment;
    if (former?.isSame(moment, 'day')) return row;
    return [{ key: moment.format('YYYY-MM-DD'), day: nameDay(moment, now) }, row];
  });

const isFoundIn = (texts: (string | undefined)[], text: string) =>
  texts.some((part) => part && matchesSearch(part, text));

/** Open orders in which a text is found, the earliest first; of past ones, the latest. */
export const getUpcomingRows = (
  orders: readonly MarketOrder[],
  { text, filter, currency, now }: { text: string; filter: OrderDateFilter; currency?: string | null; now: Dayjs },
) => {
  const direction = filter === 'past' ? -1 : 1;
  const sorted = orders
    .filter((order) => order.payment_status !== 'CANCELED')
    .filter((order) => isFoundIn([order.title, getPriceText(order, currency)], text))
    .sort((one, other) => Number(other.validatedAt ?? 0) - Number(one.validatedAt ?? 0))
    .map((order) => ({ order, moment: getMoment(order) }))
    .sort((one, other) => direction * (one.moment.valueOf() - other.moment.valueOf()));
  return addDays(sorted, now);
};

/** Orders that are over in which a text is found, those that ended last first. */
export const getHistoryRows = (
  orders: readonly MarketOrder[],
  { text, now, describe }: { text: string; now: Dayjs; describe: (order: MarketOrder) => string[] },
) =>
  addDays(
    orders
      .filter((order) => isFoundIn([order.title, ...describe(order)], text))
      .map((order) => ({ order, moment: readDate(order.archivedAt) })),
    now,
  );
