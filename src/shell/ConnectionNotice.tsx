/*
 * Shows a bar with the message that there is no connection and a button to try again. A tap calls
 * onRetry and then keeps the attempt open for a fixed second, during which the button shows that
 * it is busy. The outcome isn't tracked here, so it is up to the parent to remove the bar.
 */
import { StyleSheet } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { useAttempt } from '~/core/hooks';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** An attempt may fail too fast to be seen. */
const attemptTime = 1000;

/** Stands under a screen that stays usable while the servers are out of reach. */
export const ConnectionNotice = ({ onRetry }: { onRetry: () => void }) => {
  const { isBusy, attempt } = useAttempt();
  const retry = () =>
    attempt(() => {
      onRetry();
      // Resolves after 1000 ms whatever onRetry leads to, so the busy state stays visible even if
      // the attempt fails at once.
      return new Promise<void>((resolve) => setTimeout(resolve, attemptTime));
    });
  return (
    <LiveView role="status" text={t('NO_INTERNET')} style={styles.bar}>
      <PvText title={t('NO_INTERNET')} style={[gStyles.text.bold14, styles.text]} />
      <PvButton borderFlat title={t('RETRY')} onPress={retry} isLoading={isBusy} style={styles.button} />
    </LiveView>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: wx(16),
    paddingRight: wx(8),
    borderTopWidth: 1,
    borderColor: color.inactive,
    backgroundColor: color.background.white,
  },
  text: { flex: 1 },
  button: { paddingHorizontal: wx(8), borderWidth: 0 },
});
