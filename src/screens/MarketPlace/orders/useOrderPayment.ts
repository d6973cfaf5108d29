import { useState } from 'react';
import { showToast } from '~/components/alerts';
import { useAttempt } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { generateUserToken } from '~/server/userService';
import { t } from '~/translations';
import type { TellPayment } from '../checkout';
import type { MarketOrder } from '../order';
import { getAmountToRepay } from './orderPayment';
import { confirmSubscription, getRecurringReservation } from './ordersService';

/** Puts right what was wrong with the payment of an order. */
export const useOrderPayment = (order: MarketOrder, goToUpcoming?: () => void) => {
  const { _id: orderId, condoId, marketBaskedId: basketId } = order;
  const { isBusy, attempt } = useAttempt();
  const [sendOnce] = useState(createSender);

  /** Pays once more, with another card. */
  const changePaymentMethod = () =>
    attempt(async () => {
      const amount = getAmountToRepay(order) / 100;
      const paymentToken = await generateUserToken(condoId, 'payment', { basketId, amount });
      if (!paymentToken) return showToast({ type: 'error', text: t('UNKNOWN_ERROR') });
      const getTransactionId: TellPayment = (transactionId, _, billingAddress) => {
        if (!transactionId) return; // the page tells why, and takes another card
        const receipt = { dismissAll: true, transactionId, billingAddress, isBook: false, basketId, goToUpcoming };
        void showModal({ screen: 'marketPlace.bookSummary', passProps: receipt });
      };
      await showModal({
        screen: 'digitalWallet.payzenWrapper',
        passProps: { basketId, reservationId: orderId, paymentToken, getTransactionId },
      });
    });

  const confirmCvc = (cvc: string) =>
    attempt(async () => {
      await sendOnce({
        choice: cvc,
        send: () => confirmSubscription(orderId, cvc),
        look: async () => {
          const order = await getRecurringReservation(orderId);
          return order && !order.need_confirm_cvc ? [orderId] : [];
        },
        known: () => [],
      });
    }, tellFailure);
  return { isBusy, changePaymentMethod, confirmCvc };
};
