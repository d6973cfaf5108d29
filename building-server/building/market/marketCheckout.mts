import type { BasketReductions } from '../../../src/screens/MarketPlace/basket.ts';
import type { TransactionProduct } from '../../../src/screens/MarketPlace/transaction.ts';
import { resourceOf } from '../bookings/bookingDecisions.mts';
import { toPurchase as bookingToPurchase } from '../bookings/bookingPrices.mts';
import { bookings, isOwn } from '../bookings/bookings.mts';
import type { Building } from '../building.mts';
import { nowIn } from '../condos.mts';
import { newId } from '../ids.mts';
import { recordTransaction } from '../money/payments.mts';
import { type Purchase, type Reductions, reckon, spend } from '../money/purchases.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import {
  announce,
  type Basket,
  baskets,
  daysOf,
  isOpenBasket,
  linesOf,
  type Order,
  orders,
  serviceOf,
  splitMeans,
  startOf,
  sumMeans,
} from './marketOrders.mts';
import { readDay, takeFromStock, writeDay } from './marketServices.mts';
import { checkAvailable, countUnits } from './marketStock.mts';

export const findOpenBasket = ({ building, user }: Asker, condoId: string) =>
  building.find(baskets, (basket) => basket.condoId === condoId && basket.userId === user._id && isOpenBasket(basket));

const isUnbooked = ({ validatedAt }: Order) => !validatedAt;
const isPaidOnSite = ({ pay_outside_platform }: Order) => !!pay_outside_platform;

const listPayable = (building: Building, basket: Basket) =>
  linesOf(building, basket).filter((line) => isUnbooked(line) && !isPaidOnSite(line));

/** What the next press of the basket's button is about: first what is paid on site, then the rest. */
export const nextLinesOf = (building: Building, basket: Basket | undefined) => {
  const waiting = basket ? linesOf(building, basket).filter(isUnbooked) : [];
  const onSite = waiting.filter(isPaidOnSite);
  return onSite.length > 0 ? onSite : waiting;
};

// Prices

const toCents = (price: unknown) => Math.round(Number(price ?? 0) * 100) || 0;

/** Of one day, without what is taken off. */
const costOf = ({ price, quantity }: Order) => toCents(price) * Number(quantity);

const toPurchase = (building: Building, order: Order): Purchase => {
  const { canUseCredits, canUseCompanyTab, parentServiceId, _id: itemId } = serviceOf(building, order);
  const [year = 0, month = 0] = order.day_selected ? readDay(order.day_selected).split('-').map(Number) : [];
  const { promoCode } = order;
  const code = typeof promoCode === 'object' ? promoCode?.code : promoCode;
  // Beside a code, nothing else than a card pays what repeats, and nothing here what is paid on site.
  const takesMeans = !order.use_recurring_service && !isPaidOnSite(order);
  return {
    _id: order._id,
    condoId: order.condoId,
    itemId: parentServiceId ?? itemId,
    title: order.title,
    amount: costOf(order),
    day: year ? { year, month } : null,
    payWith: takesMeans
      ? {
          credit: order.useCredits && canUseCredits,
          persoCredits: order.usePersoCredits && canUseCredits,
          tab: order.useCompanyTab && canUseCompanyTab,
        }
      : {},
    promoCode: isPaidOnSite(order) ? undefined : code,
  };
};

const toPurchases = (building: Building, lines: Order[]) => lines.map((line) => toPurchase(building, line));

/** What was taken off, as orders keep it. */
const toMeans = ({ credits, creditsInEuro, tab, promoCode }: Reductions): Partial<Order> => ({
  creditsUsed: credits,
  creditsInEuro,
  tabUsed: tab,
  promoCode: promoCode ?? null,
});

const inUnits = (amounts: number[]) => Math.round(amounts.reduce((sum, amount) => sum + amount, 0) * 100) / 100;

