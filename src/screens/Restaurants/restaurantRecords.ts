import type { CollectionDocument } from '~/server/meteor/documents';
import type { Operator } from './operators';

export interface DishRecord {
  id: string;
  libelle: string;
  imageUrl?: string | null;
  /** In euros; none where it is missing or 0. */
  prix?: number | null;
  /** Ids of the operator's allergens: names or letters. */
  allergenes?: string[];
  valeursNutri?: { libelle: string; value: string }[];
  /** Certificates, each with its picture. */
  labels?: { imageUrl?: string; sigle?: string; libelle: string }[];
}

export interface MenuCategory {
  libelle: string;
  /** A translation key that names it, at one of the operators. */
  code?: string;
  plats: DishRecord[];
}

export interface DayMenu {
  date: string;
  menu: MenuCategory[];
}

interface OpenPeriod {
  /** "HH:mm:ss" */
  openHour: string;
  closeHour: string;
}

export interface RestaurantRecord extends CollectionDocument {
  condoId: string;
  typeRIE: Operator;
  restaurantId: string | number;
  name: string;
  /** An address, or a name on the operator's own host. */
  image?: string | null;
  queue?: { value: 'UNKNOWN' | 'SLOW' | 'FLUID' | 'SATURATED' };
  /** When it opens and closes today. */
  openHour?: string | Date | null;
  closeHour?: string | Date | null;
  /** By weekday, from Sunday on. */
  hoursList?: OpenPeriod[][];
  /** "RR" takes orders for click and collect. */
  type?: string;
  /** From today on; only once the restaurant itself was asked for. */
  menus?: DayMenu[];
}

declare module '~/server/meteor/documents' {
  interface Collections {
    rie: RestaurantRecord;
  }
}

/** Some operators write numbers as texts. */
type Numeric = number | string;

/** A movement of the user's account. */
export interface BalanceHistoryEntry {
  id: string;
  statusLabel?: string;
  date: string | number | Date;
  /** In euros; above 0 it was paid in. */
  amount: Numeric;
  /** Where there are tickets. */
  ticketId?: Numeric;
  siteLabel?: string;
}

export interface RestaurantTicketLine {
  label: string;
  qty: Numeric;
  price: Numeric;
  /** In percent. */
  vat: Numeric;
  priceIncVat: Numeric;
}

/** All amounts are in euros. */
export interface RestaurantTicketDetail {
  siteLabel?: string;
  lines?: RestaurantTicketLine[];
  admission?: Numeric;
  subTotal?: Numeric;
  subsidy?: Numeric;
  participation?: Numeric;
  totalIncVAT?: Numeric;
  date: string | number | Date;
  ticketId: Numeric;
  clientAccountNumber: string;
  oldBalance?: Numeric;
  newBalance?: Numeric;
}
