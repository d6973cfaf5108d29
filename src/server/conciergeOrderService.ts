import { Meteor } from './meteor';
import type { ServerError } from './meteor/types';

export interface BEAOrderLine {
  OrderId: string;
  ProductName: string;
  TotalAmount: number;
  Quantity: number | string;
  /** Nothing, or 0, when there is nothing to pay. */
  Price?: number | string | null;
  /** Where it is still to be paid. */
  payment_location?: string;
  cardType?: string;
  paymentType?: string;
}

/** When an order was made, when something last happened to it, and when the user is expected, if at all. */
export interface BEAOrderTimes {
  DateCreated: string;
  DateLastEvent: string;
  IsAppointment?: boolean;
  DateAppointment?: string | null;
}

export interface BEAOrderDetails {
  Result?: { Success?: boolean };
  Order?: BEAOrderTimes;
  OrderLines?: BEAOrderLine[];
}

/** An order at the concierge; fails when it can't be read. */
export const loadOrderDetails = (condoId: string, orderId: string) =>
  Meteor.call<BEAOrderDetails>('concierge.getOrderDetails', 'beaIntegration', condoId, orderId);

/** An order at the concierge, or why it can't be read. */
export const getOrderDetails = (condoId: string, orderId: string) =>
  loadOrderDetails(condoId, orderId).catch((error: ServerError): string => error.message);
