import { useMemo, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { useCondo } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import { channel, useCollection, usePublication } from '~/server/meteor';
import { t } from '~/translations';
import type { OrderDateFilter } from '../mpMenuSub';
import { getVariantTitle } from '../service';
import { OrderFilterLine } from './components/OrderFilterLine';
import { OwnOrderList } from './components/OwnOrderList';
import { UpcomingOrder } from './components/UpcomingOrder';
import { getDayTime, isInFilter } from './orderFilter';
import { getUpcomingRows } from './ownOrders';

export interface OwnOrdersProps {
  condoId: string;
  /** Nothing is read before. */
  shouldLoadData: boolean;
}

const UpcomingOrders = ({ condoId }: { condoId: string }) => {
  const { currency } = useCondo(condoId);
  // All that hasn't been served: among the "upcoming" ones, whoever has just paid for a thing without a slot misses it.
  const [filter, setFilter] = useState<OrderDateFilter>('');
  const [text, setText] = useState('');
  const [now] = useState(() => readDate());
  const publication = usePublication(channel.marketPlaceReservationsDetails, condoId, filter || 'upcoming');
  const orders = useCollection('marketReservations', { condoId });
  const services = useCollection('marketServices', { condoId });
  const rows = useMemo(() => {
    const dayTime = getDayTime(now);
    const open = orders.filter((order) => order.validatedAt && !order.archivedAt && isInFilter(order, filter, dayTime));
    return getUpcomingRows(open, { text, filter, currency, now });
  }, [orders, text, filter, currency, now]);
  return (
    <>
      <OrderFilterLine filter={filter} onFilter={setFilter} onSearch={setText} />
      <Loaded from={publication}>
        <OwnOrderList
          rows={rows}
          extraData={services}
          renderOrder={(order) => (
            <UpcomingOrder
              order={order}
              title={getVariantTitle(services, order.serviceId) || order.title}
              currency={currency}
              onPress={() => pushScreen({ screen: 'marketPlace.orderDetails', passProps: { orderId: order._id } })}
            />
          )}
          isSearching={Boolean(text)}
          emptyText={{ title: t('NO_SERVICES_PENDING'), subtitle: t('NO_SERVICES_PENDING_SUB') }}
        />
      </Loaded>
    </>
  );
};

/** What somebody has ordered, and not got yet. */
export const MarketUpcoming = ({ condoId, shouldLoadData }: OwnOrdersProps) =>
  shouldLoadData && <UpcomingOrders condoId={condoId} />;
