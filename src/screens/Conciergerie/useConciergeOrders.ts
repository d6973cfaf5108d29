import { useRef } from 'react';
import { getFeedback } from '~/server/feedbackService';
import { listOrders, type OrderRow } from './conciergeRules';
import { conciergeService } from './conciergeService';
import { useConciergeLoad } from './useConciergeLoad';

/** What the user has ordered in a building, with how they rated it. */
export const useConciergeOrders = (condoId: string) => {
  const known = useRef<OrderRow[]>([]);
  return useConciergeLoad(async () => {
    const [orders, ratings] = await Promise.all([conciergeService.getOrders(condoId), getFeedback(condoId, 'BEA')]);
    // Orders that aren't told stay as they were; without the ratings they are shown as not rated.
    if (orders) known.current = listOrders(orders, typeof ratings === 'string' ? [] : ratings);
    return known.current;
  }, [condoId]);
};