/** What credits, tab and codes take off what is paid here. */
export const reckonBasket = (asker: Asker, basket: Basket | undefined): BasketReductions => {
  const { building } = asker;
  const lines = basket ? listPayable(building, basket) : [];
  const reductions = reckon(asker, toPurchases(building, lines));
  const byLine = <T,>(describe: (reduction: Reductions) => T | undefined) =>
    Object.fromEntries(
      reductions.flatMap((reduction, index) => {
        const found = describe(reduction);
        return found ? [[lines[index]?._id ?? '', found]] : [];
      }),
    );
  return {
    servicesCredits: byLine(({ credits, creditsInEuro, tab, isPerso }) => ({ credits, creditsInEuro, tab, isPerso })),
    promoCodes: {
      allReduc: inUnits(reductions.map(({ promoCode }) => promoCode?.reduc ?? 0)),
      servicesPromoCodes: byLine(({ promoCode }) => promoCode),
    },
    leftToPay: inUnits(reductions.map(({ leftToPay }) => leftToPay)),
  };
};

// Payment

/** What is to be paid by card, with what the record of the payment tells of it. */
interface Owed extends ReturnType<typeof sumMeans> {
  condoId: string;
  /** In cents. */
  amount: number;
  products: TransactionProduct[];
  /** The refused order that is paid again. */
  orderId?: string;
}

const toProduct = (order: Order): TransactionProduct => ({
  marketReservationsId: order._id,
  title: order.title,
  description: order.description,
  quantity: order.quantity,
  price: order.price,
  vat: order.vat,
  promoCode: order.promoCode,
  ...splitMeans(order),
});

const findOwnBasket = ({ building, user }: Asker, basketId: string) => {
  const basket = building.get(baskets, basketId);
  if (basket?.userId !== user._id) throw new Refusal('NOT_FOUND', 'No such basket');
  return basket;
};

const oweBasket = (asker: Asker, basketId: string): Owed => {
  const { building } = asker;
  const basket = findOwnBasket(asker, basketId);
  const { condoId } = basket;
  if (isOpenBasket(basket)) {
    const lines = listPayable(building, basket);
    const reductions = reckon(asker, toPurchases(building, lines));
    const reduced = lines.map((line, index) => ({ ...line, ...toMeans(reductions[index] as Reductions) }));
    const amount = reductions.reduce((sum, { leftToPay }) => sum + toCents(leftToPay), 0);
    return { condoId, amount, products: reduced.map(toProduct), ...sumMeans(reduced) };
  }
  // The whole price: a refusal has given back what was taken off.
  const refused = building
    .list(orders)
    .find(({ marketBaskedId, payment_status }) => marketBaskedId === basketId && payment_status === 'REFUSED');
  if (!refused) throw new Refusal('BAD_REQUEST', 'There is nothing to pay');
  return { condoId, amount: costOf(refused), products: [toProduct(refused)], ...sumMeans([]), orderId: refused._id };
};

const oweBooking = (asker: Asker, reservationId: string): Owed => {
  const { building, user } = asker;
  const booking = building.get(bookings, reservationId);
  if (!booking || !isOwn(booking, user._id)) throw new Refusal('NOT_FOUND', 'No such booking');
  if (booking.paid || booking.isFree) throw new Refusal('BAD_REQUEST', 'There is nothing to pay');
  const [payer, purchase] = bookingToPurchase(building, booking, resourceOf(building, booking));
  const [reductions] = reckon(payer, [purchase]);
  const price = purchase.amount / 100;
  const means = { usePersoCredits: reductions?.isPerso, ...(reductions && toMeans(reductions)) };
  return {
    condoId: booking.condoId,
    amount: toCents(reductions?.leftToPay),
    products: [{ title: purchase.title, quantity: 1, price, promoCode: means.promoCode, ...splitMeans(means) }],
    ...sumMeans([means]),
  };
};

/** What the caller has to pay for: an open basket, the refused order of a closed one, or a booking. */
export const owedFor = (
  asker: Asker,
  { basketId, reservationId }: { basketId?: string | null; reservationId?: string | null },
) => (basketId ? oweBasket(asker, basketId) : oweBooking(asker, reservationId ?? ''));

/** A payment, as orders tell of it. */
export interface CardPayment {
  /** Of the transaction. */
  _id: string;
  cardType?: string;
  cardDisplayableNumber?: string;
}

/** When it is expected: at its slot, else from now on. */
const planDay = (building: Building, order: Order, day?: string): Partial<Order> => {
  if (!day) return { expectedDate: nowIn(building, order.condoId) };
  const { slotLength } = serviceOf(building, order);
  const expectedDate = startOf(day, order.time_slot);
  return { day_selected: writeDay(day), expectedDate, endDurationAt: expectedDate + slotLength * 60_000 };
};

