import type { UserTransaction } from '../../../src/screens/MarketPlace/transaction.ts';
import { type Building, type Row, table } from '../building.mts';
import { companies } from '../companies.mts';
import { condos } from '../condos.mts';
import { newId } from '../ids.mts';
import { type User, users } from '../people.mts';

/** A payment by card, or an attempt at one, as devices know it. */
export type Transaction = UserTransaction & Row;

/** Whoever sells something brings the payments that are there from the start. */
export const transactions = table<Transaction>();

/** What the payment page asks nobody for, since the building knows it. */
export const billingOf = (building: Building, user: User, condoId: string) => {
  const { address, code: zipCode, city, countryIso: country } = building.get(condos, condoId)?.info ?? {};
  const companyName = building.get(companies, user.companyByCondo?.[condoId])?.name;
  return { companyName, address, zipCode, city, country };
};

/** How the payment service calls a payment: what people read out when they ask about it. */
const referenceOf = (id: string) => id.slice(0, 8).toUpperCase();

type Payment = Pick<Transaction, 'userId' | 'condoId' | 'amount' | 'status'> & Partial<Transaction>;

export const toTransaction = (building: Building, payment: Payment): Transaction => {
  const { _id = newId(), userId, condoId } = payment;
  const user = building.get(users, userId);
  return {
    _id,
    date: new Date(),
    isCredit: false,
    type: 'TRANSACTION_PAYMENT',
    basketId: null,
    payzenTransactionId: referenceOf(_id),
    billingDetails: user && billingOf(building, user, condoId),
    ...payment,
  };
};

/** Keeps a payment; what it doesn't tell is as for somebody who has paid just now. */
export const recordTransaction = (building: Building, payment: Payment) =>
  building.put(transactions, toTransaction(building, payment));
