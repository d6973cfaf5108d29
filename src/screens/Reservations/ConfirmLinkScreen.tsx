import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useLoadable } from '~/core/hooks';
import { popToRoot } from '~/navigation/operations';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ResultBadge } from './components/ResultBadge';
import { confirmPresence } from './confirmLinkService';

/** In milliseconds: how long the answer stands. */
const readingTime = 5000;

/** Keeps a booking where no sensor has seen anybody. The link comes by mail, and also serves those who aren't signed in. */
const ConfirmLinkScreen = ({ token = '' }: { token?: string }) => {
  const { data: isConfirmed, isLoading } = useLoadable(() => confirmPresence(token), [token]);
  const isOnTop = useIsOnTop();
  useEffect(() => {
    if (isLoading || !isOnTop) return;
    const timer = setTimeout(() => void popToRoot(), readingTime);
    return () => clearTimeout(timer);
  }, [isLoading, isOnTop]);

  if (isLoading) return <PvSpinner visible />;
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView contentContainerStyle={styles.page}>
        <ResultBadge
          picture={isConfirmed ? 'tick' : 'closeCircle'}
          backgroundColor={isConfirmed ? color.status.green : color.status.red}
        />
        <PvText
          role="status"
          title={t(isConfirmed ? 'RESA__CONFIRMATION_SUCCESS' : 'RESA__CONFIRMATION_FAILURE')}
          style={[gStyles.text.bold18, gStyles.text.center]}
        />
      </ScrollView>
    </PvPageContent>
  );
};
export default ConfirmLinkScreen;

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: wx(24), padding: wx(24) },
});
