import type { BasketLine, MarketBasket } from '../../../src/screens/MarketPlace/basket.ts';
import type { MarketOrder } from '../../../src/screens/MarketPlace/order.ts';
import { type Building, table } from '../building.mts';
import { nowIn } from '../condos.mts';
import { addHistory } from '../history.mts';
import { transactions } from '../money/payments.mts';
import { giveBack } from '../money/purchases.mts';
import { notify } from '../notifications.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, hasRight, peopleWith } from '../rights.mts';
import { planSeries, type Rhythm } from './marketSeries.mts';
import { readDay, type Service, services, takeFromStock } from './marketServices.mts';

/** Somebody's order of a service, which lies in a basket until it is booked. One that repeats becomes an order a day. */
export interface Order extends MarketOrder {
  description?: string;
  vat?: string;
  pay_outside_platform?: boolean;
  quantity: string;
  /** What joins the days of one that repeats: the id of the first. */
  seriesId?: string;
  /** It was cancelled in time. */
  isRefunded?: boolean;
}
export const orders = table<Order>();

/** What an occupant orders together. Its lines are orders. */
export type Basket = Pick<MarketBasket, '_id' | 'condoId' | 'userId' | 'status'>;
export const baskets = table<Basket>();

/** What an order keeps of its service, which may change afterwards. */
export const copyService = (service: Service) => ({
  condoId: service.condoId,
  serviceId: service._id,
  serviceTypeKey: service.type,
  title: service.title,
  description: service.description,
  price: service.price ?? null,
  vat: `${service.vat ?? ''}`,
  pick_up_location: service.pick_up_location,
  drop_off_location: service.drop_off_location,
  pay_outside_platform: service.pay_outside_platform,
  payment_location: service.pay_outside_platform ? service.payment_location : undefined,
  use_time_slot: !!service.use_time_slot,
  ...(service.use_time_slot && { time_slot_duration: service.slotLength, time_slot_scale: 'minutes' }),
});

export const isOpenBasket = ({ status }: Basket) => status === 'in_progress';

// When

/** What the building's clock reads when a slot begins, as `readClock` gives it. */
export const startOf = (day: string, slot = '') => Date.parse(`${day}T${slot.slice(0, 5) || '00:00'}Z`);

const rhythmOf = (order: Partial<Order>): Rhythm => ({
  frequency: order.recurring_frequency ?? '',
  interval: order.recurring_frequency_nb ?? 1,
  month: order.recurring_month ?? '',
  weekdays: order.recurring_days ?? [],
});

/** The days for which something is ordered; none without a slot. */
export const daysOf = ({ use_recurring_service, day_selected, recurring_end_date, ...order }: Partial<Order>) => {
  if (!day_selected) return [];
  const first = readDay(day_selected);
  if (!use_recurring_service) return [first];
  return planSeries(first, rhythmOf(order), { until: recurring_end_date ? readDay(recurring_end_date) : first });
};

/** The days of an order that repeats, in their order; itself alone if it doesn't. */
export const listSeries = (building: Building, order: Order) =>
  building
    .list(orders)
    .filter(({ _id, seriesId }) => _id === order._id || (seriesId && seriesId === order.seriesId))
    .sort((one, other) => (one.expectedDate ?? 0) - (other.expectedDate ?? 0));

/** Booked, and neither served nor cancelled. */
export const isPending = ({ validatedAt, archivedAt }: Order) => !!validatedAt && !archivedAt;

export const serviceOf = (building: Building, { serviceId }: Pick<Order, 'serviceId'>): Service => {
  const service = building.get(services, serviceId);
  if (!service) throw new Refusal('NOT_FOUND', 'No such service');
  return service;
};

// Baskets

export const linesOf = (building: Building, { _id }: Basket) =>
  building
    .list(orders)
    .filter((order) => order.marketBaskedId === _id && (!order.seriesId || order.seriesId === order._id));

/** What was taken off, told by whose credits they are. */
export const splitMeans = ({ usePersoCredits, creditsUsed = 0, creditsInEuro = 0, tabUsed = 0 }: Partial<Order>) => ({
  creditsUsed: usePersoCredits ? 0 : creditsUsed,
  creditsInEuro: usePersoCredits ? 0 : creditsInEuro,
  persoCreditsUsed: usePersoCredits ? creditsUsed : 0,
  persoCreditsInEuro: usePersoCredits ? creditsInEuro : 0,
  tabUsed,
});

const reductionOf = ({ promoCode }: Pick<Order, 'promoCode'>) =>
  (typeof promoCode === 'object' && promoCode?.valid && promoCode.reduc) || 0;

/** What all of them have taken off together; cents stay whole. */
export const sumMeans = (lines: Partial<Order>[]) => {
  const parts = lines.map((line) => ({ ...splitMeans(line), allCodeReduc: reductionOf(line) }));
  const sum = (name: keyof (typeof parts)[number]) =>
    Math.round(parts.reduce((total, part) => total + part[name], 0) * 100) / 100;
  return {
    creditsUsed: sum('creditsUsed'),
    creditsInEuro: sum('creditsInEuro'),
    persoCreditsUsed: sum('persoCreditsUsed'),
    persoCreditsInEuro: sum('persoCreditsInEuro'),
    tabUsed: sum('tabUsed'),
    allCodeReduc: sum('allCodeReduc'),
  };
};

const describeLine = (order: Order): BasketLine => ({
  marketReservationsId: order._id,
  serviceId: order.serviceId,
  title: order.title,
  description: order.description,
  quantity: order.quantity,
  price: order.price,
  vat: order.vat,
  pay_outside_platform: order.pay_outside_platform,
  payment_location: order.payment_location,
  validatedAt: order.validatedAt ?? null,
  use_time_slot: order.use_time_slot,
  day_selected: order.day_selected,
  time_slot: order.time_slot,
  useCredits: order.useCredits,
  usePersoCredits: order.usePersoCredits,
  useCompanyTab: order.useCompanyTab,
  promoCode: order.promoCode,
  ...splitMeans(order),
});

