/*
 * Collects an e-mail address, or a choice of identity provider, and hands it to the single sign-on
 * hook, which reports back whether it is busy or has failed. The tenant's settings decide which
 * provider buttons appear and whether a sign-up link is shown. No password is asked for here.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { logReports } from '~/core/reports';
import { showModal } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { Dovralink } from '~/server/signIn';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { Brand } from './components/Brand';
import { EmailInput } from './components/EmailInput';
import { PvOrSeparator } from './components/PvOrSeparator';
import { useDeveloperButton } from './useDeveloperButton';
import { useSingleSignOn } from './useSingleSignOn';

interface LoginScreenProps extends Pick<NavigationObject, 'setButtons'> {
  /** Signs in to the other tenant. */
  isSecondaryLogin?: boolean;
}

/**
 * The fromLogin prop lets the sign-up modal know that it was opened from here; the home screen
 * opens the same modal without it.
 */
const openSignUp = () => void showModal({ screen: 'login.signup', passProps: { fromLogin: true } });

/** Asks for the e-mail address alone: the product's identity page does the rest. */
export default function LoginScreen({ isSecondaryLogin = false, setButtons }: LoginScreenProps) {
  useDeveloperButton(setButtons);
  const { isBusy, hasFailed, signIn } = useSingleSignOn(isSecondaryLogin);
  const [email, setEmail] = useState('');
  // An empty address stops here, which matters because the keyboard's go key calls this too and is
  // not disabled as the button is. EmailInput trims what is typed, so blanks alone count as empty.
  const submit = () => void (email && signIn(email));
  const { hasCustomLogin, customLoginConfig } = Dovralink;
  // The default covers a configuration without a provider list, so that the length check and the
  // map below always have an array.
  const { forceSso, idps = [], showSignup } = customLoginConfig;
  // Providers are offered only if the tenant has a custom login and also forces single sign-on.
  // With both set and two entries, two buttons and a separator appear; with either one off the
  // list is empty and the separator goes too.
  const providers = hasCustomLogin && forceSso ? idps : [];
  // The void makes the arrow function return undefined: React would take a returned promise for a
  // cleanup function.
  useEffect(() => void logReports(), []);

  return (
    <PvPageContent>
      <PvErrorBox text={hasFailed ? t('UNKNOWN_ERROR') : ''} />
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <Brand />
        <PvText title={t('INTRO_LOGIN')} style={styles.introduction} />
        {providers.length > 0 && (
          <>
            <View style={styles.providers}>
              {providers.map(({ name, alias }) => (
                <PvButton key={alias} title={t('LOG_WITH', { name })} onPress={() => signIn('', alias)} />
              ))}
            </View>
            <PvOrSeparator />
          </>
        )}
        <EmailInput
          value={email}
          onChangeText={setEmail}
          inputTestID="emailInput"
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <PvButton title={t('LOGIN')} testID="login_button" disabled={!email} useDisabledStyle onPress={submit} />
        {showSignup && <PvButton flatError title={t('NO_ACCOUNT')} style={styles.signUp} onPress={openSignUp} />}
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  form: { padding: wx(24) },
  introduction: { ...gStyles.text.regular16, textAlign: 'center', marginVertical: wx(24) },
  providers: { gap: wx(16) },
  signUp: { marginTop: wx(16) },
});
