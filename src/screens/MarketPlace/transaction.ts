import type { CollectionDocument } from '~/server/meteor/documents';
import type { UsedMeans, UsedPromoCode } from './basket';

/** Who is billed, as they have told the payment page. */
export type BillingDetails = Partial<
  Record<
    | 'address'
    | 'zipCode'
    | 'city'
    | 'state'
    | 'country'
    | 'companyName'
    | 'siren'
    | 'billedName'
    | 'identityCode'
    | 'vatNumber'
    | 'sdiCode'
    | 'pec',
    string | null
  >
>;

/** A line of a payment. */
export interface TransactionProduct extends UsedMeans {
  marketReservationsId?: string;
  /** "COMPANIES__INVOICE_CREDITS" when credits were bought. */
  name?: string;
  title?: string;
  description?: string;
  quantity?: number | string;
  /** Of one, with tax, in units of the currency. */
  price?: string | number | null;
  /** A percentage. */
  vat?: string | number | null;
  promoCode?: UsedPromoCode | string | null;
}

/** A payment, or an attempt at one. */
export interface UserTransaction extends CollectionDocument, UsedMeans {
  userId: string;
  condoId: string;
  date?: Date;
  /** In cents, never below 0. */
  amount?: number;
  /** Money that was received. */
  isCredit?: boolean;
  /** Its text is `TRANSAC_<STATUS>`. Without one it is a payment that was made. */
  status?: string;
  type?: string;
  isRecurring?: boolean;
  frequency?: string;
  /** The basket that was paid, or null. */
  basketId?: string | null;
  /** The booking that was paid. */
  reservationId?: string;
  /** How the payment service calls it. */
  payzenTransactionId?: string;
  billingDetails?: BillingDetails;
  products?: TransactionProduct[];
  /** What codes have taken off, in units of the currency. */
  allCodeReduc?: number;
  createPayment?: { orderId?: string }[];
}

declare module '~/server/meteor/documents' {
  interface Collections {
    userTransactions: UserTransaction;
  }
}