/** Books lines, as long as there is enough of everything. One that repeats is paid day by day; only the first is now. */
export const book = (asker: Asker, lines: Order[], payment?: CardPayment) => {
  const { building } = asker;
  checkAvailable(building, lines);
  const reductions = spend(asker, toPurchases(building, lines));
  for (const [index, line] of lines.entries()) {
    const now = new Date();
    const [firstDay, ...laterDays] = daysOf(line);
    const card = { cardType: payment?.cardType, cardDisplayableNumber: payment?.cardDisplayableNumber };
    const booked: Order = {
      ...line,
      ...card,
      date: now,
      updatedAt: now,
      validatedAt: now,
      seriesId: laterDays.length > 0 ? line._id : undefined,
    };
    takeFromStock(building, serviceOf(building, line), countUnits(line));
    const first = building.put(orders, {
      ...booked,
      ...toMeans(reductions[index] as Reductions),
      ...planDay(building, booked, firstDay),
      transactionId: payment?._id,
    });
    for (const day of laterDays) building.put(orders, { ...booked, ...planDay(building, booked, day), _id: newId() });
    announce(asker, first);
  }
};

const bookFrom = (asker: Asker, basket: Basket, lines: Order[], payment?: CardPayment) => {
  const { building } = asker;
  if (lines.length === 0) throw new Refusal('BAD_REQUEST', 'There is nothing to book');
  book(asker, lines, payment);
  const isDone = !linesOf(building, basket).some(isUnbooked);
  if (isDone) building.update(baskets, basket._id, { status: lines.every(isPaidOnSite) ? 'booked' : 'paid' });
};

const checkOpenBasket = (basket: Basket | undefined) => {
  if (!basket || !isOpenBasket(basket)) throw new Refusal('BAD_REQUEST', 'There is no open basket');
  return basket;
};

/** Books what is paid on site. */
export const bookOnSite = (asker: Asker, condoId: string) => {
  const basket = checkOpenBasket(findOpenBasket(asker, condoId));
  const lines = linesOf(asker.building, basket).filter((line) => isUnbooked(line) && isPaidOnSite(line));
  bookFrom(asker, basket, lines);
};

/** Books the rest, once it is paid. */
const bookPaid = (asker: Asker, basket: Basket, payment: CardPayment) => {
  bookFrom(asker, basket, listPayable(asker.building, basket), payment);
};

/** A card has paid an order that another one had been refused for. */
const settleRefusedOrder = (asker: Asker, orderId: string, payment: CardPayment) => {
  const { building, user } = asker;
  const order = building.get(orders, orderId);
  if (order?.userId !== user._id || order.payment_status !== 'REFUSED') {
    throw new Refusal('BAD_REQUEST', 'There is nothing to pay');
  }
  const { _id: transactionId, cardType, cardDisplayableNumber } = payment;
  const means = { creditsUsed: 0, creditsInEuro: 0, tabUsed: 0, promoCode: null };
  building.update(orders, orderId, {
    ...means,
    payment_status: 'PAID',
    transactionId,
    cardType,
    cardDisplayableNumber,
  });
};

/**
 * A card pays a basket, or the refused order of one that is closed. It throws when something is gone in the meantime: so
 * call it before the payment is kept.
 */
export const settleBasket = (asker: Asker, basketId: string, payment: CardPayment) => {
  const basket = findOwnBasket(asker, basketId);
  if (isOpenBasket(basket)) return bookPaid(asker, basket, payment);
  settleRefusedOrder(asker, oweBasket(asker, basketId).orderId ?? '', payment);
};

/** Credits, the tab and codes pay everything. That is kept as a payment too: of nothing, with what they took off. */
export const bookCovered = (asker: Asker, condoId: string) => {
  const { _id: basketId } = checkOpenBasket(findOpenBasket(asker, condoId));
  const { orderId: _, ...owed } = oweBasket(asker, basketId);
  if (owed.amount > 0) throw new Refusal('BAD_REQUEST', 'There is something left to pay');
  const payment = { ...owed, _id: newId(), userId: asker.user._id, basketId, status: 'AUTHORISED' };
  settleBasket(asker, basketId, { _id: payment._id });
  recordTransaction(asker.building, payment);
};
