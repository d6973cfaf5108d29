import type { CollectionDocument } from '~/server/meteor/documents';

/** What the server has taken off a price. Credits are counts, values are in units of the currency. */
export interface UsedMeans {
  creditsUsed?: number;
  creditsInEuro?: number;
  persoCreditsUsed?: number;
  persoCreditsInEuro?: number;
  tabUsed?: number;
}

/** The means that the occupant has chosen. */
export interface ChosenMeans {
  useCredits?: boolean;
  usePersoCredits?: boolean;
  useCompanyTab?: boolean;
}

/** A code that was used; some records hold its text alone. */
export interface UsedPromoCode {
  code?: string;
  /** In units of the currency. */
  reduc?: number;
  valid?: boolean;
}

/** One order of a basket; its record in `marketReservations` has the id `marketReservationsId`. */
export interface BasketLine extends UsedMeans, ChosenMeans {
  marketReservationsId: string;
  serviceId: string;
  title: string;
  description?: string;
  /** A whole number. */
  quantity: string;
  /** Of one, with tax: "0" and "0.00" are free, none is no price. */
  price?: string | number | null;
  /** A percentage; an empty text counts as 0. */
  vat?: string | null;
  pay_outside_platform?: boolean;
  payment_location?: string;
  /** When it was booked out of the basket. */
  validatedAt?: Date | null;
  use_time_slot?: boolean;
  /** "DD/MM/YYYY" */
  day_selected?: string;
  time_slot?: string;
  promoCode?: UsedPromoCode | string | null;
}

/** An occupant has at most one open basket in a building. */
export interface MarketBasket extends CollectionDocument, UsedMeans {
  condoId: string;
  userId: string;
  /** "in_progress" while it is open. */
  status: string;
  services?: BasketLine[];
  /** The booking that was paid with it. */
  reservationId?: string;
  /** What codes have taken off, in units of the currency. */
  allCodeReduc?: number;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    marketBasket: MarketBasket;
  }
}

/** How many are left of the services of which there aren't enough, by service; false when there are. */
export type BasketStock = Record<string, number> | false | null;
/** The lines whose slot is gone, by `marketReservationsId`; false when there are none. */
export type LostSlots = string[] | false | null;

/** What is taken off one line. */
export interface BasketLineCredits {
  credits?: number;
  creditsInEuro?: number;
  /** In units of the currency. */
  tab?: number;
  /** The credits are the occupant's own. */
  isPerso?: boolean;
}

export interface BasketLinePromo extends UsedPromoCode {
  /** Else an amount. */
  isPercent?: boolean;
  promo?: number;
}

/** What credits, tab and codes take off an open basket; lines stand under their `marketReservationsId`. */
export interface BasketReductions {
  servicesCredits?: Partial<Record<string, BasketLineCredits>>;
  promoCodes?: { allReduc?: number; servicesPromoCodes?: Partial<Record<string, BasketLinePromo>> };
  leftToPay?: number;
}
