import { channel, usePublication, useRawCollection } from '~/server/meteor';

/**
 * The service of an order, once it is there: it says how much notice a cancellation needs. A variant may leave that to
 * its parent.
 */
export const useOrderedService = (serviceId: string) => {
  usePublication(channel.marketPlaceServiceDetails, serviceId);
  const services = useRawCollection('marketServices');
  const ordered = services[serviceId];
  return ordered?.cancel_before_scale ? ordered : (services[ordered?.parentServiceId ?? ''] ?? ordered);
};
