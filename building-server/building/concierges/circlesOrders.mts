/*
 * Keeps carts and orders in one table, where a row without `placed` is an open cart and a row with
 * it is an order. `openCart` finds or makes the cart that `addToCart` and `removeFromCart` change,
 * and `placeOrder` then stores that row again with a number, a status and a date. Rows hold
 * references and quantities but no prices, so a total follows the catalogue whenever it is asked
 * for. An order with something to pay gets a token from `paymentPageOf`; `findByToken` leads from
 * that token back to the order, and `payOrder` records the payment.
 */
import { type Building, type Row, table } from '../building.mts';
import { condosWith } from '../condos.mts';
import { newestFirst } from '../days.mts';
import { idOf, newId } from '../ids.mts';
import { pageTokens } from '../pageTokens.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, peopleWith } from '../rights.mts';
import { type CirclesProduct, findProduct } from './circlesCatalogue.mts';

interface CirclesLine {
  /**
   * The key for `findProduct`; `addToCart` keeps one line for each reference.
   */
  reference: string;
  quantity: number;
  /** The note given with the product. */
  comment?: string;
}

/**
 * The functions here set only the first two: `placeOrder` chooses between them, and `payOrder`
 * moves an order from the first to the second.
 */
type CirclesStatus = 'pendingPayment' | 'processing' | 'onGoing' | 'cancel' | 'closed';

/** Somebody's cart in a building; once placed, it is an order under the same id. */
export interface CirclesOrder extends Row {
  userId: string;
  condoId: string;
  lines: CirclesLine[];
  /**
   * `paymentDate` is what tells a paid order: `payOrder` answers by it once the status is no
   * longer `pendingPayment`.
   */
  placed?: { externalId: string; status: CirclesStatus; createdAt: Date; paymentDate?: Date };
}

const day = 86_400_000;

/** An order in every status, the newest first. */
const examples: { status: CirclesStatus; age: number; isPaid: boolean; lines: CirclesLine[] }[] = [
  { status: 'pendingPayment', age: 1, isPaid: false, lines: [{ reference: 'PLANT', quantity: 1 }] },
  { status: 'processing', age: 2, isPaid: true, lines: [{ reference: 'SHIRT', quantity: 5 }] },
  {
    status: 'onGoing',
    age: 4,
    isPaid: true,
    lines: [
      { reference: 'HEELS', quantity: 1 },
      { reference: 'WEDDING', quantity: 1 },
    ],
  },
  { status: 'cancel', age: 12, isPaid: false, lines: [{ reference: 'CAKE', quantity: 1 }] },
  { status: 'closed', age: 30, isPaid: true, lines: [{ reference: 'ECLAIR', quantity: 8, comment: 'In one box' }] },
];

/**
 * Example numbers count up from here in blocks of five, the newest order highest: the first owner
 * gets 48105 down to 48101, the second 48110 down to 48106.
 */
const firstNumber = 48_100;

/**
 * Each person with the right `circles.see` gets one set of examples per building. The place in
 * `examples` is part of the id, so moving an example there changes ids.
 */
const circlesOrders = table<CirclesOrder>((building) =>
  condosWith(building, 'circles')
    .flatMap((condoId) => peopleWith(building, condoId, 'circles.see').map(({ _id: userId }) => ({ condoId, userId })))
    .flatMap((owner, person) =>
      examples.map(({ status, age, isPaid, lines }, place) => {
        const createdAt = new Date(Date.now() - age * day);
        return {
          _id: idOf(`circles order ${owner.userId} ${owner.condoId} ${place}`),
          ...owner,
          lines,
          placed: {
            externalId: `${firstNumber + person * examples.length + examples.length - place}`,
            status,
            createdAt,
            paymentDate: isPaid ? new Date(createdAt.getTime() + 120_000) : undefined,
          },
        };
      }),
    ),
);

/**
 * A product on quote counts as 0 even if the catalogue gives it a price, as does one without a
 * price.
 */
export const priceOf = ({ price = 0, onQuoteProduct }: CirclesProduct) => (onQuoteProduct ? 0 : price);

/**
 * A line whose reference the catalogue doesn't know is left out, and so adds nothing to the total.
 */
export const readLines = ({ lines }: CirclesOrder) =>
  lines.flatMap((line) => {
    const product = findProduct(line.reference);
    return product ? [{ ...line, product }] : [];
  });

/** In the building's currency. */
export const totalOf = (order: CirclesOrder) => {
  // Rounding each unit price to whole cents before multiplying keeps binary fractions out of the
  // sum: 1.1 * 100 is 110.00000000000001, which becomes 110, and three of them give 330, so 3.3.
  const cents = readLines(order).map(({ product, quantity }) => Math.round(priceOf(product) * 100) * quantity);
  return cents.reduce((sum, amount) => sum + amount, 0) / 100;
};

