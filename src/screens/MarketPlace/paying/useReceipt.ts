import { useEffect, useRef } from 'react';
import { useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { readReservationDetails } from '~/screens/Booking';
import { useCollection, useOneFromCollection, usePublication } from '~/server/meteor';
import type { ReceiptProps, ReceiptSummary } from '../checkout';
import { recordBooking, recordOrders } from './purchaseStatistics';
import { summarizeBooking } from './receiptRules';

/** What was bought, read anew where the server knows it, with the record of its payment. */
export const useReceipt = ({ transactionId, summaryCustom, products, isBook, fromWallet, ...bought }: ReceiptProps) => {
  // A payment's own products tell everything.
  const { basketId, reservationId }: Pick<ReceiptProps, 'basketId' | 'reservationId'> = products ? {} : bought;
  const { id } = useCondo();
  const condoId = id ?? '';
  const { _id: ownId } = useUser();
  const baskets = usePublication(basketId && 'market_place_basket', condoId);
  usePublication('getUserTransactions', condoId);
  const basket = useOneFromCollection('marketBasket', basketId ?? '');
  const transaction = useOneFromCollection('userTransactions', transactionId ?? '');
  const services = useCollection('marketServices', { condoId });
  const booking = useLoadable(
    async () => (reservationId ? ((await readReservationDetails(condoId, reservationId))?.reservation ?? null) : null),
    [reservationId],
  );

  const isRecorded = useRef(Boolean(fromWallet || products));
  const userId = transaction?.userId;
  useEffect(() => {
    if (isRecorded.current || !(basket || booking.data)) return;
    isRecorded.current = true;
    if (booking.data) return recordBooking(booking.data, { condoId, userId });
    const lines = basket?.services?.filter((line) => Boolean(line.pay_outside_platform) === Boolean(isBook));
    recordOrders(lines ?? [], services, { condoId, userId: userId ?? ownId });
  }, [basket, booking.data]);

  const given = summaryCustom && 'services' in summaryCustom ? (summaryCustom as ReceiptSummary) : undefined;
  const booked = booking.data ? summarizeBooking(booking.data) : undefined;
  return {
    loads: reservationId ? [booking] : [baskets],
    summary: basket ? { ...basket, services: basket.services ?? [] } : reservationId ? booked : given,
    transaction,
    services,
  };
};
