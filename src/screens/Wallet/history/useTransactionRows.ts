import { useMemo } from 'react';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { channel, useCollection, usePublication, useRawCollection } from '~/server/meteor';
import { getBookingTitles } from '../walletService';
import { describeTransaction } from './transactionRows';

/** The user's payments in the building, the latest first, each with what it was for. */
export const useTransactionRows = () => {
  const { id, currency } = useCondo();
  const condoId = id ?? '';
  const transactions = usePublication(channel.getUserTransactions, condoId);
  const isNamed = [
    usePublication(channel.marketPlaceAllBasket, condoId),
    usePublication(channel.marketplaceservicesstats, condoId),
  ].every(({ isLoading }) => !isLoading);
  const records = useCollection('userTransactions', { condoId });
  const baskets = useRawCollection('marketBasket');
  const services = useCollection('marketServices', { condoId });

  const bookingIds = records.flatMap(({ reservationId }) => reservationId || []);
  const titles = useLoadable(
    async () => (transactions.isLoading ? undefined : getBookingTitles(bookingIds)),
    [transactions.isLoading, bookingIds.join()],
  );
  const bookings = titles.data;
  const rows = useMemo(
    () =>
      [...records]
        .sort((one, other) => Number(other.date ?? 0) - Number(one.date ?? 0))
        .map((record) => describeTransaction(record, { baskets, services, bookings: bookings ?? {} }, currency)),
    [records, baskets, services, bookings, currency],
  );
  const isLoading = transactions.isLoading || !isNamed || !bookings;
  return { load: { ...transactions, isLoading }, rows };
};
