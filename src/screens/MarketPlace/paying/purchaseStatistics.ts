import { StatsService, type StatsTags } from '~/core/reports';
import { type Booking, getBookingDuration } from '~/screens/Booking';
import type { BasketLine } from '../basket';
import type { MarketService } from '../service';

interface Purchase {
  kind: 'service' | 'resource';
  condoId: string;
  userId?: string | null;
  price: number;
  quantity: number;
  tags: StatsTags;
}

const record = ({ kind, condoId, userId, price, quantity, tags }: Purchase) => {
  const user = { userId: userId ?? undefined };
  void StatsService.addRecord(`${kind}.book`, { user, tags });
  void StatsService.addRecord(`${kind}.bookPrice`, { user, tags, value: price });
  void StatsService.addRecord(`${kind}.bookQty`, { user, tags, condoId, value: quantity });
};

const nameMeans = (credits: unknown, persoCredits: unknown, tab: unknown) => {
  if (credits) return 'credits';
  if (persoCredits) return 'persoCredits';
  return tab ? 'tabs' : 'cb';
};

interface Buyer {
  condoId: string;
  userId?: string;
}

/** Orders have been placed. */
export const recordOrders = (
  lines: readonly BasketLine[],
  services: readonly Pick<MarketService, '_id' | 'type'>[],
  buyer: Buyer,
) => {
  for (const { serviceId, title, price, quantity, useCredits, usePersoCredits, useCompanyTab } of lines) {
    const type = services.find(({ _id }) => _id === serviceId)?.type;
    const filters = { 1: type, 2: nameMeans(useCredits, usePersoCredits, useCompanyTab) };
    record({
      ...buyer,
      kind: 'service',
      price: Number(price ?? 0) * Number(quantity),
      quantity: Number(quantity),
      tags: { objectId: serviceId, objectLabel: title, filters },
    });
  }
};

/** A booking was paid, or is to be paid at its place. */
export const recordBooking = (booking: Booking, { condoId, userId }: Buyer) => {
  const { _id: targetId, __resource: resource, payWithPersoCredits, reductions, bookedBy } = booking;
  const quantity = booking.quantity || 1;
  const { credits, tab, leftToPay } = reductions ?? {};
  const means = nameMeans(credits && !payWithPersoCredits, credits, tab);
  const filters = { 1: resource?.type, 2: means };
  const tags = { objectId: resource?._id, objectLabel: resource?.name, filters, targetId };
  const user = { userId: userId ?? bookedBy ?? undefined };
  record({ kind: 'resource', condoId, ...user, price: leftToPay ?? 0, quantity, tags });
  const seconds = getBookingDuration(booking, resource ?? {}) / 1000;
  void StatsService.addRecord('resource.meanBookTime', { user, tags, condoId, value: seconds * quantity });
};
