import { useEffect, useState } from 'react';
import { getOrderDetails } from '~/server/conciergeOrderService';
import type { RatingData } from './ratingData';

const getProductName = async (condoId: string, orderId: string) => {
  const order = await getOrderDetails(condoId, orderId);
  return typeof order === 'object' && order.Result?.Success ? (order.OrderLines?.[0]?.ProductName ?? '') : '';
};

/** What is rated; undefined until it is known. The concierge's orders are called by their first product. */
export const useRatingTitle = ({ name = '', moduleName, containerId = '' }: RatingData, condoId: string) => {
  const isOrder = name === 'BEA' && moduleName === 'BEA';
  const [product, setProduct] = useState<string>();
  useEffect(() => {
    if (isOrder) void getProductName(condoId, containerId).then(setProduct);
  }, [isOrder, condoId, containerId]);
  return isOrder ? product : name;
};
