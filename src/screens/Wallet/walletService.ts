/*
 * Wraps the server methods of the wallet: titles of bookings, means of payment, the older cards,
 * top-ups and receipts by mail. Deletions go through `sendDeletion`, which gets two functions: one
 * that asks for the deletion and one that looks the item up where it is stored.
 */
import { channel, Meteor, withoutNulls } from '~/server/meteor';
import { sendDeletion } from '~/server/sendOnce';
import type { PaymentMethod } from './cards/cardRecords';

/** How bookings are called, by their ids. Payments can be shown without: a refusal gives no titles. */
export const getBookingTitles = (ids: readonly string[]) =>
  Meteor.call<Partial<Record<string, { title?: string }>> | null>('get-books-title-for-wallet', ids)
    .then((titles) => titles ?? {})
    .catch((error): Partial<Record<string, { title?: string }>> => {
      // A refusal ends in the same empty record as an answer of null, so callers need no error
      // path.
      console.warn('The titles of bookings were not loaded', error);
      return {};
    });

// Means of payment

/** Those that Stripe keeps; the others are published. */
export const getStripeMethods = async (condoId: string) =>
  withoutNulls(
    (await Meteor.call<PaymentMethod[] | null>('stripe-payment-method-list', condoId, null, null, true)) ?? [],
  );

/**
 * Looks in the store that `isStripe` points to, by token in both. The result is undefined once the
 * method is gone.
 */
const findPaymentMethod = async ({ isStripe, paymentToken, condoId }: PaymentMethod) =>
  isStripe
    ? (await getStripeMethods(condoId)).find((method) => method.paymentToken === paymentToken)
    : Meteor.readPublication(channel.gePayzenAlias, [condoId], () =>
        Meteor.collection('usersPayzen').findOne({ paymentToken }),
      );

export const removePaymentMethod = (method: PaymentMethod) => {
  const { isStripe, paymentToken, condoId } = method;
  return sendDeletion(
    async () => {
      const isRemoved = isStripe
        ? await Meteor.call<boolean>('remove-stripe-payment-method', paymentToken, condoId)
        : await Meteor.call<boolean>('remove-payzen-payment-method', paymentToken);
      // An answer of false does not reject by itself. Without this throw, a refused deletion would
      // look like a finished one.
      if (!isRemoved) throw new Error('The server kept it');
    },
    () => findPaymentMethod(method),
  );
};

// The older store of cards

export const removeCreditCard = (cardId: string) =>
  sendDeletion(
    () => Meteor.call('removeCreditCard', cardId),
    () => Meteor.readPublication(channel.creditCard, [], () => Meteor.rawCollection('usersCreditCard')[cardId]),
  );

export const saveCreditCard = (card: unknown, billing: unknown) => Meteor.call('saveCreditCard', card, billing);

/**
 * The tuple fixes the number of values at four, so that `flag` and `extra` reach the server as the
 * fifth and sixth arguments.
 */
type TopUp = [first: unknown, second: unknown, third: unknown, fourth: unknown];

export const topUp = (values: TopUp, flag = false, extra: unknown = null) =>
  Meteor.call('topUp', ...values, flag, extra);

/** Receipts come by mail, or no longer do. */
export const toggleReceiptsEmailPayments = (condoId: string) => Meteor.call('switchReceiptsEmailCondoValue', condoId);
