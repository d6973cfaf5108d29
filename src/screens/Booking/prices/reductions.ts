import type { CreditSettings } from '~/server/occupantService';
import type { BookingReductions } from '../bookingTypes';
import type {
  AppliedPromoCode,
  CreditBalances,
  Payer,
  PaymentMethodChoice,
  PriceInCredit,
  ReductionsBreakdown,
} from './priceTypes';

/** What a booking is paid with, and what there is of it. */
export interface PaymentMeans {
  paymentMethod: PaymentMethodChoice;
  balances: CreditBalances;
  /** The user may spend company credits, or put something on the company's tab. */
  canUseCompanyMeans: boolean;
  companyCreditSettings?: CreditSettings | null;
  /** The user's own credits that the resource takes, in hundredths. */
  persoCreditsAvailable?: number;
  persoCreditSettings?: CreditSettings | null;
  /** A booking that is changed. */
  booking?: { reductions?: BookingReductions | null } | null;
}

/** Amounts come with decimals that binary numbers don't hold: 4.35 x 100 is less than 435. */
const toHundredths = (amount = 0) => Math.round(amount * 1e6) / 1e4;

/** What a hundredth of a credit pays for, in cents; nothing for credits that are worth nothing. */
const getWorth = (settings?: CreditSettings | null) => {
  const creditValue = Number.parseInt(String(settings?.creditValue), 10);
  const euroValue = Number.parseFloat(String(settings?.euroValue));
  return creditValue > 0 && euroValue > 0 ? { creditValue, euroValue } : undefined;
};
type Worth = NonNullable<ReturnType<typeof getWorth>>;

/** What one credit is worth, in units of the currency. */
export const getCreditWorth = (settings?: CreditSettings | null) => {
  const worth = getWorth(settings);
  return worth ? worth.euroValue / worth.creditValue : null;
};

const countNeeded = (amount: number, { creditValue, euroValue }: Worth) =>
  Math.ceil((amount * creditValue) / euroValue);
const getCovered = (credits: number, { creditValue, euroValue }: Worth) => (credits * euroValue) / creditValue;

const getCompanyCredits = ({ credits }: CreditBalances) => Math.floor(toHundredths(credits));

/** What a promo code takes off an amount. */
export const getPromoCodeReduc = (amount: number, promo?: AppliedPromoCode | null) => {
  if (!promo?.promo) return 0;
  const reduc = promo.isPercent ? (amount * promo.promo) / 100 : promo.promo * 100;
  return Math.round(Math.min(reduc, amount) * 100) / 100;
};

/** What was taken for a booking already isn't reckoned anew. */
const getConsumed = (booking: PaymentMeans['booking']) => {
  const reductions = booking?.reductions;
  if (!reductions?.hasBeenConsumed) return undefined;
  return {
    credits: toHundredths(reductions.credits ?? 0),
    euro: toHundredths(reductions.creditsInEuro ?? 0),
    tab: toHundredths(reductions.tab ?? 0),
  };
};

/** Takes off a price, in this order: the promo code, company credits, the company's tab, the user's own credits. */
export const getReservationReductions = (
  amount: number,
  promo: AppliedPromoCode | null | undefined,
  means: PaymentMeans,
): ReductionsBreakdown => {
  const { paymentMethod, balances, canUseCompanyMeans, persoCreditsAvailable = 0 } = means;
  let left = amount;
  /** Gives whole cents, which add up to the price although half ones are carried on. */
  const takeOff = (cents: number) => {
    const before = Math.round(left);
    left -= Math.min(left, cents);
    return before - Math.round(left);
  };
  const takeCredits = (available: number, settings?: CreditSettings | null) => {
    const worth = getWorth(settings);
    const used = worth ? Math.min(available, countNeeded(left, worth)) : 0;
    return { used, euro: worth ? takeOff(getCovered(used, worth)) : 0 };
  };

  const reduc = takeOff(getPromoCodeReduc(amount, promo));
  const consumed = getConsumed(means.booking);
  const hasCredits = !consumed && canUseCompanyMeans && paymentMethod.credit;
  const hasTab = !consumed && canUseCompanyMeans && paymentMethod.tab;
  const hasPersoCredits = !consumed && paymentMethod.persoCredits;

  const creditsReduc = consumed
    ? { used: consumed.credits, euro: consumed.euro }
    : takeCredits(hasCredits ? getCompanyCredits(balances) : 0, means.companyCreditSettings);
  const tabReduc = consumed ? consumed.tab : takeOff(hasTab ? Math.max(0, toHundredths(balances.tab)) : 0);
  const persoCreditsReduc = takeCredits(hasPersoCredits ? persoCreditsAvailable : 0, means.persoCreditSettings);

  return {
    promo: { code: '', isPercent: false, valid: false, promo: 0, ...promo, reduc },
    creditsReduc,
    tabReduc,
    persoCreditsReduc,
    totalReduc: reduc + Math.round(creditsReduc.euro + tabReduc) + persoCreditsReduc.euro,
  };
};

export interface CreditRights {
  canUseCompanyCredits: boolean;
  canUsePersoCredits: boolean;
}

/** What of an amount credits could pay, and what is left of it with the chosen means: as the choice of means shows it. */
export const getPriceInCredit = (
  amount: number,
  payer: Payer,
  { canUseCompanyCredits, canUsePersoCredits }: CreditRights,
  means: PaymentMeans,
): PriceInCredit => {
  const { paymentMethod, balances, persoCreditsAvailable = 0 } = means;
  if (payer.role === 'manager') return { credit: 0, euro: 0 };
  const consumed = getConsumed(means.booking);
  if (consumed) return { credit: consumed.credits, euro: consumed.euro };

  const spend = (available: number, worth: Worth, isChosen: boolean) => {
    const credit = Math.min(available, countNeeded(amount, worth));
    return { credit, euro: isChosen ? Math.max(0, amount - getCovered(credit, worth)) : amount };
  };
  const companyWorth = getWorth(means.companyCreditSettings);
  const persoWorth = getWorth(means.persoCreditSettings);
  if (companyWorth && means.canUseCompanyMeans && (balances.credits || !persoWorth)) {
    return spend(canUseCompanyCredits ? getCompanyCredits(balances) : 0, companyWorth, paymentMethod.credit);
  }
  if (persoWorth && canUsePersoCredits) return spend(persoCreditsAvailable, persoWorth, paymentMethod.persoCredits);
  return { credit: 0, euro: amount };
};
