import type { CollectionDocument } from '~/server/meteor/documents';

/** A card or a bank account that can be used again in a building. */
export interface PaymentMethod extends CollectionDocument {
  condoId: string;
  /** Means or brand, in any case. */
  cardType?: string;
  cardName: string;
  /** Without most of its digits. */
  displayableNumber: string;
  /** By which its keeper knows it. */
  paymentToken: string;
  /** Stripe keeps it, not PayZen. */
  isStripe?: boolean;
}

/** A card of the older store. */
export interface CreditCard extends CollectionDocument {
  name: string;
  /** The last digits. */
  displayableNumber: string;
  type?: string;
  /** It is billed to the building; else to the address here. */
  sameBillingAddress: boolean;
  street?: string;
  code_city?: string;
  country?: string;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    usersPayzen: PaymentMethod;
    usersCreditCard: CreditCard;
  }
}
