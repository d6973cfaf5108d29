import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getBalanceText } from './accountRules';
import { LogInWithBadge } from './components/LogInWithBadge';
import { LogInWithUrl } from './components/LogInWithUrl';
import { openTopUp } from './openTopUp';
import type { Account } from './restaurantService';
import { useRestaurantAccount } from './useRestaurantAccount';

interface RIEBalanceProps {
  account: Account;
  /** Of the screen that the tab is in. */
  componentId: string;
}

interface BalanceProps extends RIEBalanceProps {
  token?: string;
  /** Begins the operator's own login anew. */
  logInAgain: () => void;
}

const Balance = ({ account, componentId, token, logInAgain }: BalanceProps) => {
  const known = useRestaurantAccount(account, componentId, token);
  return (
    <Loaded from={known}>
      {({ hasBadge, balance, hasFailed, isRefused }) => (
        <KeyboardScrollView style={gStyles.utils.mainBackgroundFlex}>
          <PvHeader title={t('MY_CURRENT_BALANCE')} />
          {hasBadge ? (
            <View style={styles.balance}>
              <PvText title={getBalanceText(balance)} style={[gStyles.text.bold24, gStyles.utils.flexShrink1]} />
              <PvButton
                borderFlat
                title={t('TOP_UP_BALANCE')}
                onPress={() => void openTopUp(account)}
                style={styles.button}
              />
            </View>
          ) : (
            <LogInWithBadge account={account} onDone={known.retry} />
          )}
          {hasFailed && (
            // A login at the operator ends after a while.
            <LoadFailure isFooter onRetry={() => (token && isRefused ? logInAgain() : void known.retry())} />
          )}
        </KeyboardScrollView>
      )}
    </Loaded>
  );
};

/** The tab with what is left on the user's badge. */
const RIEBalance = (props: RIEBalanceProps) => {
  /** Of the operator's own login: known here alone, and forgotten with the tab. */
  const [token, setToken] = useState<string>();
  if (props.account.subName === 'exalt' && !token) return <LogInWithUrl account={props.account} setInfo={setToken} />;
  return <Balance {...props} token={token} logInAgain={() => setToken(undefined)} />;
};
export default RIEBalance;

const styles = StyleSheet.create({
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wx(16),
    padding: wx(16),
  },
  button: { paddingHorizontal: wx(24) },
});
