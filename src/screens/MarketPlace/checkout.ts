import type { BasketLine, MarketBasket, UsedMeans } from './basket';
import type { BillingDetails, TransactionProduct } from './transaction';

/** What has become of a payment. A refusal may be followed by a success; by then the page has closed itself. */
export type TellPayment = (
  transactionId: string | null,
  status: 'AUTHORISED' | null,
  billingDetails: BillingDetails | null,
  error?: string,
) => void;

/** What the hosted payment page (`digitalWallet.payzenWrapper`) takes. */
export interface PaymentPageProps {
  basketId?: string | null;
  /** A booking's id; when a refused order is paid again, the order's. */
  reservationId?: string;
  /** Serves for this payment alone. */
  paymentToken: string;
  getTransactionId: TellPayment;
  /** The payment of a booking was left without a result. */
  onClose?: (paymentToken: string) => void;
  /** The modal in whose stack it lies. */
  forModal?: string;
}

/** A line of a receipt: those of baskets know their service too. */
export type ReceiptLine = Partial<Omit<BasketLine, 'quantity' | 'vat'>> & Pick<TransactionProduct, 'quantity' | 'vat'>;

/** What a receipt shows; baskets have this form. */
export interface ReceiptSummary extends UsedMeans, Pick<MarketBasket, 'allCodeReduc'> {
  services: ReceiptLine[];
}

/** What the receipt (`marketPlace.bookSummary`) takes: a basket, a booking, or bought credits. */
export interface ReceiptProps {
  basketId?: string | null;
  reservationId?: string;
  transactionId?: string;
  /** The text of the transaction's number, when it is known by that alone. */
  transactionNumber?: string;
  billingAddress?: BillingDetails | '' | null;
  /** Nothing was paid here: it shows what is paid elsewhere, and where. */
  isBook?: boolean;
  /** The lines of bought credits; of a booking they are read anew. */
  summaryCustom?: ReceiptSummary | object;
  /** It thanks for a purchase, and takes the modal beneath with it. */
  dismissAll?: boolean;
  /** The user had left the checkout by then: no other screen goes with it. */
  isLate?: boolean;
  /** Called when it closes. */
  goToUpcoming?: () => void;
  /** It is opened from the history, long after the purchase. */
  fromWallet?: boolean;
  products?: TransactionProduct[];
  bookingDate?: Date;
  address?: string;
}

/** What all lines of a basket have taken off by credits and tab. */
export interface BasketCreditsTotals {
  credits: number;
  creditsInEuro?: number;
  persoCredits: number;
  persoCreditsEuro?: number;
  tab: number;
}

interface CheckoutOf {
  /** It is paid elsewhere, and only booked here. */
  isBook: boolean;
  /** Called when the purchase is over, one way or another. */
  goToUpcoming?: (paymentToken?: string) => void;
  /** The modal in whose stack the payment page goes. */
  forModal?: string;
}

/** What the checkout (`marketPlace.termsAndConditions`) takes: an open basket, a booking, or credits to buy. */
export type CheckoutProps = CheckoutOf &
  (
    | {
        basketId: string;
        /** In units of the currency, with a point and two decimals; below 0 when more is taken off than it costs. */
        total: string;
        creditsAndTab?: BasketCreditsTotals;
        promoCode?: { allReduc?: number } | string | null;
      }
    | {
        basketId: null;
        reservationId: string;
        /** In cents. */
        summaryCustom: { total: number; summary?: { totalWOReduc: number } };
      }
    | {
        isCredit: true;
        /** In units of the currency. */
        total: number;
        summaryCustom: ReceiptSummary;
        occupantCreditsData: object;
      }
  );
