/*
 * Sends an invitation code to the kit and shows what comes of it. The code goes out through
 * `lenel.ask`; the outcome isn't returned but arrives in the `authenticate` record, from which the
 * error is drawn.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvTextInput } from '~/components/PvTextInput';
import { useAttempt } from '~/core/hooks';
import { KeyboardPlace } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { lenel, useLenelRecord } from './lenelKit';

/** Takes the invitation code that makes the phone a badge. The screen is closed once the kit has a badge. */
const AuthenticationScreen = ({ deeplinkCode = '' }: { deeplinkCode?: string }) => {
  const [code, setCode] = useState(deeplinkCode);
  const { isAuthenticating = false, error } = useLenelRecord('authenticate');
  const { isBusy, attempt } = useAttempt();
  // `ask` settles with the kit's first answer, while the record may go on saying that it is
  // authenticating, so either one locks the field and the button.
  const isChecking = isBusy || isAuthenticating;

  useEffect(() => {
    // An activation already under way keeps its record, so a reopened screen still shows it.
    // Otherwise an old error is wiped before the kit is asked again.
    if (lenel.getObservable('authenticate').value.isAuthenticating) return;
    lenel.forget('authenticate');
    void lenel.ask('core_isAuthenticated');
  }, []);

  const activate = () =>
    attempt(async () => {
      // Reports are merged into the record, so an earlier `error` would outlive an answer that
      // doesn't mention it.
      lenel.forget('authenticate');
      await lenel.ask('authenticate_start', code);
    });
  return (
    <PvPageContent border>
      <KeyboardPlace style={gStyles.utils.flex1}>
        <View style={styles.form}>
          <PvTextInput
            required
            label={t('LENEL__AUTHENTICATE_TITLE')}
            placeholder={t('LENEL__AUTHENTICATE_PLACEHOLDER')}
            value={code}
            onChangeText={setCode}
            disabled={isChecking}
            hasError={Boolean(error)}
            errorMessage={error ? t('LENEL__INVALID_CODE') : undefined}
          />
          <PvButton
            title={t('LENEL__AUTHENTICATE_BUTTON')}
            onPress={activate}
            isLoading={isChecking}
            disabled={isChecking}
          />
        </View>
      </KeyboardPlace>
    </PvPageContent>
  );
};
export default AuthenticationScreen;

const styles = StyleSheet.create({
  form: { flex: 1, justifyContent: 'space-between', paddingVertical: wx(8), paddingHorizontal: wx(16) },
});
