/*
 * Works out what a purchase costs and how to hand it over once it is paid. `findBill` picks the
 * kind of purchase: baskets and bookings share one path, and packs of credits have their own. The
 * handing over waits in `settle`, which `takePayment` calls before it stores the transaction, so a
 * refusal there leaves no payment recorded.
 */
import { payBooking } from '../bookings/bookingDecisions.mts';
import { bookings } from '../bookings/bookings.mts';
import { type CardPayment, owedFor, settleBasket } from '../market/marketCheckout.mts';
import type { Payable } from '../pageTokens.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, checkRight } from '../rights.mts';
import { creditSettings } from './credits.mts';
import type { Transaction } from './payments.mts';
import { addCredits } from './purchases.mts';

/** What somebody is to pay by card. */
export interface Bill {
  /** In cents, after credits, tab and codes. */
  owed: number;
  items: { title?: string; quantity?: number | string }[];
  /** What the payment's record tells of the purchase. */
  record: Partial<Transaction>;
  /** Hands over what has been paid, or refuses when it can't be had any more. */
  settle(payment: CardPayment): void;
}

const billOrder = (
  asker: Asker,
  condoId: string,
  order: { basketId: string } | { reservationId: string },
  settle: Bill['settle'],
): Bill => {
  // `orderId` is taken out to keep it from the record, which gets whatever is left in `means`.
  const { amount: owed, condoId: place, products: items, orderId: _, ...means } = owedFor(asker, order);
  // `owedFor` isn't told the building, so an order from another one is caught here.
  if (place !== condoId) throw new Refusal('NOT_FOUND', 'Not of this building');
  return { owed, items, record: { ...order, ...means }, settle };
};

const billCredits = (asker: Asker, condoId: string, packIds: string[]): Bill => {
  const { building, user } = asker;
  checkRight(asker, condoId, 'trombi.buyServicesCredits');
  checkRight(asker, condoId, 'trombi.canUseCredit');
  // Without settings there are no packs, so any id is refused below.
  const { packForm = [], vat = 0 } = building.get(creditSettings, condoId) ?? {};
  const bought = packIds.map((id) => {
    const pack = packForm.find(({ _id }) => _id === id);
    if (!pack) throw new Refusal('NOT_FOUND', 'No such pack');
    return pack;
  });
  // Repeated ids find the same pack object, so identity is enough to group them. Two packs at
  // 2,000 and one at 9,500 give lines of 2 at 20 and 1 at 95, while `owed` stays in cents, at
  // 13,500.
  const products = [...new Set(bought)].map((pack) => ({
    name: 'COMPANIES__INVOICE_CREDITS',
    title: pack.name,
    quantity: bought.filter((other) => other === pack).length,
    price: pack.cost / 100,
    vat,
  }));
  return {
    owed: bought.reduce((sum, { cost }) => sum + cost, 0),
    items: products,
    // Nothing else tells later what was bought.
    record: { products },
    // Adds credits once for each pack bought, repeats included, under the id of the payment.
    settle: ({ _id: purchaseId }) => {
      for (const { credits: amount, forResources, name: title } of bought) {
        const purse = { condoId, means: 'persoCredits', ownerId: user._id, forResources } as const;
        addCredits(building, purse, { userId: user._id, amount, reason: 'bought', purchaseId, title });
      }
    },
  };
};

export const findBill = (asker: Asker, condoId: string, payable: Payable): Bill => {
  if ('packIds' in payable) return billCredits(asker, condoId, payable.packIds);
  if ('basketId' in payable) {
    return billOrder(asker, condoId, payable, (payment) => settleBasket(asker, payable.basketId, payment));
  }
  // Only a reservation is left here; its booking is looked up when the bill is settled, not when
  // it is made.
  return billOrder(asker, condoId, payable, () => {
    const booking = asker.building.get(bookings, payable.reservationId);
    if (booking) payBooking(asker.building, booking);
  });
};
