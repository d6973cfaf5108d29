import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t, toCurrency } from '~/translations';
import { LogInWithBadge } from './components/LogInWithBadge';
import { SerenestTransactionList } from './components/SerenestTransactionList';
import { openTopUp } from './openTopUp';
import type { Account } from './restaurantService';
import { useRestaurantAccount } from './useRestaurantAccount';

interface SerenestBalanceScreenProps {
  account: Account;
  /** Of the screen that the tab is in. */
  componentId: string;
}

/** The tab with the user's account: what is left, and what it was spent on. */
const SerenestBalanceScreen = ({ account, componentId }: SerenestBalanceScreenProps) => {
  const known = useRestaurantAccount(account, componentId);
  return (
    <Loaded from={known}>
      {({ hasBadge, balance, hasFailed }) =>
        hasBadge ? (
          <View style={gStyles.utils.mainBackgroundFlex}>
            <View style={styles.head}>
              {balance !== undefined && (
                <View>
                  <PvText title={toCurrency(balance)} style={gStyles.text.bold24} />
                  <PvText title={t('CURRENT_BALANCE')} style={gStyles.text.gray14} />
                </View>
              )}
              <PvButton
                borderFlat
                title={t('TOP_UP_BALANCE')}
                onPress={() => void openTopUp(account)}
                style={gStyles.utils.flex1}
              />
            </View>
            {hasFailed && <LoadFailure isFooter onRetry={() => void known.retry()} />}
            <SerenestTransactionList account={account} componentId={componentId} />
          </View>
        ) : (
          <KeyboardScrollView style={gStyles.utils.mainBackgroundFlex}>
            <LogInWithBadge account={account} onDone={known.retry} />
            {hasFailed && <LoadFailure isFooter onRetry={() => void known.retry()} />}
          </KeyboardScrollView>
        )
      }
    </Loaded>
  );
};
export default SerenestBalanceScreen;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: wx(16), padding: wx(16) },
});
