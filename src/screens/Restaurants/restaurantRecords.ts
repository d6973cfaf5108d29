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

/** A movement of the user's account. */
export interface BalanceHistoryEntry {
  id: string;
  statusLabel?: string;
  date: string | number | Date;
  amount: number;
  /** Where there are tickets. */
  ticketId?: string;
  siteLabel?: string;
}

export interface RestaurantTicketLine {
  label: string;
  qty: number;
  price: number;
  vat: number;
  priceIncVat: number;
}

export interface RestaurantTicketDetail {
  siteLabel: string;
  lines: RestaurantTicketLine[];
  admission: number;
  subTotal: number;
  subsidy: number;
  participation: number;
  totalIncVAT: number;
  date: string | number | Date;
  ticketId: string;
  clientAccountNumber: string;
  oldBalance: number;
  newBalance: number;
}
