import { useEffect, useRef } from 'react';
import { isMeteorError } from '~/server/meteor';
import { type BEAOrder, type BEAOrderRequest, conciergeService } from './conciergeService';

/**
 * Places an order for the form that uses it. When the connection was lost, it may have been placed all the same: so the
 * next attempt first looks for it among the user's orders.
 */
export const useOrdering = (condoId: string) => {
  const ordersBefore = useRef<Promise<BEAOrder[] | undefined>>(undefined);
  const isUnanswered = useRef(false);
  useEffect(() => {
    ordersBefore.current = conciergeService.getOrders(condoId).catch(() => undefined);
  }, [condoId]);

  const isPlaced = async (name: string) => {
    const [before, now] = await Promise.all([ordersBefore.current, conciergeService.getOrders(condoId)]);
    const known = before?.map(({ Id }) => Id);
    return known && now?.some(({ Id, ServiceName }) => ServiceName === name && !known.includes(Id));
  };
  return async (request: BEAOrderRequest) => {
    if (isUnanswered.current && (await isPlaced(request.serviceName))) return;
    try {
      await conciergeService.createOrder(request, condoId);
    } catch (error) {
      isUnanswered.current = !isMeteorError(error);
      throw error;
    }
  };
};
