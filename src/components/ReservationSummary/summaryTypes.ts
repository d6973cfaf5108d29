// Money is in cents, credits in hundredths of one.

/** A line of a priced list. */
export interface SummaryLine {
  name: string;
  /** How many periods, units or credits; absent where it goes without saying. */
  quantity?: number;
  description?: string;
  price: {
    /** "hour", "halfday", "day", "week", "month", or "unit". */
    period: string;
    unitPriceInclVat: number;
    unitPriceExclVat: number;
    /** Of the whole line. */
    priceExclVat: number;
  };
}

/** The services of a category, priced together. */
export interface SummaryGroup {
  name: string;
  services: readonly { name: string; quantity: number }[];
  totalNoVat: number;
}

/** Tax by its rate in percent, the lowest first. */
export type SummaryVat = readonly (readonly [rate: string | number, amount: number])[];

/** Credits that are spent, and the money that they stand for. */
export interface SpentCredits {
  credits: number;
  euro: number;
}

export interface SummaryPromoCode {
  code?: string;
  valid?: boolean;
  /** What it takes off. */
  reduc?: number;
}
