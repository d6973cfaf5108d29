import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';
import { color } from '~/theme';
import type { ChosenMeans, UsedMeans, UsedPromoCode } from './basket';

/** Somebody's order of a service, from its line in the basket on. */
export interface MarketOrder extends CollectionDocument, ChosenMeans, UsedMeans {
  condoId: string;
  userId: string;
  serviceId: string;
  marketBaskedId?: string;
  title: string;
  /** By the value of `LANG`. */
  translatedTitle?: Partial<Record<string, string>>;
  serviceTypeKey?: string;
  quantity?: number | string;
  /** Of one, with tax; null, "" and "0" are no price. */
  price?: string | number | null;
  createdAt: Date;
  date?: Date;
  updatedAt?: Date;
  /** When it was booked out of the basket. */
  validatedAt?: Date | null;
  use_time_slot?: boolean;
  /** "DD/MM/YYYY": of a series, the first day. */
  day_selected?: string;
  /** "HH:mm" */
  time_slot?: string;
  time_slot_duration?: number | string;
  /** "minutes", "hours" or "days"; anything else is minutes. */
  time_slot_scale?: string;
  /** The building's wall clock read as UTC, in milliseconds. */
  expectedDate?: number;
  endDurationAt?: number;
  pick_up?: boolean;
  pick_up_location?: string;
  drop_off?: boolean;
  drop_off_location?: string;
  delivered_by_staff?: boolean;
  picked_up_by_staff?: boolean;
  special_request?: string;
  attachments?: Attachment[];
  preference?: unknown;
  extras?: unknown;
  use_recurring_service?: boolean;
  /** "daily", "weekly" or "monthly" */
  recurring_frequency?: string;
  /** Every so many months; -1 is 1. */
  recurring_frequency_nb?: number;
  /** "exact": on the same day of the month; "aproximative": on the same weekday of the same week. */
  recurring_month?: string;
  /** "monday" to "sunday"; empty texts don't count. */
  recurring_days?: string[];
  /** "DD/MM/YYYY" */
  recurring_end_date?: string;
  recurring_occurence?: number;
  /** "REFUSED" by the bank, or "CANCELED". */
  payment_status?: string;
  transactionId?: string;
  /** Its payment waits for the card's check number. */
  need_confirm_cvc?: boolean;
  cardType?: string;
  /** Counts when there is no `cardType`. */
  paymentType?: string;
  cardDisplayableNumber?: string;
  /** Where it is paid, if that isn't done here. */
  payment_location?: string;
  createdByManager?: boolean;
  promoCode?: UsedPromoCode | string | null;
  /** When a manager has completed it, and who. */
  archivedAt?: Date;
  archivedBy?: string;
  /** Its occupant has seen that it was completed. */
  archivedSeen?: boolean;
  canceled?: boolean;
  cancelation_reason?: string;
}

/** An order with each of its days. */
export interface MarketOrderSeries extends MarketOrder {
  recurringReservations?: MarketOrder[];
}

declare module '~/server/meteor/documents' {
  interface Collections {
    marketReservations: MarketOrder;
    /** What managers have still to serve. */
    marketReservationPending: MarketOrder;
    /** What they have served. */
    'market-history': MarketOrder;
  }
}

/** Named as the text keys are. */
export type MarketOrderStatus = 'CANCELLED' | 'UPCOMING' | 'COMPLETE';

/** How an order stands for its occupant. Managers count it as cancelled by `canceled` alone. */
export const getStatus = ({
  canceled,
  payment_status,
  archivedAt,
}: Pick<MarketOrder, 'canceled' | 'payment_status' | 'archivedAt'>): MarketOrderStatus => {
  if (canceled || payment_status === 'CANCELED') return 'CANCELLED';
  return archivedAt ? 'COMPLETE' : 'UPCOMING';
};

export const tagColor: Readonly<Record<MarketOrderStatus, string>> = {
  CANCELLED: color.status.red,
  UPCOMING: color.status.yellow,
  COMPLETE: color.status.green,
};
