/*
 * Draws a fixed start page with the logo, the app's name and two ways on: the login is pushed as a
 * screen, the sign-up opens as a modal. It takes no props and keeps no state; its one side effect
 * is a call to logReports when it mounts.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { BuildInfo } from '~/core/config';
import { logReports } from '~/core/reports';
import { pushScreen, showModal } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvOrSeparator } from './PvOrSeparator';

/** Where those who aren't signed in start. */
export default function HomeScreen() {
  useEffect(() => {
    void logReports();
  }, []);
  return (
    <View style={styles.page}>
      <View style={styles.brand}>
        <PvImage name="logo_and_text" size={wx(120)} />
        <PvText title={BuildInfo.NAME} role="heading" style={gStyles.text.bold24} />
      </View>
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

/**
 * The brand takes all the height that is left and centres itself in it, which keeps the buttons at
 * the bottom of the page.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: wx(24), paddingBottom: wx(48), backgroundColor: color.background.white },
  brand: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
