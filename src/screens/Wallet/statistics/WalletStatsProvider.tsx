/*
 * Subscribes to the three publications behind the statistics, reads the matching records from the
 * local collections, and hands them to the figures and to the pie. `Loaded` stands between, so
 * both wait for the same subscriptions. New dates change only the queries on orders and payments.
 */
import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { useCondo, useUser } from '~/core/buildings';
import { channel, useCollection, usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import type { Period } from './usePeriod';
import { WalletStatsNumber } from './WalletStatsNumber';
import { WalletStatsPie } from './WalletStatsPie';

/** Follows what was ordered and paid in the period. */
export const WalletStatsProvider = ({ startDate, endDate }: Period) => {
  const condoId = useCondo().id ?? '';
  const { _id: userId } = useUser();
  const loads = [
    usePublication(channel.getUserTransactions, condoId),
    usePublication(channel.marketPlaceReservationsDetails, condoId),
    usePublication(channel.marketplaceservicesstats, condoId),
  ];
  // Both ends are included and are compared as milliseconds, so the records have to hold numbers
  // here and not `Date` objects.
  const within = { $gte: startDate.getTime(), $lte: endDate.getTime() };
  const orders = useCollection('marketReservations', { condoId, userId, validatedAt: within });
  // Baskets count through their orders.
  const payments = useCollection('userTransactions', { condoId, date: within, basketId: null });
  // Services and their types are not bound to the period: the pie gives each kind on offer a
  // slice, even if nothing was spent on it.
  const services = useCollection('marketServices', { condoId });
  const servicesType = useCollection('marketServiceTypes', { condoId });
  return (
    <Loaded from={loads}>
      <ScrollView contentContainerStyle={gStyles.pb24}>
        <WalletStatsNumber orders={orders} payments={payments} />
        <WalletStatsPie {...{ orders, payments, services, servicesType }} />
      </ScrollView>
    </Loaded>
  );
};
