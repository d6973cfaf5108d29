/*
 * Shows the form for an e-mail address and a password, with the outside logins above the fields.
 * What is typed lives in local state, while useSignIn runs the attempts and gives back the busy
 * flag and the last error. That error is used twice: for the message in the box on top and for the
 * field to be marked as wrong. Opening the screen also unloads the current building.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvManagerInput, type PvManagerInputHandle } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { Condo } from '~/core/buildings';
import { logReports } from '~/core/reports';
import { pushScreen } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { Dovralink } from '~/server/signIn';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { OutsideLogins } from './OutsideLogins';
import { getMessageKey, getWrongField } from './signInErrors';
import { useDeveloperButton } from './useDeveloperButton';
import { useConnected, useSignIn } from './useSignIn';

interface SigninScreenProps extends Pick<NavigationObject, 'setButtons'> {
  /** An address to start with. */
  email?: string;
}

/** Signs in with an e-mail address and a password. */
export default function SigninScreen({ email: givenEmail = '', setButtons }: SigninScreenProps) {
  useDeveloperButton(setButtons);
  const isConnected = useConnected();
  const { isBusy, error, signIn, signInOutside } = useSignIn();
  // The given address is only the first value: if the prop changes later, the focus moves again
  // but the text stays. It is trimmed here and on each change, so that a blank from pasting or
  // from the keyboard's suggestions doesn't count as part of the address.
  const [email, setEmail] = useState(givenEmail.trim());
  // Unlike the address it is kept exactly as typed, since blanks can belong to a password.
  const [password, setPassword] = useState('');
  // The button in the password field carries the opposite value as its data for setIsShown, so
  // each press flips it.
  const [isShown, setIsShown] = useState(false);
  const passwordField = useRef<PvManagerInputHandle>(null);
  // Shared by the button and the keyboard's "go" key. With an empty field signIn returns at once,
  // without an error or a spinner.
  const submit = () => signIn(email, password);
  // A single field name is compared with both fields, so at most one of them is marked.
  const wrongField = getWrongField(error);

  useEffect(() => {
    void logReports();
    void Condo.unload(); // the next user starts in a building of their own
    // With an address filled in only the password is left to type.
    if (givenEmail) passwordField.current?.focus();
  }, [givenEmail]);

  // Taps are "handled" so that a button reacts to the first press while the keyboard is open,
  // instead of that press only closing it. The link for a forgotten password is left out where a
  // custom login exists without double authentication; otherwise it takes along the address typed
  // so far.
  return (
    <PvPageContent border>
      <PvErrorBox text={error && t(getMessageKey(error))} />
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.form}
      >
        <PvText title={t('INTRO_LOGIN')} style={styles.introduction} />
        <OutsideLogins onSignIn={signInOutside} />
        <PvManagerInput
          label={t('EMAIL')}
          required
          placeholder={t('TYPE_EMAIL')}
          value={email}
          onChangeText={(text) => setEmail(text.trim())}
          isEditable={isConnected}
          isValid={wrongField !== 'email'}
          inputTestID="emailInput"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username"
          textContentType="username"
          inputMode="email"
          clearButtonMode="while-editing"
          clearButtonAndroid={email}
          clearState={() => setEmail('')}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
        />
        <PvManagerInput
          ref={passwordField}
          label={t('PASSWORD')}
          required
          placeholder={t('TYPE_PASSWORD')}
          value={password}
          onChangeText={setPassword}
          isValid={wrongField !== 'password'}
          inputTestID="passwordInput"
          secureTextEntry={!isShown}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="current-password"
          textContentType="password"
          clearButtonMode="while-editing"
          clearButtonAndroid={password}
          clearState={() => setPassword('')}
          buttonImage={{
            image: 'views',
            label: t(isShown ? 'PASSWORD_HIDE' : 'PASSWORD_SHOW'),
            callback: setIsShown,
            data: !isShown,
          }}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <PvButton title={t('LOGIN')} testID="login_button" style={styles.submit} onPress={submit} />
        {(!Dovralink.hasCustomLogin || Dovralink.hasDoubleAuth) && (
          <PvButton
            flatError
            title={t('PASSWORD_FORGOT')}
            disabled={!isConnected}
            useDisabledStyle
            onPress={() => void pushScreen({ screen: 'login.forgotPwd', passProps: { email } })}
          />
        )}
      </ScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  form: { padding: wx(24) },
  introduction: { ...gStyles.text.regular16, textAlign: 'center', marginBottom: wx(24) },
  submit: { marginTop: wx(8), marginBottom: wx(16) },
});
