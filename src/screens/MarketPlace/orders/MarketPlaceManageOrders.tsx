import { useMemo, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { useSubscribeToObservable } from '~/core/hooks';
import { toggleValue } from '~/core/values';
import { pushScreen } from '~/navigation/operations';
import { channel, useCollection, usePublication, useRawCollection } from '~/server/meteor';
import { t } from '~/translations';
import { mpMenuSub } from '../mpMenuSub';
import { DayHeader } from './components/DayHeader';
import { OrderFilterLine } from './components/OrderFilterLine';
import { PendingOrder } from './components/PendingOrder';
import { PvExpandableItem } from './components/PvExpandableItem';
import { getDayTime, isInFilter } from './orderFilter';
import { filterReservation, getPendingRows, type PendingRow } from './pendingOrders';

const open = (orderId: string) => pushScreen({ screen: 'marketPlace.managerOrderDetails', passProps: { orderId } });

/** The orders of a building that managers have still to serve. */
export const MarketPlaceManageOrders = ({ condoId }: { condoId: string }) => {
  const { currency } = useCondo(condoId);
  const [filter = ''] = useSubscribeToObservable(mpMenuSub.watch());
  const [text, setText] = useState('');
  const [closed, setClosed] = useState<string[]>([]);
  const [dayTime] = useState(() => getDayTime());
  const publication = usePublication(`${channel.marketPlaceReservationManager}_pending`, condoId, filter || 'today');
  const pending = useCollection('marketReservationPending', { condoId });
  const people = useRawCollection('users');
  const sorted = useMemo(() => {
    const listed = pending.filter(
      (order) => order.validatedAt && !order.archivedAt && isInFilter(order, filter, dayTime),
    );
    return filterReservation(listed, people, text, filter);
  }, [pending, people, text, filter, dayTime]);
  const rows = useMemo(() => getPendingRows(sorted, new Set(closed)), [sorted, closed]);

  const toggle = (group: string) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setClosed(toggleValue(closed, group));
  };
  const renderRow = ({ item: row }: { item: PendingRow }) => {
    if ('day' in row) return <DayHeader marksPast day={row.day} />;
    if ('order' in row) {
      const { order } = row;
      return (
        <PendingOrder order={order} user={people[order.userId]} currency={currency} onPress={() => open(order._id)} />
      );
    }
    const title = `${t(`MP_SERVICE_${row.type.toUpperCase()}`)} (${row.count})`;
    return <PvExpandableItem title={title} isExpanded={!row.isFolded} onPress={() => toggle(row.key)} />;
  };
  return (
    <>
      <OrderFilterLine filter={filter} onFilter={mpMenuSub.update} onSearch={setText} />
      <Loaded from={publication}>
        <RowList
          data={rows}
          keyExtractor={({ key }) => key}
          renderItem={renderRow}
          extraData={people}
          ListEmptyComponent={
            text ? (
              <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
            ) : (
              <PvEmptyData title={t('NO_SERVICES')} subtitle={t('NO_SERVICES_SUB')} />
            )
          }
        />
      </Loaded>
    </>
  );
};
