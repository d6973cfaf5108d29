import { decodeMessage } from '~/platform/webView';
import type { UserTransaction } from '~/screens/MarketPlace';

/** What the payment page posts. A card that was refused may be followed by one that pays. */
type PaymentMessage =
  { name: 'success'; data: Pick<UserTransaction, '_id' | 'billingDetails'> } | { name: 'error'; data: string };

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

/** A message of the page, which some of its versions encode; nothing for anything else that it posts. */
export const readPaymentMessage = (text: string): PaymentMessage | undefined => {
  const { name, data } = (parse(text) ?? parse(decodeMessage(text)) ?? {}) as { name?: unknown; data?: unknown };
  if (name === 'error' && typeof data === 'string') return { name, data };
  const { _id } = (data ?? {}) as { _id?: unknown };
  return name === 'success' && typeof _id === 'string' ? ({ name, data } as PaymentMessage) : undefined;
};

/** Attempts at a payment, and payments that were given back. */
const unpaid = ['REFUSED', 'ERROR', 'UNPAID', 'CANCELED_REFUNDED'];

export const isPaid = ({ status = '' }: Pick<UserTransaction, 'status'>) => !unpaid.includes(status.toUpperCase());

/** The payment among the records that wasn't there yet when the page opened. */
export const findNewPayment = (records: readonly UserTransaction[], known: readonly string[]) =>
  records.find((record) => !known.includes(record._id) && isPaid(record));
