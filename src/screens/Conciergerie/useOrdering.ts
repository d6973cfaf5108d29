import { useState } from 'react';
import { createSender } from '~/server/sendOnce';
import { isOrderOf } from './conciergeRules';
import { type BEAOrderRequest, conciergeService } from './conciergeService';

/** Places what a form asks for, once. */
export const useOrdering = (condoId: string) => {
  const [sendOnce] = useState(createSender);
  return (request: BEAOrderRequest) =>
    sendOnce({
      choice: request,
      send: () => conciergeService.createOrder(request, condoId),
      look: async () => {
        const orders = await conciergeService.getOrders(condoId);
        if (!orders) throw new Error('The concierge tells no orders');
        return orders.filter((order) => isOrderOf(request, order)).map(({ Id }) => Id);
      },
    });
};
