import type { Building } from '../building.mts';
import type { CardPayment } from '../market/marketCheckout.mts';
import { type PageToken, type Payable, pageTokens, readPageToken, writePageToken } from '../pageTokens.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import { type Bill, findBill } from './bills.mts';
import { recordTransaction, type Transaction, toTransaction, transactions } from './payments.mts';

/** Opens the payment page for exactly what is owed; `amount` is in cents. */
export const askForPayment = (asker: Asker, condoId: string, payable: Payable, amount: number) => {
  const { owed } = findBill(asker, condoId, payable);
  if (owed <= 0 || amount !== owed) throw new Refusal('BAD_REQUEST', 'This isn’t what is owed');
  return writePageToken(asker, { condoId, purpose: 'payment', payment: { payable, amount } });
};

interface DuePayment {
  token: PageToken;
  amount: number;
  bill: Bill;
}

/** What a token is for, until it has been paid; nothing once it can't be had any more, or costs something else. */
export const findDuePayment = (building: Building, tokenId: string): DuePayment | undefined => {
  const token = readPageToken(building, tokenId);
  if (!token?.payment) return undefined;
  const { payable, amount } = token.payment;
  try {
    const bill = findBill({ building, user: token.user }, token.condoId, payable);
    return bill.owed === amount ? { token, amount, bill } : undefined;
  } catch (error) {
    if (error instanceof Refusal) return undefined;
    throw error;
  }
};

const describePayment = ({ token: { userId, condoId }, amount, bill }: DuePayment, status: string) => ({
  ...bill.record,
  userId,
  condoId,
  amount,
  status,
});

/** The bank has refused the card. The token stays good for the next one. */
export const refusePayment = (building: Building, due: DuePayment) =>
  recordTransaction(building, describePayment(due, 'REFUSED'));

/** The bank has accepted the card: it is charged only if what is paid for can still be had. */
export const takePayment = (
  building: Building,
  due: DuePayment,
  card: Omit<CardPayment, '_id'>,
): Transaction | undefined => {
  const payment = toTransaction(building, describePayment(due, 'AUTHORISED'));
  try {
    due.bill.settle({ ...card, _id: payment._id });
  } catch (error) {
    if (error instanceof Refusal) return undefined;
    throw error;
  }
  building.remove(pageTokens, due.token._id);
  return building.put(transactions, payment);
};
