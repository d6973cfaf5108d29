import { validateFreePayableBook } from '~/screens/Booking';
import { isMeteorError } from '~/server/meteor';
import { generateUserToken } from '~/server/userService';
import {
  checkPaidBasketQuantity,
  checkTimeSlotUnavailable,
  validateBookBakset,
  validateFreePaidBakset,
} from '../basketService';
import type { CheckoutProps } from '../checkout';

/** How a checkout goes on: it is paid, it is done without a payment, or it was refused for the reason of that key. */
export type CheckoutStep = { paymentToken: string } | 'done' | { error: string };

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
  if (isBook) return 'done';
  if (total > 0) return askToPay(condoId, { reservationId, amount: total / 100 });
  if (!summary?.totalWOReduc) return unknown;
  const answer = await validateFreePayableBook(reservationId);
  return answer === null || answer === 'error' ? { error: 'ERROR_OCCURED_PAYMENT' } : 'done';
};

/** What the button of the checkout does, up to the point where another screen takes over. */
export const checkOut = async (condoId: string, purchase: CheckoutProps): Promise<CheckoutStep> => {
  try {
    if ('isCredit' in purchase) {
      const { total: amount, occupantCreditsData: occupantData } = purchase;
      return await askToPay(condoId, { amount, occupantData, isCreditPurchase: true });
    }
    return await (purchase.basketId === null ? checkOutBooking(condoId, purchase) : checkOutBasket(condoId, purchase));
  } catch (error) {
    return { error: (isMeteorError(error) && error.reason) || unknown.error };
  }
};
