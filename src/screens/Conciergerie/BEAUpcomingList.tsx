import { PvEmptyData } from '~/components/PvEmptyData';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { pushScreen } from '~/navigation/operations';
import { t } from '~/translations';
import { ConciergeLoaded } from './components/ConciergeLoaded';
import { OrderLine } from './components/OrderLine';
import type { OrderRow } from './conciergeRules';
import { notAuth } from './notAuth';
import { useConciergeOrders } from './useConciergeOrders';

const UpcomingList = () => {
  const orders = useConciergeOrders(useCondo().id ?? '');
  const refresh = () => void orders.refresh();
  const open = ({ order, feedback }: OrderRow) =>
    void pushScreen({
      screen: 'conciergerie.upcomingDetails',
      title: t('ORDER_DETAILS'),
      passProps: { reservationId: order.Id, feedback, onRate: refresh },
    });
  return (
    <ConciergeLoaded from={orders}>
      {(rows) => (
        <RowList
          data={rows}
          keyExtractor={({ order }) => order.Id}
          renderItem={({ item }) => <OrderLine row={item} onPress={() => open(item)} />}
          refreshing={orders.isRefreshing}
          onRefresh={refresh}
          ListEmptyComponent={<PvEmptyData title={t('NO_SERVICES_HISTORY')} subtitle={t('NO_SERVICES_PENDING_SUB')} />}
        />
      )}
    </ConciergeLoaded>
  );
};
/** What the user has ordered. */
export const BEAUpcomingList = notAuth(UpcomingList);