export const describeBasket = (building: Building, basket: Basket): MarketBasket => {
  const lines = linesOf(building, basket);
  return { ...basket, services: lines.map(describeLine), ...sumMeans(lines) };
};

// Who may see and change them

const isManagerOf = (asker: Asker, condoId: string) =>
  asker.user.role === 'manager' && hasRight(asker, condoId, 'marketPlace.see');

export const canSeeOrder = (asker: Asker, { userId, condoId, validatedAt }: Order) =>
  userId === asker.user._id || (!!validatedAt && isManagerOf(asker, condoId));

export const findOrder = (asker: Asker, id: string) => {
  const order = asker.building.get(orders, id);
  if (!order || !canSeeOrder(asker, order)) throw new Refusal('NOT_FOUND', 'No such order');
  return order;
};

export const findOwnOrder = (asker: Asker, id: string) => {
  const order = findOrder(asker, id);
  if (order.userId !== asker.user._id) throw new Refusal('FORBIDDEN', 'Not your order');
  return order;
};

const checkOpen = (order: Order) => {
  if (!isPending(order)) throw new Refusal('BAD_REQUEST', order.canceled ? 'It is cancelled already' : 'It is over');
};

// News

const tellManagers = (asker: Asker, { _id: orderId, condoId, serviceId: postId }: Order, text: string) => {
  const managers = peopleWith(asker.building, condoId, 'marketPlace.see').filter(({ role }) => role === 'manager');
  notify(
    asker,
    managers.map(({ _id }) => _id),
    { type: 'marketPlace-manager', orderId, postId, condoId },
    text,
  );
};

const tellOccupant = (asker: Asker, { _id: orderId, condoId, userId }: Order, text: string) =>
  notify(asker, [userId], { type: 'marketPlace', orderId, condoId }, text);

export const announce = (asker: Asker, order: Order) => {
  const { condoId, _id: modulePostId, title } = order;
  addHistory(asker, { condoId, module: 'marketplace', modulePostId, action: 'newMarketPlaceOrder', detail: title });
  tellManagers(asker, order, `New order: ${title}`);
};

// What becomes of them

/** A manager has served it. */
export const completeOrder = (asker: Asker, order: Order) => {
  if (!isManagerOf(asker, order.condoId)) throw new Refusal('FORBIDDEN', 'Only managers complete orders');
  checkOpen(order);
  const { building, user } = asker;
  building.update(orders, order._id, { archivedAt: new Date(), archivedBy: user._id, archivedSeen: false });
  tellOccupant(asker, order, `${order.title}: your order is complete`);
};

const lengths: Record<string, number> = { minutes: 60_000, hours: 3_600_000 };

/** How long before its hour an order can be cancelled for its money, in milliseconds. */
const noticeOf = (building: Building, { serviceId }: Order) => {
  const { cancel_before_duration: duration, cancel_before_scale: scale } = building.get(services, serviceId) ?? {};
  return scale && duration ? Number(duration) * (lengths[scale] ?? 86_400_000) : 0;
};

const hasBegun = (building: Building, order: Order, notice = 0) =>
  !!order.use_time_slot && (order.expectedDate ?? 0) - notice <= nowIn(building, order.condoId);

/** The bank gives the money back once nothing is left of what it was for. */
const refundCard = (building: Building, { transactionId }: Order) => {
  const payment = building.get(transactions, transactionId);
  if (!payment || payment.status === 'REFUSED') return;
  const paid = building.list(orders).filter((order) => order.transactionId === transactionId);
  if (paid.every(({ isRefunded }) => isRefunded)) {
    building.update(transactions, payment._id, { status: 'CANCELED_REFUNDED' });
  }
};

/** Cancels some days of one order. Occupants who are late get nothing back. */
const cancel = (asker: Asker, days: Order[], reason: string) => {
  const { building, user } = asker;
  if (!reason.trim()) throw new Refusal('BAD_REQUEST', 'A reason is missing');
  for (const order of days) {
    const isLate = !isManagerOf(asker, order.condoId) && hasBegun(building, order, noticeOf(building, order));
    building.update(orders, order._id, {
      canceled: true,
      payment_status: 'CANCELED',
      cancelation_reason: reason,
      archivedAt: new Date(),
      archivedBy: user._id,
      archivedSeen: order.userId === user._id,
      isRefunded: !isLate,
    });
    const service = building.get(services, order.serviceId);
    if (service) takeFromStock(building, service, -Number(order.quantity));
    if (isLate) continue;
    giveBack(building, order._id);
    refundCard(building, order);
  }
  const [first] = days;
  const text = `${first?.title}: the order was cancelled`;
  if (first?.userId === user._id) tellManagers(asker, first, text);
  else if (first) tellOccupant(asker, first, text);
};

export const cancelOrder = (asker: Asker, order: Order, reason: string) => {
  checkOpen(order);
  if (!isManagerOf(asker, order.condoId) && hasBegun(asker.building, order)) {
    throw new Refusal('BAD_REQUEST', 'It has begun already');
  }
  cancel(asker, [order], reason);
};

/** Ends an order that repeats: all of its days that are still to come. */
export const cancelSeries = (asker: Asker, order: Order, reason: string) => {
  const { building } = asker;
  const coming = listSeries(building, order).filter((one) => isPending(one) && !hasBegun(building, one));
  if (coming.length === 0) throw new Refusal('BAD_REQUEST', 'Nothing of it is left');
  cancel(asker, coming, reason);
};
