import { channel, collection, Meteor } from '~/server/meteor';
import { createSender, sendChange } from '~/server/sendOnce';
import type { MarketService } from '../service';
import { type MarketOrderRequest, saveItemToBasket } from './orderService';

/** The ids of the basket's lines with that service. */
const listLines = ({ _id, condoId }: MarketService) =>
  Meteor.collection(collection.marketBasket)
    .find({ condoId, userId: Meteor.userId, status: 'in_progress' })
    .fetch()
    .flatMap(({ services = [] }) => services)
    .flatMap(({ serviceId, marketReservationsId }) => (serviceId === _id ? marketReservationsId : []));

/** The ids of the user's orders of that service. */
const listOrders = ({ _id: serviceId, condoId }: MarketService) =>
  Meteor.collection(collection.marketReservations)
    .find({ condoId, serviceId, userId: Meteor.userId, validatedAt: { $ne: null } })
    .fetch()
    .map(({ _id }) => _id);

interface Saving {
  service: MarketService;
  request: MarketOrderRequest;
  /** With it, the same line is written again, however often. */
  lineId?: string;
  /** It costs nothing, and doesn't go through the basket. */
  isBooked: boolean;
}

/** Gives the function that puts an order into the basket, or books it, once. It gives the order's id. */
export const createOrderSaver = () => {
  const sendOnce = createSender<string | null>();
  return ({ service, request, lineId, isBooked }: Saving) => {
    const { condoId } = service;
    const send = () => saveItemToBasket(condoId, service._id, request, lineId ?? null, isBooked);
    if (lineId) return sendChange(send);
    return sendOnce({
      choice: request,
      send,
      look: () =>
        isBooked
          ? Meteor.readPublication(channel.marketPlaceReservationsDetails, [condoId, 'upcoming'], () =>
              listOrders(service),
            )
          : Meteor.readPublication(channel.marketPlaceBasket, [condoId], () => listLines(service)),
      known: isBooked ? undefined : () => listLines(service), // the form follows the basket
    });
  };
};
