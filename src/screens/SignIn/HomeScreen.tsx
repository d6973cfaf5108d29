/*
 * Offers the two ways on for somebody without a session: log in, which pushes a screen, or sign
 * up, which opens a modal. On mount it also starts two background jobs whose outcome the page
 * never shows, so the buttons work whether or not those jobs finish.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { logReports } from '~/core/reports';
import { pushScreen, showModal } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { Brand } from './components/Brand';
import { PvOrSeparator } from './components/PvOrSeparator';
import { loadLogin } from './loadLogin';
import { useReplacement } from './useReplacement';

/** Where those who aren't signed in start. */
export default function HomeScreen() {
  useReplacement();
  // The empty dependency list runs this once per mount, not on every render.
  useEffect(() => {
    void logReports();
    // The empty catch keeps a failed preload from becoming an unhandled rejection.
    loadLogin().catch(() => undefined); // on a slow network the next page is there when it is asked for
  }, []);
  return (
    <View style={styles.page}>
      <Brand style={gStyles.utils.flex1} />
      <PvButton
        title={t('LOGIN')}
        testID="login_button_home"
        onPress={() => void pushScreen({ screen: 'login.login' })}
      />
      <PvOrSeparator />
      <PvButton borderFlat title={t('NEW_USER')} onPress={() => void showModal({ screen: 'login.signup' })} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: wx(24), paddingBottom: wx(48), backgroundColor: color.background.white },
});
