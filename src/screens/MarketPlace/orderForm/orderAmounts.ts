import { roundDecimal } from '~/core/money';
import { getPriceInCredit, getReservationReductions, type PaymentMethodChoice } from '~/screens/Booking';
import type { PromoCodeCheck } from '~/server/companyService';
import type { CreditSettings } from '~/server/occupantService';
import type { MarketService } from '../service';

// Money is in cents here, and credits in hundredths: as bookings count them, and the server too.

/** A code that is used; one that still has to be checked isn't valid yet. */
export interface OrderPromoCode extends PromoCodeCheck {
  code: string;
}

/** What an order can be paid with beside the card. */
export interface OrderMeans {
  /** What the service takes and the user may use. */
  isOffered: PaymentMethodChoice;
  /** Company credits, as whole ones with decimals. */
  credits: number;
  /** The company's tab, in units of the currency. */
  tab: number;
  /** The user's own credits, in hundredths. */
  persoCredits: number;
  companyCreditSettings?: CreditSettings | null;
  persoCreditSettings?: CreditSettings | null;
}

export const noMeans: PaymentMethodChoice = { credit: false, tab: false, persoCredits: false };

/** The chosen means that can be used. */
export const getUsableMeans = (choice: PaymentMethodChoice, { isOffered }: Pick<OrderMeans, 'isOffered'>) => ({
  credit: choice.credit && isOffered.credit,
  tab: choice.tab && isOffered.tab,
  persoCredits: choice.persoCredits && isOffered.persoCredits,
});

/** The price of an order, and what credits, tab and a code take off it. */
export const getOrderAmounts = (
  { price, vat }: Pick<MarketService, 'price' | 'vat'>,
  quantity: string,
  means: OrderMeans,
  choice: PaymentMethodChoice,
  promoCode?: OrderPromoCode,
) => {
  const gross = Number(price || 0) * Number.parseInt(quantity || '0', 10) * 100;
  const net = roundDecimal(gross / (1 + Number(vat || 0) / 100));
  const total = Math.round(gross);
  const balances = { credits: means.credits, tab: means.tab, persoCredits: means.persoCredits };
  const payment = {
    paymentMethod: getUsableMeans(choice, means),
    balances,
    canUseCompanyMeans: true,
    companyCreditSettings: means.companyCreditSettings,
    persoCreditsAvailable: means.persoCredits,
    persoCreditSettings: means.persoCreditSettings,
  };
  const reductions = getReservationReductions(total, promoCode, payment);
  const { promo, creditsReduc, persoCreditsReduc, tabReduc } = reductions;
  const rights = {
    canUseCompanyCredits: means.isOffered.credit,
    canUsePersoCredits: means.isOffered.persoCredits,
  };
  const { credit } = getPriceInCredit(total - promo.reduc, {}, rights, {
    ...payment,
    canUseCompanyMeans: means.isOffered.credit,
  });
  return {
    net,
    vat: total - net,
    total,
    promo: promo.reduc,
    credits: creditsReduc,
    persoCredits: persoCreditsReduc,
    tab: tabReduc,
    left: total - reductions.totalReduc,
    /** What of it credits could pay, and what they leave. */
    price: { credit, euro: total - promo.reduc - creditsReduc.euro - persoCreditsReduc.euro },
  };
};

export type OrderAmounts = ReturnType<typeof getOrderAmounts>;

/** Takes back what an order no longer needs, or can't have. */
export const correctChoice = (
  choice: PaymentMethodChoice,
  { credits, tab }: Pick<OrderMeans, 'credits' | 'tab'>,
  { credit, euro }: OrderAmounts['price'],
): PaymentMethodChoice => {
  if (credit === 0 && euro === 0) return { ...choice, credit: false, tab: false };
  const canCreditsPay = credits !== 0 && credit !== 0;
  return canCreditsPay && (tab <= 0 || euro === 0) ? { ...choice, tab: false } : choice;
};