/** The caller's open cart; a new one once the former was placed. */
export const openCart = ({ building, user }: Asker, condoId: string) =>
  building.find(
    circlesOrders,
    (order) => order.userId === user._id && order.condoId === condoId && order.placed === undefined,
  ) ?? building.put(circlesOrders, { _id: newId(), userId: user._id, condoId, lines: [] });

/**
 * Adding 3 of a product that is in the cart with 2 makes one line of 5; a new reference goes to
 * the end.
 */
export const addToCart = (asker: Asker, condoId: string, reference: string, quantity: number, comment?: string) => {
  const product = findProduct(reference);
  if (!product || product.onlyAvailableOnsite) throw new Refusal('NOT_FOUND', 'This product can’t be ordered');
  const { _id, lines } = openCart(asker, condoId);
  const known = lines.find((line) => line.reference === reference);
  const changed = known
    ? lines.map((line) => (line === known ? { ...line, quantity: line.quantity + quantity } : line))
    : [...lines, { reference, quantity, comment }];
  asker.building.update(circlesOrders, _id, { lines: changed });
};

export const removeFromCart = (asker: Asker, condoId: string, reference: string, quantity: number) => {
  const { _id, lines } = openCart(asker, condoId);
  const changed = lines.map((line) =>
    line.reference === reference ? { ...line, quantity: line.quantity - quantity } : line,
  );
  // Taking 5 from a line of 2 leaves -3, so the line goes, as it does at exactly 0.
  asker.building.update(circlesOrders, _id, { lines: changed.filter((line) => line.quantity > 0) });
};

/** Makes an order of the cart, which may have to be paid. */
export const placeOrder = (asker: Asker, condoId: string) => {
  const { building } = asker;
  const cart = openCart(asker, condoId);
  if (cart.lines.length === 0) throw new Refusal('BAD_REQUEST', 'The cart is empty');
  // Counts the placed orders of all users and condos, which carries on from the examples: with one
  // owner's five, the next is 48100 + 5 + 1 = 48106. Open carts have no number and aren't counted.
  const number = firstNumber + building.list(circlesOrders).filter(({ placed }) => placed).length + 1;
  // With nothing to pay, as when all is on quote, the order skips payment and never gets a
  // `paymentDate`.
  const status = totalOf(cart) > 0 ? 'pendingPayment' : 'processing';
  const order: CirclesOrder = { ...cart, placed: { externalId: `${number}`, status, createdAt: new Date() } };
  return building.put(circlesOrders, order);
};

/** The caller's own orders in a building, the newest first. */
export const listOrders = ({ building, user }: Asker, condoId: string) =>
  building
    .list(circlesOrders)
    .flatMap((order) => {
      const { placed } = order;
      // Returning `placed` afresh, where a plain filter would do at run time, tells the type
      // checker that it is present in each result.
      return placed && order.userId === user._id && order.condoId === condoId ? [{ ...order, placed }] : [];
    })
    .sort((one, other) => newestFirst(one.placed, other.placed));

export const findOrder = (asker: Asker, condoId: string, orderId: string) => {
  // Searching the caller's own list gives somebody else's order, one from another condo and an
  // open cart the same answer: not found.
  const order = listOrders(asker, condoId).find(({ _id }) => _id === orderId);
  if (!order) throw new Refusal('NOT_FOUND', 'No such order');
  return order;
};

const purposeOf = (orderId: string) => `circles ${orderId}`;

/** The page on which an order is paid; nothing where there is nothing to pay. */
export const paymentPageOf = (building: Building, { _id, userId, condoId, placed }: CirclesOrder) => {
  if (placed?.status !== 'pendingPayment') return;
  const purpose = purposeOf(_id);
  // A token already made for this order is used again, so opening the page twice gives the same
  // address.
  const token =
    building.find(pageTokens, (known) => known.purpose === purpose) ??
    building.put(pageTokens, { _id: newId(), userId, condoId, purpose });
  return `${building.addressOf('partners')}/circles/payment?token=${token._id}`;
};

/** The order for which a payment page was opened. */
export const findByToken = (building: Building, token: string | null) => {
  const found = building.get(pageTokens, token);
  // Without a token row, the comparison of users fails first and no order is found. The purpose
  // must match too, as the same user may have several orders.
  return building.find(
    circlesOrders,
    ({ _id, userId }) => found?.userId === userId && found.purpose === purposeOf(_id),
  );
};

/** Whether the order is paid, now or by an earlier press on the same button. */
export const payOrder = (building: Building, { _id, placed }: CirclesOrder) => {
  if (placed?.status !== 'pendingPayment') return placed?.paymentDate !== undefined;
  // `placed` is written as a whole, so the spread is needed to keep `externalId` and `createdAt`.
  building.update(circlesOrders, _id, { placed: { ...placed, status: 'processing', paymentDate: new Date() } });
  return true;
};
