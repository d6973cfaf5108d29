import { matchesSearch } from '~/components/matchesSearch';
import { type Dayjs, readDate } from '~/core/dates';
import type { UserDocument } from '~/server/meteor/documents';
import type { OrderDateFilter } from '../mpMenuSub';
import type { MarketOrder } from '../order';
import { getTranslatedTitle } from './orderTexts';
import { getStart } from './orderTimes';

type People = Partial<Record<string, UserDocument>>;

/** When managers have an order in their list: at its hour, on its day, or else when it was placed. */
const getMoment = ({ day_selected, time_slot, use_time_slot: hasSlot, validatedAt }: MarketOrder) => {
  const start = getStart({ day_selected, time_slot: hasSlot ? time_slot : undefined });
  return start.isValid() ? start : readDate(validatedAt);
};

/** The orders in which the text is found, the earliest first; of past ones, the latest. */
export const filterReservation = (
  orders: readonly MarketOrder[],
  people: People,
  text: string,
  filter: OrderDateFilter,
) => {
  const isFound = (order: MarketOrder) => {
    const { firstname, lastname } = people[order.userId]?.profile ?? {};
    const day = order.day_selected && getStart({ day_selected: order.day_selected }).format('dddd, DD MMMM YYYY');
    return [order.title, getTranslatedTitle(order), order.price, order.serviceTypeKey, day, lastname, firstname].some(
      (part) => part && matchesSearch(`${part}`, text),
    );
  };
  const direction = filter === 'past' ? -1 : 1;
  return orders
    .filter((order) => !text || isFound(order))
    .map((order) => ({ order, moment: getMoment(order) }))
    .sort((one, other) => direction * (one.moment.valueOf() - other.moment.valueOf()));
};
type SortedOrders = ReturnType<typeof filterReservation>;

/** A row of the list: a day, a kind of service on that day, or an order. */
export type PendingRow = { key: string } & (
  | { day: Dayjs }
  | { type: string; count: number; isFolded: boolean }
  | { order: MarketOrder }
);

/** The same by a key, the groups in the order of their first members. */
const groupBy = <Item>(items: readonly Item[], keyOf: (item: Item) => string | undefined) => {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (key) groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return [...groups];
};

/** The rows by days, and by kinds of services within a day. */
export const getPendingRows = (sorted: SortedOrders, closed: ReadonlySet<string>): PendingRow[] =>
  groupBy(sorted, ({ moment }) => moment.format('YYYY-MM-DD')).flatMap(([key, ofDay], dayPlace) => [
    { key, day: readDate(ofDay[0]?.moment) },
    ...groupBy(ofDay, ({ order }) => order.serviceTypeKey).flatMap(([type, ofType], typePlace): PendingRow[] => {
      // A group that has got another order is another group, and so unfolded: nobody misses what is new.
      const group = [type, typePlace, dayPlace, ofType.length].join(' ');
      const isFolded = closed.has(group);
      const rows = ofType.map(({ order }) => ({ key: order._id, order }));
      return [{ key: group, type, count: ofType.length, isFolded }, ...(isFolded ? [] : rows)];
    }),
  ]);

/** What is asked for an order once a code has taken its part, in units of the currency. */
export const getAskedPrice = ({ price, quantity, promoCode }: MarketOrder) => {
  const total = Number.parseInt(`${quantity}`, 10) * Number(price);
  if (!total) return undefined;
  const reduction = typeof promoCode === 'object' && promoCode?.valid ? Math.max(promoCode.reduc ?? 0, 0) : 0;
  return (total - reduction).toFixed(2);
};
