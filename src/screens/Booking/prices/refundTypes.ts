// Money is in cents and credits in hundredths, but in texts that somebody typed.

interface RefundableCredits {
  maxCredits: number;
  creditEuroValue?: number;
}

/** What can be given back for a paid booking. */
export interface RefundOffer {
  canBeRefunded?: boolean;
  canBeRefundPerso?: boolean;
  canRefundTab?: boolean;
  priceToRefund?: number;
  maxTab?: number;
  persoCredits?: RefundableCredits;
  companyCredits?: RefundableCredits;
  /** Company credits, when the tab is refunded too. */
  companyCreditsWithTab?: RefundableCredits;
  /** What the credits can be limited to. */
  resources?: { value: { id: string }; displayValue: string; indentLvl?: number }[];
}

/** What is given back: credits, something on the company's tab, or both. */
export interface RefundData {
  isPerso?: boolean;
  credits?: {
    /** In credits. */
    amount: string;
    active: true;
    amountUnit: 'month';
    cumulateCredits: boolean;
    forResources: { id: string }[];
    startDate: null;
    endDate: Date;
  }[];
  /** In units of the currency. */
  tab?: { amount: string };
}
