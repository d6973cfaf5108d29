import { PvRowButton } from '~/components/PvRowButton';
import { useCondo } from '~/core/buildings';
import { displayPriceWithCurrency } from '~/core/money';
import { showModal } from '~/navigation/operations';
import type { MarketOrder, UserTransaction } from '~/screens/MarketPlace';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { StatsHeader } from './StatsHeader';
import { getSpending } from './statisticsRules';

interface WalletStatsNumberProps {
  orders: readonly MarketOrder[];
  payments: readonly UserTransaction[];
}

/** The sums of a period, which lead to what they are made of. */
export const WalletStatsNumber = ({ orders, payments }: WalletStatsNumberProps) => {
  const { currency, settings } = useCondo();
  const { spent, count } = getSpending(orders, payments);
  return (
    <>
      <StatsHeader title={t('WALLET_STATS_TITLE_OVERVIEW')} subtitle={t('WALLET_STATS_SUB_TITLE_OVERVIEW')} />
      <PvRowButton
        title={t('WALLET_STATS_SPENT')}
        rightText={displayPriceWithCurrency(spent.toFixed(2), currency)}
        rightTextStyle={gStyles.text.bold14}
        hideArrow
        style={gStyles.pr16}
        borderBottom
      />
      <PvRowButton
        title={t('WALLET_STATS_TRANS')}
        rightText={`${count}`}
        rightTextStyle={gStyles.text.bold14}
        borderBottom
        onPress={() => showModal({ screen: 'digitalWallet.transactions' })}
      />
      {settings?.profile?.rentalPayment && (
        <PvRowButton
          title={t('OCCUPANTS__RENTAL_PAYMENT')}
          borderBottom
          onPress={() => showModal({ screen: 'digitalWallet.rentalPayment' })}
        />
      )}
    </>
  );
};
