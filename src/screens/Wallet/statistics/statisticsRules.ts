import type { MarketOrder, MarketService, UserTransaction } from '~/screens/MarketPlace';
import { t } from '~/translations';

type Order = Pick<
  MarketOrder,
  'price' | 'quantity' | 'promoCode' | 'creditsInEuro' | 'tabUsed' | 'transactionId' | 'serviceTypeKey'
>;
type Payment = Pick<UserTransaction, 'amount'>;

/** Sums stay whole cents: what credits cover to the last one costs nothing. */
const toCents = (amount: number) => Math.round(amount * 100) || 0;

/** What an order has cost beside credits, tab and codes, in cents. */
const getNetCents = ({ price, quantity, promoCode, creditsInEuro, tabUsed }: Order) => {
  const reduction = (typeof promoCode === 'object' && promoCode?.valid && promoCode.reduc) || 0;
  return toCents(Number(price) * Number(quantity) - ((creditsInEuro || 0) + (tabUsed || 0) + reduction));
};

const listPaidOrders = (orders: readonly Order[]) =>
  orders
    .map((order) => ({ ...order, cents: getNetCents(order) }))
    .filter(({ cents, transactionId }) => cents > 0 && transactionId);

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/**
 * How much was spent, in units of the currency, and in how many payments. A basket's payment counts through its orders:
 * `payments` are those of anything else.
 */
export const getSpending = (orders: readonly Order[], payments: readonly Payment[]) => {
  const paid = listPaidOrders(orders);
  const cents = sum([...paid.map((order) => order.cents), ...payments.map(({ amount = 0 }) => amount)]);
  return { spent: cents / 100, count: new Set(paid.map(({ transactionId }) => transactionId)).size + payments.length };
};

const colors = [
  '#fe0900',
  '#69d2e7',
  '#cff1f8',
  '#fdb813',
  '#8b999f',
  '#d9d9d9',
  '#007aff',
  '#cc00ff',
  '#1dbb55',
  '#ff90aa',
  '#ffe000',
  '#98ea0f',
] as const;

export interface Slice {
  id: string;
  type: string;
  /** In units of the currency. */
  total: number;
  color: string;
  percentage: number;
}

interface Spending {
  orders: readonly Order[];
  payments: readonly Payment[];
  services: readonly Pick<MarketService, 'type'>[];
  servicesType: readonly { _id: string; key: string }[];
}

/** What was spent on each kind of service that the building offers, on other orders, and on bookings and credits. */
export const getSlices = ({ orders, payments, services, servicesType }: Spending): Slice[] => {
  const offered = new Set(services.map(({ type }) => type));
  const types = servicesType
    .filter(({ key }) => offered.has(key))
    .map(({ _id, key }) => ({ id: _id, typeKey: key, type: t(`MP_SERVICE_${key.toUpperCase()}`) }));
  const entries = [
    ...types,
    { id: 'other', typeKey: 'other', type: t('OTHER') },
    { id: 'reservation', typeKey: 'reservation', type: t('RESERVATION') },
  ];
  const cents = new Map(entries.map(({ typeKey }) => [typeKey, 0]));
  const add = (typeKey: string, amount: number) => cents.set(typeKey, (cents.get(typeKey) ?? 0) + amount);
  for (const { serviceTypeKey = '', cents: amount } of listPaidOrders(orders)) {
    add(cents.has(serviceTypeKey) ? serviceTypeKey : 'other', amount);
  }
  for (const { amount = 0 } of payments) add('reservation', amount);

  const totals = entries.map(({ typeKey }) => (cents.get(typeKey) ?? 0) / 100);
  const whole = sum(totals.map(Math.round));
  return entries.map(({ id, type }, index) => {
    const total = totals[index] ?? 0;
    const percentage = whole ? (Math.round(total) / whole) * 100 : 0;
    return { id, type, total, color: colors[index % colors.length] as string, percentage };
  });
};
