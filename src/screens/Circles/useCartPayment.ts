import { useRef, useState } from 'react';
import { useLeaving } from '~/components/Overlay';
import { getSelectedCondoId } from '~/core/buildings';
import { useAttempt, useScreenReturn } from '~/core/hooks';
import { isWebAddress } from '~/core/texts';
import { showModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { readPaymentOutcome } from './circlesRules';
import { type Cart, circlesService, type OrderStatus } from './circlesService';
import { goToOrders } from './goToOrders';

interface CartPaymentOptions {
  /** Of the cart's screen. */
  componentId: string;
  condoId: string;
  cart: Cart;
  /** Reads the cart again. */
  refresh: () => void;
}

/** Orders what is in the cart, and has it paid where there is something to pay. */
export const useCartPayment = ({ componentId, condoId, cart, refresh }: CartPaymentOptions) => {
  const { isBusy, attempt } = useAttempt();
  /** Once the cart is an order; without an address when its payment has ended. */
  const [payment, setPayment] = useState<{ address?: string }>();
  /** A payment has one outcome, though its page tells it several times. */
  const awaitedOrder = useRef<string>(undefined);
  const { leaveWith, onDismiss } = useLeaving();
  // Whoever closes the confirmation comes by here.
  useScreenReturn(componentId, () => payment && void goToOrders());

  const pay = () =>
    attempt(async () => {
      try {
        const address = await circlesService.validateCart(condoId);
        if (address && !isWebAddress(address)) throw new Error('The payment page has no address');
        setPayment({ address });
        if (!address) return goToOrders();
        awaitedOrder.current = cart._id;
        return true;
      } catch (error) {
        tellFailure(error);
        refresh(); // the order may have been placed
        return false;
      }
    });

  const endPayment = (findStatus: (orderId: string) => OrderStatus | Promise<OrderStatus>) => {
    const cartId = awaitedOrder.current;
    if (!cartId) return;
    awaitedOrder.current = undefined;
    setPayment({});
    leaveWith(async () => {
      const status = await findStatus(cartId);
      if (getSelectedCondoId() !== condoId) return;
      if (!['processing', 'closed'].includes(status)) await goToOrders();
      else await showModal({ screen: 'circles.orders.success', passProps: { cartId, status } });
    });
  };

  return {
    isBusy,
    payment,
    pay,
    /** Told by the payment page's sheet. */
    onDismiss,
    /** The user leaves the payment page, whatever has become of the payment. */
    leavePayment: () =>
      endPayment((orderId) => circlesService.getCartOrderStatus(condoId, orderId).catch(() => 'pendingPayment')),
    followPayment: (address: string) => {
      const outcome = readPaymentOutcome(address);
      if (outcome) endPayment(() => (outcome === 'paid' ? 'processing' : 'pendingPayment'));
    },
  };
};
