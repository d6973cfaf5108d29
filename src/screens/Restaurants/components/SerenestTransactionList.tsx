import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { useLoadable } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isCredit } from '../accountRules';
import type { BalanceHistoryEntry } from '../restaurantRecords';
import { type Account, getUserBalanceHistory } from '../restaurantService';
import { SerenestTransactionItem } from './SerenestTransactionItem';

const openTicket = (ticket: BalanceHistoryEntry) =>
  pushScreen({
    screen: 'serenest.transactionDetail',
    title: t('ORDER_NUMBER', { orderNumber: ticket.ticketId }),
    passProps: { tickedInfo: ticket },
  });

const NoOrders = () => (
  <View style={styles.empty}>
    <PvImage name="noResult" size={wx(160)} />
    <PvText title={t('NO_ORDERS')} style={[gStyles.text.regular14, gStyles.text.center]} />
  </View>
);

interface SerenestTransactionListProps {
  account: Account;
  /** Of the screen that the list is in. */
  componentId: string;
}

/** What the user has paid in and bought, the way the operator lists it. */
export const SerenestTransactionList = ({ account, componentId }: SerenestTransactionListProps) => {
  const history = useLoadable(async () => (await getUserBalanceHistory(account)) ?? [], [account.condoId], {
    componentId,
    refreshOnFocus: true,
  });
  return (
    <Loaded from={history}>
      {(entries) => (
        <RowList
          data={entries}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={<NoOrders />}
          refreshing={history.isRefreshing}
          onRefresh={() => void history.refresh()}
          renderItem={({ item }) => (
            <SerenestTransactionItem entry={item} onPress={isCredit(item) ? undefined : () => void openTicket(item)} />
          )}
          style={gStyles.utils.grayBackgroundFlex}
        />
      )}
    </Loaded>
  );
};

const styles = StyleSheet.create({ empty: { alignItems: 'center', gap: wx(16), padding: wx(24) } });
