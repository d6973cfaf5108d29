/*
 * Turns the payment fields of an order into amounts, states and lines of icon and text, in one
 * version for its occupant and another for managers. Both versions share the small builders for
 * credits, tab, code and location, so a change there shows in both. The occupant's lines read
 * credits and tab from the order itself, while the managers' lines read them from the transaction
 * that is passed in. Nothing is kept between calls, and within each function the order of the
 * early returns decides which case wins.
 */
import type { PaymentLine } from '~/components/PaymentLines';
import { DateFormat, getLocalDateWithFormat } from '~/core/dates';
import { displayPriceWithCurrency, getPaymentMethodType, getPaymentMethodTypeIcon } from '~/core/money';
import { withLabel } from '~/core/texts';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import { countCredits } from '../paying/totals';
import { orderDayPattern } from '../recurSentence';
import type { UserTransaction } from '../transaction';
import { getGrossPrice, hasPrice } from './orderTexts';

type Currency = string | null | undefined;

/** "(12.50 €)" */
const inBrackets = (amount: number, currency: Currency) => `(${displayPriceWithCurrency(amount.toFixed(2), currency)})`;

/** What a code has taken off an order, if one has. */
const findPromo = ({ promoCode }: Pick<MarketOrder, 'promoCode'>) =>
  typeof promoCode === 'object' && promoCode?.reduc ? promoCode : undefined;

/**
 * An empty cardType falls through to paymentType just as a missing one does, and then to the
 * caller's fallback: 'visa' in getCard, an empty text in getPaymentStatus.
 */
const getMeans = ({ cardType, paymentType }: MarketOrder, otherwise: string) =>
  (cardType || paymentType || otherwise).toLowerCase();

/**
 * An empty list, not undefined, stands for no location, so that getPaymentLines can spread the
 * result.
 */
const getLocationDetails = ({ payment_location: location }: MarketOrder) =>
  location ? [withLabel(t('PAYMENT_LOCATION'), location)] : [];

const getPromoDetails = (order: MarketOrder, currency: Currency) => {
  const promo = findPromo(order);
  return promo ? [`${t('PROMO_CODE')} ${promo.code ?? ''} ${inBrackets(promo.reduc ?? 0, currency)}`] : [];
};

const getCreditsLine = (count: number, value: number | undefined, isPerso: boolean, currency: Currency) => ({
  icon: 'companyCredits',
  text: `${countCredits(count)} ${t(isPerso ? 'OCCUPANTS__CREDITS_USED' : 'CREDITS_USED')} ${inBrackets(value ?? 0, currency)}`,
});

const getTabLine = (amount: number, currency: Currency) => ({
  icon: 'companyTab',
  text: `${t('COMPANY_TAB_USED')} ${inBrackets(amount, currency)}`,
});

/**
 * A missing day is passed on as an empty text, because day_selected is optional.
 */
const paymentDay = ({ day_selected: day = '' }: MarketOrder) =>
  getLocalDateWithFormat(day, DateFormat.DATE, orderDayPattern);

// For the occupant

/** What an order costs once credits, tab and code are taken off. */
export const getTotalWithReductions = (order: MarketOrder) => {
  const { useCredits, usePersoCredits, creditsInEuro = 0, useCompanyTab, tabUsed = 0 } = order;
  const promo = findPromo(order);
  // Each entry is an amount or something falsy: a flag that is off, or a code that isn't valid,
  // hides its amount.
  const reductions = [
    (useCredits || usePersoCredits) && creditsInEuro,
    useCompanyTab && tabUsed,
    promo?.valid && promo.reduc,
  ];
  const total = getGrossPrice(order);
  // A total of 0 is returned at once, so reductions can't push an order without a price below
  // zero. Number and Math.max turn false, undefined, unreadable and negative entries into 0, so
  // none can raise the total. With 2 at 10, 3 in credits and a code of 5, it goes 20, 17, 12.
  return total && reductions.reduce<number>((left, reduction) => left - Math.max(Number(reduction) || 0, 0), total);
};

/** In cents, without the reductions: a refusal has given them back. */
export const getAmountToRepay = ({ price, quantity }: MarketOrder) =>
  Math.round(Number(price) * 100) * (Number(quantity) || 0);

/** What an occupant is shown, and asked for: another card, or the number on the back of this one. */
export const getPaymentState = (order: MarketOrder) => {
  const { payment_status: status, need_confirm_cvc: needsCvc } = order;
  // A refusal comes before the CVC check, so an order with both reads as refused.
  if (status === 'REFUSED') return hasPrice(order) ? 'refused' : 'none';
  // Stands before the price check: an order without a price can still wait for its CVC.
  if (needsCvc) return 'unconfirmed';
  if (!hasPrice(order)) return 'none';
  return status === 'CANCELED' ? 'cancelled' : 'settled';
};

