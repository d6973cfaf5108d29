import { Meteor } from './meteor';
import type { ServerError } from './meteor/types';

interface ConciergeOrder {
  Result?: { Success?: boolean };
  Order?: unknown;
  OrderLines?: { ProductName?: string }[];
}

/** An order at the concierge, or why it can't be read. */
export const getOrderDetails = (condoId: string, orderId: string) =>
  Meteor.call<ConciergeOrder>('concierge.getOrderDetails', 'beaIntegration', condoId, orderId).catch(
    (error: ServerError): string => error.message,
  );
