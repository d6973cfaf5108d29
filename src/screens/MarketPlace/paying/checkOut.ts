import { readReservationDetails, validateFreePayableBook } from '~/screens/Booking';
import { isGone } from '~/server/errorText';
import { isMeteorError, Meteor } from '~/server/meteor';
import { createSender, type Errand, SendingDoubt } from '~/server/sendOnce';
import { generateUserToken } from '~/server/userService';
import {
  checkPaidBasketQuantity,
  checkTimeSlotUnavailable,
  validateBookBakset,
  validateFreePaidBakset,
} from '../basketService';
import type { CheckoutProps } from '../checkout';
import { getRecurringReservation } from '../orders/ordersService';
import { getPhase } from './basketRules';
import { beginPurchase, isPaidUnheard } from './creditPurchases';

/** How a checkout goes on: it is paid, it is done without a payment, or it was refused for the reason of that key. */
type CheckoutStep = { paymentToken: string } | 'done' | { error: string };

const unknown = { error: 'UNKNOWN_ERROR' };

/** The token is good for what is owed alone; `amount` is in units of the currency. */
const askToPay = async (
  condoId: string,
  purchase: Record<string, unknown> & { amount: number },
): Promise<CheckoutStep> => {
  const paymentToken = await generateUserToken(condoId, 'payment', purchase);
  return paymentToken ? { paymentToken } : unknown;
};

type BasketCheckout = Extract<CheckoutProps, { basketId: string }>;
type BookingCheckout = Extract<CheckoutProps, { reservationId: string }>;

const isReduced = ({ creditsAndTab, promoCode }: BasketCheckout) => {
  const { credits = 0, persoCredits = 0, tab = 0 } = creditsAndTab ?? {};
  return Math.max(credits, persoCredits, tab) > 0 || Boolean(typeof promoCode === 'object' && promoCode?.allReduc);
};

/** Others may have had the last one since it was put into the basket. */
const checkOutBasket = async (condoId: string, basket: BasketCheckout): Promise<CheckoutStep> => {
  if (await checkPaidBasketQuantity(condoId)) return { error: 'NOT_ENOUGH_ITEM' };
  if (await checkTimeSlotUnavailable(condoId)) return { error: 'SLOT_UNAVAILABLE' };
  const { basketId, isBook, total } = basket;
  if (isBook) return (await validateBookBakset(condoId)) ? 'done' : unknown;
  if (Number(total) > 0) return askToPay(condoId, { basketId, amount: Number(total) });
  return isReduced(basket) && (await validateFreePaidBakset(condoId)) ? 'done' : unknown;
};

const checkOutBooking = async (
  condoId: string,
  { reservationId, isBook, summaryCustom: { total, summary } }: BookingCheckout,
): Promise<CheckoutStep> => {
  // Since it was booked, somebody may have cancelled it, or recorded its payment.
  const details = await readReservationDetails(condoId, reservationId).catch(() => undefined);
  if (details === null) return { error: 'NOT_FOUND_SUBTITLE' };
  const { status, paid } = details?.reservation ?? {};
  if (status === 'cancelled' || status === 'rejected') return { error: 'CHANGED_MEANWHILE' };
  if (isBook || paid) return 'done';
  if (total > 0) return askToPay(condoId, { reservationId, amount: total / 100 });
  if (!summary?.totalWOReduc) return unknown;
  return (await validateFreePayableBook(reservationId)) === null ? { error: 'ERROR_OCCURED_PAYMENT' } : 'done';
};

/** What is bought, is bought once: whatever the server then says of it was done by this checkout. */
const toErrand = (send: () => Promise<CheckoutStep>, isDone: () => Promise<unknown>): Errand<CheckoutStep> => ({
  send,
  look: async () => ((await isDone()) ? ['done'] : []),
  known: () => [],
});

const prepare = (condoId: string, purchase: Exclude<CheckoutProps, { isCredit: true }>) => {
  if (purchase.basketId === null) {
    return toErrand(
      () => checkOutBooking(condoId, purchase),
      async () => (await readReservationDetails(condoId, purchase.reservationId))?.reservation.paid,
    );
  }
  const [line] = getPhase(Meteor.collection('marketBasket').findOne(purchase.basketId)?.services ?? []).lines;
  return toErrand(
    () => checkOutBasket(condoId, purchase),
    async () => (await getRecurringReservation(line?.marketReservationsId ?? ''))?.validatedAt,
  );
};

/** Gives the function that does what the button of the checkout does, up to where another screen takes over. */
export const createCheckout = () => {
  const sendOnce = createSender<CheckoutStep>();
  return async (condoId: string, purchase: CheckoutProps): Promise<CheckoutStep> => {
    if ('isCredit' in purchase) {
      if (await isPaidUnheard(condoId)) return { error: 'SENT_BEFORE' };
      beginPurchase(condoId);
      const { total: amount, occupantCreditsData: occupantData } = purchase;
      return askToPay(condoId, { amount, occupantData, isCreditPurchase: true });
    }
    try {
      return await sendOnce(prepare(condoId, purchase));
    } catch (error) {
      if (error instanceof SendingDoubt) return { error: error.message };
      if (purchase.basketId === null) return { error: 'ERROR_OCCURED_PAYMENT' };
      if (isGone(error)) return { error: 'NOT_FOUND_SUBTITLE' };
      const reason = isMeteorError(error) && error.reason;
      return reason && /^\w+$/.test(reason) ? { error: reason } : unknown;
    }
  };
};
