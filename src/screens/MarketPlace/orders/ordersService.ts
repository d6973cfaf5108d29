import { blameChange } from '~/server/errorText';
import { isRefusal } from '~/server/failures';
import { Meteor, withoutNulls } from '~/server/meteor';
import { getStatus, type MarketOrderSeries } from '../order';
import type { UserTransaction } from '../transaction';

/** An order with each of its days; null when it is gone. */
export const getRecurringReservation = async (orderId: string) =>
  withoutNulls(await Meteor.call<MarketOrderSeries | null>('getRecurringReservation', orderId));

/** Somebody else may have served or cancelled the order since the user saw it: then that is the failure to tell. */
export const explainFailure = async (orderId: string, failure: unknown) => {
  if (!isRefusal(failure)) return failure;
  const order = await getRecurringReservation(orderId).catch(() => undefined);
  return blameChange(failure, order && getStatus(order) !== 'UPCOMING');
};

/** The occupant has seen that an order was served. Nobody waits for it. */
export const updateViewMPReservationComplete = (orderId: string) =>
  void Meteor.call('updateViewMPReservationComplete', orderId).catch(() => undefined);

/** The check number of the card that pays a subscription. */
export const confirmSubscription = (orderId: string, cvc: string) => Meteor.call('confirmSubscription', orderId, cvc);

/** Cancels one order, or the whole subscription to which it belongs. */
export const cancelOrder = (orderId: string, reason: string, cancelAll: boolean) =>
  Meteor.call(
    cancelAll ? 'market-place-recurring-order-cancelation' : 'market-place-order-cancelation',
    orderId,
    reason,
  );

/** A manager has served the order. */
export const archiveMarketReservation = (orderId: string, condoId: string) =>
  Meteor.call('archiveMarketReservation', orderId, condoId);

/** An order with its payment, if there was one; null when it is gone. */
export const loadServedOrder = async (orderId: string) => {
  const order = await getRecurringReservation(orderId);
  if (!order) return null;
  const { transactionId } = order;
  const transaction = transactionId
    ? await Meteor.call<UserTransaction | null>('getUserTransaction', transactionId)
    : null;
  return { order, transaction: withoutNulls(transaction) };
};
