import { Meteor } from '~/server/meteor';
import type { PaymentMethod } from './cards/cardRecords';

/** How bookings are called, by their ids. Payments can be shown without: a refusal gives no titles. */
export const getBookingTitles = (ids: readonly string[]) =>
  Meteor.call<Partial<Record<string, { title?: string }>>>('get-books-title-for-wallet', ids).catch((error) => {
    console.warn('The titles of bookings were not loaded', error);
    return {};
  });

// Means of payment

/** Those that Stripe keeps; the others are published. */
export const getStripeMethods = (condoId: string) =>
  Meteor.call<PaymentMethod[]>('stripe-payment-method-list', condoId, null, null, true);

/** False, too, says that it is still there. */
export const removePaymentMethod = ({ isStripe, paymentToken, condoId }: PaymentMethod) =>
  isStripe
    ? Meteor.call<boolean>('remove-stripe-payment-method', paymentToken, condoId)
    : Meteor.call<boolean>('remove-payzen-payment-method', paymentToken);

// The older store of cards

export const removeCreditCard = (cardId: string) => Meteor.call<boolean>('removeCreditCard', cardId);

export const saveCreditCard = (card: unknown, billing: unknown) => Meteor.call('saveCreditCard', card, billing);

type TopUp = [first: unknown, second: unknown, third: unknown, fourth: unknown];

export const topUp = (values: TopUp, flag = false, extra: unknown = null) =>
  Meteor.call('topUp', ...values, flag, extra);

/** Receipts come by mail, or no longer do. */
export const toggleReceiptsEmailPayments = (condoId: string) => Meteor.call('switchReceiptsEmailCondoValue', condoId);
