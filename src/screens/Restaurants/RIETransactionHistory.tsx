import { useState } from 'react';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { RowList } from '~/components/RowList';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { filterTransactions } from './accountRules';
import { TransactionRow } from './components/TransactionRow';
import type { BalanceHistoryEntry } from './restaurantRecords';

interface RIETransactionHistoryProps {
  /** As the settings have read them. */
  transactionInfos: BalanceHistoryEntry[];
}

/** All that the user has paid in and spent. */
const RIETransactionHistory = ({ transactionInfos }: RIETransactionHistoryProps) => {
  const [search, setSearch] = useState('');
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setSearch} />
      <RowList
        data={filterTransactions(transactionInfos, search)}
        keyExtractor={({ id }) => id}
        ListEmptyComponent={<PvEmptyData title={t('NO_BREAK_RESULT')} />}
        renderItem={({ item }) => <TransactionRow restaurant={item} />}
      />
    </PvPageContent>
  );
};
export default RIETransactionHistory;