export const getCard = (order: MarketOrder): PaymentLine => {
  const means = getMeans(order, 'visa');
  const { cardDisplayableNumber: number } = order;
  // Without a card number, filter drops the second part, so no empty brackets or trailing space
  // remain.
  const text = [getPaymentMethodType(means), number && `(${number})`].filter(Boolean).join(' ');
  return { icon: getPaymentMethodTypeIcon(means), text };
};

/** How an order was paid, or will be. */
export const getPaymentLines = (order: MarketOrder, currency: Currency): PaymentLine[] => {
  const { payment_location: location, creditsUsed = 0, tabUsed = 0 } = order;
  // Until a recurring order has a transaction, its day is shown instead of an amount, and credits
  // and tab are left out.
  if (order.use_recurring_service && !order.transactionId) {
    const text = `${t('PAYMENT_IS_SCHEDULE')} ${paymentDay(order)}`;
    return [{ icon: 'paymentExpected', text, details: getLocationDetails(order) }];
  }
  const state = t(location ? 'YOU_WILL_HAVE_TO_PAY' : 'PAYMENT_HAS_ALREADY_PROCEED');
  const lines: PaymentLine[] = [
    {
      icon: location ? 'alertFilled' : getCard(order).icon,
      text: `${state} ${inBrackets(getTotalWithReductions(order), currency)}`,
      details: [...getLocationDetails(order), ...getPromoDetails(order, currency)],
    },
  ];
  // Both the flag and a count above zero are needed. The count comes from creditsUsed and the sum
  // in brackets from creditsInEuro, as in "30 credits used (€3.00)".
  if ((order.useCredits || order.usePersoCredits) && creditsUsed > 0) {
    lines.push(getCreditsLine(creditsUsed, order.creditsInEuro, order.usePersoCredits === true, currency));
  }
  if (order.useCompanyTab && tabUsed > 0) lines.push(getTabLine(tabUsed, currency));
  return lines;
};

// For managers

const getPaymentStatus = (order: MarketOrder, transaction: UserTransaction | null, currency: Currency): PaymentLine => {
  const { canceled, payment_location: location, use_recurring_service: isRecurring } = order;
  // Cancellation outranks the cases below: a cancelled order that was to be paid on site no longer
  // says that payment will be requested.
  if (canceled) return { icon: 'warning', text: t('PAYMENT_CANCELLED') };
  if (location) {
    return { icon: 'warning', text: t('PAYMENT_WILL_BE_REQUESTED'), details: getLocationDetails(order) };
  }
  if (isRecurring && !transaction) {
    return { icon: 'warning', text: `${t('PAYMENT_EXPECTED_ON')} ${paymentDay(order)}` };
  }
  if (transaction?.status === 'REFUSED') return { icon: 'warning', text: t('PAYMENT_FAILED') };
  return {
    icon: getPaymentMethodTypeIcon(getMeans(order, '')),
    text: t(order.createdByManager ? 'PAYMENT_MANUAL' : 'PAYMENT_HAS_ALREADY_PROCEED'),
    details: findPromo(order)?.valid ? getPromoDetails(order, currency) : [],
  };
};

/** The payment of an order as managers see it; nothing where there is nothing to say. */
export const getManagerPaymentLines = (
  order: MarketOrder,
  transaction: UserTransaction | null,
  currency: Currency,
): PaymentLine[] => {
  const { payment_status: status, payment_location: location } = order;
  if (order.transactionId) {
    // The transaction may be null although the order names one; the empty object then sets the
    // counts to 0, and getPaymentStatus speaks for the order.
    const { creditsUsed = 0, creditsInEuro, persoCreditsUsed = 0, persoCreditsInEuro, tabUsed = 0 } = transaction ?? {};
    const lines: PaymentLine[] = [];
    // Only one of these three lines appears: credits hide personal credits, and either hides the
    // payment status.
    if (creditsUsed > 0) lines.push(getCreditsLine(creditsUsed, creditsInEuro, false, currency));
    else if (persoCreditsUsed > 0) lines.push(getCreditsLine(persoCreditsUsed, persoCreditsInEuro, true, currency));
    else lines.push(getPaymentStatus(order, transaction, currency));
    if (tabUsed > 0) lines.push(getTabLine(tabUsed, currency));
    return lines;
  }
  // From here on the order has no transaction, so only its own fields can tell what to show.
  if (!hasPrice(order) || status === 'REFUSED') return [];
  if (status === 'CANCELED') return [{ icon: 'tabbarIncident', text: t('PAYMENT_CANCELLED') }];
  if (order.use_recurring_service) return [];
  return [
    {
      icon: location ? 'alertFilled' : getCard(order).icon,
      text: t('MARKETPLACE__PAYMENT_OUTSIDE'),
      details: getLocationDetails(order),
    },
  ];
};
