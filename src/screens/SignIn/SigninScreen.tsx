/*
 * Gathers an address and a password and passes them to the sign-in hook, which also serves the
 * client's outside login. Both ways share one busy flag and one error, and that error yields the
 * message on top as well as the field to mark. Which other ways in are offered is read from the
 * tenant's settings once, when the screen mounts.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import type { PvManagerInputHandle } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { Condo } from '~/core/buildings';
import { logReports } from '~/core/reports';
import { pushScreen } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { Dovralink } from '~/server/signIn';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { EmailInput } from './components/EmailInput';
import { OutsideLogins } from './components/OutsideLogins';
import { PasswordInput } from './components/PasswordInput';
import { getMessageKey, getWrongField } from './signInErrors';
import { useDeveloperButton } from './useDeveloperButton';
import { useConnected, useSignIn } from './useSignIn';

interface SigninScreenProps extends Pick<NavigationObject, 'setButtons'> {
  /** An address to start with. */
  email?: string;
}

/**
 * Takes a snapshot of the settings that this screen depends on. A reset is offered unless the
 * tenant has a custom login without double authentication: custom login true and double
 * authentication false gives false, any other pair gives true.
 */
const getWaysIn = () => ({
  hasSecondaryLogin: Dovralink.hasSecondaryLogin,
  type: Dovralink.customLoginConfig.type,
  canForget: !Dovralink.hasCustomLogin || Dovralink.hasDoubleAuth,
});

/** Signs in with an e-mail address and a password. */
export default function SigninScreen({ email: givenEmail = '', setButtons }: SigninScreenProps) {
  useDeveloperButton(setButtons);
  // While offline, the address cannot be edited and the forgotten-password button is disabled.
  const isConnected = useConnected();
  const { isBusy, error, signIn, signInOutside } = useSignIn();
  // The other tenant's sign-in opens over this one, and has its own settings meanwhile.
  const [{ canForget, ...waysIn }] = useState(getWaysIn);
  // EmailInput trims only what is typed, so an address passed in has to be trimmed here. It is an
  // initial value: a later change of the prop does not replace what is in the field.
  const [email, setEmail] = useState(givenEmail.trim());
  const [password, setPassword] = useState('');
  // Lets the focus move to the password, both from the next key of the address field and on
  // opening with a known address.
  const passwordField = useRef<PvManagerInputHandle>(null);
  // Nothing is checked before the call: empty fields reach signIn as they are.
  const submit = () => signIn(email, password);
  // Derived on each render and not stored, so the mark on a field goes as soon as the hook's error
  // does.
  const wrongField = getWrongField(error);

  // Runs on mount, and again should the given address change, which would repeat the unload as
  // well.
  useEffect(() => {
    void logReports();
    void Condo.unload(); // the next user starts in a building of their own
    // With the address already filled in, only the password is left to type.
    if (givenEmail) passwordField.current?.focus();
  }, [givenEmail]);

  return (
    <PvPageContent border>
      <PvErrorBox text={error && t(getMessageKey(error))} />
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <PvText title={t('INTRO_LOGIN')} style={styles.introduction} />
        <OutsideLogins {...waysIn} onSignIn={signInOutside} />
        <EmailInput
          value={email}
          onChangeText={setEmail}
          isEditable={isConnected}
          isValid={wrongField !== 'email'}
          inputTestID="emailInput"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
        />
        <PasswordInput
          ref={passwordField}
          placeholder={t('TYPE_PASSWORD')}
          value={password}
          onChangeText={setPassword}
          isValid={wrongField !== 'password'}
          inputTestID="passwordInput"
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <PvButton title={t('LOGIN')} testID="login_button" style={styles.submit} onPress={submit} />
        {canForget && (
          <PvButton
            flatError
            title={t('PASSWORD_FORGOT')}
            disabled={!isConnected}
            useDisabledStyle
            onPress={() => void pushScreen({ screen: 'login.forgotPwd', passProps: { email } })}
          />
        )}
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  form: { padding: wx(24) },
  introduction: { ...gStyles.text.regular16, textAlign: 'center', marginBottom: wx(24) },
  submit: { marginTop: wx(8), marginBottom: wx(16) },
});
