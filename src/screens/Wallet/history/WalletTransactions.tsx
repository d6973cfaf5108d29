/*
 * Shows the user's payments for a chosen period, narrowed by a search, and opens the receipt of
 * the one that is pressed. `useTransactionRows` supplies the rows and their loading state, and
 * `isShown` filters them on each render by period and search text. Both filters work on rows
 * already at hand, so changing them here asks nothing of the server directly.
 */
import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { RowList } from '~/components/RowList';
import { showModal } from '~/navigation/operations';
import type { UserTransaction } from '~/screens/MarketPlace';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { isPaid } from '../payment/paymentResult';
import { usePeriod } from '../statistics/usePeriod';
import { WalletStatsPeriod } from '../statistics/WalletStatsPeriod';
import { TransactionItem } from './TransactionItem';
import { getReceiptTexts, isShown } from './transactionRows';
import { useTransactionRows } from './useTransactionRows';

/**
 * `getReceiptTexts` fills in `transactionNumber` and `address`. The record's other fields are
 * passed on unchanged and may be undefined.
 */
const openReceipt = (record: UserTransaction) =>
  showModal({
    screen: 'marketPlace.bookSummary',
    passProps: {
      dismissAll: isPaid(record) && !record.isCredit, // it thanks for the purchase
      fromWallet: true,
      isBook: false,
      transactionId: record._id,
      ...getReceiptTexts(record),
      bookingDate: record.date,
      basketId: record.basketId,
      reservationId: record.reservationId,
      products: record.products,
    },
  });

/** The user's payments in a building. */
const WalletTransactions = () => {
  const { load, rows } = useTransactionRows();
  // The same object drives the period picker and the filter, so the list follows the picker
  // without further wiring.
  const period = usePeriod();
  // Kept as typed. It also chooses the text of an empty list: with a search it says that nothing
  // was found, otherwise that there are no transactions, even if the period is what hides them.
  const [search, setSearch] = useState('');
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <WalletStatsPeriod {...period} hideBorder />
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setSearch} style={gStyles.border.vertical} />
      <Loaded from={load}>
        <RowList
          data={rows.filter((row) => isShown(row, period, search))}
          keyExtractor={({ record }) => record._id}
          renderItem={({ item }) => <TransactionItem row={item} onPress={() => openReceipt(item.record)} />}
          ListEmptyComponent={<PvEmptyData title={t(search ? 'NO_BREAK_RESULT' : 'WALLET_TRANSACTIONS_EMPTY')} />}
        />
      </Loaded>
    </PvPageContent>
  );
};
export default WalletTransactions;
