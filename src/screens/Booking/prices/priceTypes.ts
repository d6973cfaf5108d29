import type { PromoCodeCheck } from '~/server/companyService';
import type { PeriodName } from '../resourceTypes';

// Money is in cents and credits in hundredths, unless it is said otherwise.

/** Whose price it is: managers pay nothing. */
export interface Payer {
  role?: string | null;
}

/** When a booking starts and ends, on dates that read the building's clock. */
export interface DateRange {
  start: Date;
  end: Date;
}

/** What is paid with; the rest is paid by card, or outside the application. */
export interface PaymentMethodChoice {
  /** Company credits. */
  credit: boolean;
  /** The company's tab. */
  tab: boolean;
  /** The user's own credits, which exclude the company's means. */
  persoCredits: boolean;
}

/** What the booker can spend. */
export interface CreditBalances {
  /** Company credits, as whole ones with decimals. */
  credits: number;
  /** The user's own, in hundredths. */
  persoCredits: number;
  /** In units of the currency; less than 0 counts as nothing. */
  tab: number;
}

/** A promo code with the user's text, once it has been checked. */
export interface AppliedPromoCode extends PromoCodeCheck {
  code?: string;
}

/** As a booking records it: `reduc` is in units of the currency. */
export interface RecordedPromoCode extends AppliedPromoCode {
  reduc: number;
}

export interface PriceInCredit {
  /** Credits to spend. */
  credit: number;
  /** What is left to pay. */
  euro: number;
}

interface PeriodPrice {
  /** How many hours, days, ...: with two decimals at most. */
  quantity: number;
  unitPriceInclVat: number;
  unitPriceExclVat: number;
}

/** A stretch of a booking, with the unit that it is priced by. */
export interface PeriodAmount extends PeriodPrice {
  unit: PeriodName;
}

export interface DurationPrice {
  totalPrice: number;
  totalPriceExclVat: number;
  /** In the order in which summaries list them. */
  pricesDetails: Record<PeriodName, PeriodPrice & { priceInclVat: number; priceExclVat: number }>;
}

/** A line of a price summary. */
export interface SummaryItem {
  name: string;
  /** Absent for a single hour, day, ... */
  quantity?: number;
  price: {
    total: number;
    /** In percent. */
    vat?: number | null;
    priceExclVat: number;
    unitPriceInclVat: number;
    unitPriceExclVat: number;
    period: PeriodName | 'unit';
  };
  free: boolean;
  description?: string;
}

export interface ServiceCategorySummary {
  /** In the user's language. */
  name: string;
  services: { name: string; quantity: number }[];
  total: number;
  totalNoVat: number;
}

/** The tax by its rate in percent, the lowest first. */
export type VatLines = [rate: string, amount: number][];

/** What is taken off a price. */
export interface ReductionsBreakdown {
  /** With what the code takes off. */
  promo: AppliedPromoCode & { code: string; reduc: number };
  /** `used` credits cover `euro` cents. */
  creditsReduc: { used: number; euro: number };
  tabReduc: number;
  persoCreditsReduc: { used: number; euro: number };
  totalReduc: number;
}

export interface ReservationPriceSummary {
  items: SummaryItem[];
  creditsUsed: number;
  creditsInEuro: number;
  persoCreditUsed: number;
  persoCreditEuro: number;
  tabUsed: number;
  promoCode: ReductionsBreakdown['promo'];
  /** What is left to pay. */
  total: number;
  /** The whole price. */
  totalWOReduc: number;
  extraServices?: ServiceCategorySummary[];
  allVat: VatLines;
}

/** The price of a booking, as the form shows it and hands it to the checkout. */
export interface ReservationPriceData {
  totalNoVat: 0;
  total: number;
  credits: PriceInCredit;
  /** Absent when there is no price for the chosen time. */
  summary?: ReservationPriceSummary;
  isFree: boolean;
}

/** The price of services without a resource. */
export interface ServicesPriceSummary {
  summary: SummaryItem[];
  total: number;
  allVat: VatLines;
}
