import { useState } from 'react';
import { View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { RowList } from '~/components/RowList';
import type { useLoadable } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { filterOrders } from '../circlesRules';
import type { OrderStatus, OrderSummary } from '../circlesService';
import { useCurrency } from '../useCurrency';
import { FilterLine } from './FilterLine';
import { OrderCard } from './OrderCard';

interface OrdersTabProps {
  tabLabel: string;
  orders: ReturnType<typeof useLoadable<OrderSummary[]>>;
}

/** What the user has ordered, the way the provider lists it. */
export const OrdersTab = ({ orders }: OrdersTabProps) => {
  const currency = useCurrency();
  const [search, setSearch] = useState('');
  const [status, setStatus] = useState<OrderStatus>('');
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <FilterLine
        search={search}
        onSearch={setSearch}
        options={[
          { _id: 'pendingPayment', label: t('CIRCLES__STATUS_PENDINGPAYMENT') },
          { _id: 'processing', label: t('CIRCLES__STATUS_PROCESSING') },
          { _id: 'cancel', label: t('CIRCLES__STATUS_CANCEL') },
          { _id: 'closed', label: t('CIRCLES__STATUS_CLOSED') },
        ]}
        selected={status}
        onSelect={setStatus}
        disabled={orders.isLoading || orders.isRefreshing}
      />
      <Loaded from={orders}>
        {(list) => (
          <RowList
            data={filterOrders(list, search, status)}
            keyExtractor={({ _id }) => _id}
            ListEmptyComponent={<PvEmptyData title={t('NO_SERVICES_PENDING')} />}
            refreshing={orders.isRefreshing}
            onRefresh={() => void orders.refresh()}
            renderItem={({ item: order }) => (
              <OrderCard
                order={order}
                currency={currency}
                onPress={() => void pushScreen({ screen: 'circles.orders.details', passProps: { cartId: order._id } })}
              />
            )}
          />
        )}
      </Loaded>
    </View>
  );
};
