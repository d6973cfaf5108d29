import { isPaid } from '~/screens/Wallet';
import { channel, Meteor } from '~/server/meteor';
import { inTime } from '~/server/sendOnce';
import { registerSessionService } from '~/server/session/services';
import type { UserTransaction } from '../transaction';

const isOfCredits = ({ products }: UserTransaction) =>
  products?.some((product) => product?.name === 'COMPANIES__INVOICE_CREDITS');

const listPurchases = (condoId: string) =>
  inTime(
    Meteor.readPublication(channel.getUserTransactions, [condoId], () => {
      const records = Meteor.collection('userTransactions').find({ condoId }).fetch();
      return records.filter((record) => isPaid(record) && isOfCredits(record)).map(({ _id }) => _id);
    }),
  );

/** By building: the purchases that were on record when a payment began of which nothing was heard since. */
const open = new Map<string, Promise<string[]>>();

/** Credits can be bought again and again, so only the records tell whether a payment without a word went through. */
export const beginPurchase = (condoId: string) => {
  if (open.has(condoId)) return;
  const known = listPurchases(condoId);
  open.set(condoId, known);
  known.catch((error) => {
    console.warn('Nobody will know whether these credits were paid', error);
    if (open.get(condoId) === known) open.delete(condoId);
  });
};

export const endPurchase = (condoId: string) => open.delete(condoId);

/** Whether credits were paid since a payment began that never told. That is said once. */
export const isPaidUnheard = async (condoId: string) => {
  const known = open.get(condoId);
  if (!known) return false;
  try {
    const [before, now] = await Promise.all([known, listPurchases(condoId)]);
    return now.some((id) => !before.includes(id)) && endPurchase(condoId);
  } catch {
    return false; // who can't know doesn't keep anybody from buying
  }
};

registerSessionService({ unload: () => open.clear() });
