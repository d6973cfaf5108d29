/*
 * Takes an email address and has a reset mail sent to it. The field starts with the address passed
 * in; submit checks it and gives it to `send`, along with the steps to follow: open the modal
 * 'login.resetLink', then close this screen. A refused address and a failed request share one
 * error box. The buttons may give way to the keyboard, whose own send key submits as well.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { isValidEmail } from '~/core/texts';
import { popScreen, popToRoot, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { EmailInput } from './components/EmailInput';
import { useHiddenByKeyboard } from './useHiddenByKeyboard';
import { useResetMail } from './useResetMail';

interface ForgotPWScreenProps extends Pick<ScreenProps, 'componentId'> {
  /** What the sign-in screen had in its field. */
  email?: string;
}

const signUp = async () => {
  Keyboard.dismiss();
  // Going back to the root first means that this form no longer lies beneath the sign-up modal.
  await popToRoot();
  await showModal({ screen: 'login.signup' });
};

/** Asks for a mail with which a forgotten password is replaced. */
export default function ForgotPWScreen({ componentId, email: givenEmail = '' }: ForgotPWScreenProps) {
  const areButtonsHidden = useHiddenByKeyboard();
  const { isBusy, hasFailed, send } = useResetMail();
  const [email, setEmail] = useState(givenEmail);
  const [isRefused, setIsRefused] = useState(false);
  const isValid = isValidEmail(email);
  // A refused address goes before a failed request, and the empty text stands for no error.
  const error = (isRefused && t('BAD_EMAIL')) || (hasFailed && t('ERROR_OCCURED')) || '';

  const submit = () => {
    Keyboard.dismiss();
    // The button is off for an invalid address, but the keyboard's send key isn't, so the check is
    // needed here too. The flag changes only on submit: the message stays while the user corrects
    // the address.
    setIsRefused(!isValid);
    if (!isValid) return;
    void send(email, async () => {
      // The modal gets the address that was submitted, even if the field has changed since, and
      // opens before this screen is popped.
      await showModal({ screen: 'login.resetLink', passProps: { email } });
      await popScreen(componentId);
    });
  };

  return (
    <PvPageContent border>
      <PvErrorBox text={error} />
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <PvText title={t('FORGOT_TXT')} style={[gStyles.text.regular16, gStyles.text.center]} />
        <EmailInput
          label={t('YOUR_EMAIL')}
          value={email}
          onChangeText={setEmail}
          containerStyle={styles.field}
          returnKeyType="send"
          onSubmitEditing={submit}
        />
        {!areButtonsHidden && (
          <>
            <PvButton title={t('PASSWORD_RESET')} disabled={!isValid} useDisabledStyle onPress={submit} />
            <PvText title={t('NO_ACCOUNT')} style={[gStyles.text.gray14, gStyles.text.center, styles.question]} />
            <PvButton flatError title={t('REGISTER2')} onPress={signUp} />
          </>
        )}
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  form: { padding: wx(24) },
  field: { marginTop: wx(24), marginBottom: wx(24) },
  question: { marginTop: wx(32) },
});
