import { useRef, useState } from 'react';
import { getSelectedCondoId } from '~/core/buildings';
import { useAttempt, useIsOpen, useScreenReturn } from '~/core/hooks';
import { isWebAddress } from '~/core/texts';
import { showModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { readPaymentOutcome } from './circlesRules';
import { type Cart, circlesService, type OrderStatus, type OrderSummary } from './circlesService';
import { goToOrders } from './goToOrders';

interface CartPaymentOptions {
  /** Of the cart's screen. */
  componentId: string;
  condoId: string;
  cart: Cart;
}

/** What has become of the cart. */
type Progress =
  | { step: 'choosing' }
  /** It is an order, and its payment page is open. */
  | { step: 'paying'; address: string }
  /** Nothing more is done about it here: it was paid or left unpaid, cost nothing, or had been ordered before. */
  | { step: 'ordered' };

/** Gives the address of the payment page, or an empty text when nothing is to be paid. */
const placeOrder = async (condoId: string) => {
  const address = await circlesService.validateCart(condoId);
  if (address && !isWebAddress(address)) throw new Error('The payment page has no address');
  return address;
};

/** Orders what is in the cart, and has it paid where there is something to pay. */
export const useCartPayment = ({ componentId, condoId, cart }: CartPaymentOptions) => {
  const { isBusy, attempt } = useAttempt();
  const [sendOnce] = useState(createSender<string | OrderSummary>);
  const [progress, setProgress] = useState<Progress>({ step: 'choosing' });
  const isOrdered = progress.step !== 'choosing';
  /** A payment has one outcome, though its page tells it several times. */
  const awaitedOrder = useRef<string>(undefined);
  const isOpen = useIsOpen();
  // Whoever closes the confirmation comes by here.
  useScreenReturn(componentId, () => isOrdered && void goToOrders());

  const pay = () =>
    attempt(async () => {
      const placed = await sendOnce({
        choice: cart._id,
        send: () => placeOrder(condoId),
        look: async () => (await circlesService.getCartOrders(condoId)).filter(({ _id }) => _id === cart._id),
        known: () => [], // a cart becomes one order
      });
      // An order that was found can be paid from the list.
      const address = typeof placed === 'string' ? placed : '';
      setProgress(address ? { step: 'paying', address } : { step: 'ordered' });
      if (!address) return isOpen.current && goToOrders();
      awaitedOrder.current = cart._id;
      return true;
    }, tellFailure);

  const endPayment = async (findStatus: (orderId: string) => OrderStatus | Promise<OrderStatus>) => {
    const cartId = awaitedOrder.current;
    if (!cartId) return;
    awaitedOrder.current = undefined;
    setProgress({ step: 'ordered' });
    const status = await findStatus(cartId);
    if (getSelectedCondoId() !== condoId) return;
    if (['processing', 'closed'].includes(status)) {
      await showModal({ screen: 'circles.orders.success', passProps: { cartId, status } });
    } else if (isOpen.current) await goToOrders();
  };

  return {
    isBusy,
    isOrdered,
    /** As long as the payment page is open. */
    paymentAddress: progress.step === 'paying' ? progress.address : undefined,
    pay,
    /** The user leaves the payment page, whatever has become of the payment. */
    leavePayment: () =>
      endPayment((orderId) => circlesService.getCartOrderStatus(condoId, orderId).catch(() => 'pendingPayment')),
    followPayment: (address: string) => {
      const outcome = readPaymentOutcome(address);
      if (outcome) void endPayment(() => (outcome === 'paid' ? 'processing' : 'pendingPayment'));
    },
  };
};
