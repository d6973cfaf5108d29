/*
 * Holds a password and its confirmation, and derives the messages, the mismatch warning and the
 * readiness to submit from them on each render. The caller supplies the rule for an acceptable
 * password, any further questions and the submit function. The button and the keyboard's done key
 * go through the same check, so neither can send a form that is not ready.
 */
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { getErrorMessages } from '~/components/PvInputMessageError/fieldErrors';
import type { PvManagerInputHandle } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { passwordValidation, passwordValidationRules } from '~/core/texts';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { LinkFailure } from '../passwordLinkService';
import { useHiddenByKeyboard } from '../useHiddenByKeyboard';
import { PasswordInput } from './PasswordInput';

interface NewPasswordFormProps {
  title: string;
  submitTitle: string;
  /** Whether a password is good enough to be sent. */
  isAllowed: (password: string) => boolean;
  failure?: LinkFailure;
  isBusy: boolean;
  onSubmit: (password: string) => void;
  /** What else has to be answered, and whether it has been. */
  children?: ReactNode;
  /**
   * Left out, it counts as true, so a form without further questions is not held back.
   */
  isAnswered?: boolean;
}

/** Asks for a new password, twice. */
export const NewPasswordForm = ({
  title,
  submitTitle,
  isAllowed,
  failure,
  isBusy,
  onSubmit,
  children,
  isAnswered = true,
}: NewPasswordFormProps) => {
  const isButtonHidden = useHiddenByKeyboard();
  // Undefined means not touched yet, which keeps the rule messages away from a fresh form. Once
  // something was typed, clearing the field leaves an empty string, and that is checked.
  const [password, setPassword] = useState<string>();
  const [confirmation, setConfirmation] = useState('');
  const [isConfirming, setIsConfirming] = useState(false);
  const confirmationField = useRef<PvManagerInputHandle>(null);
  const errors = password === undefined ? [] : getErrorMessages(password, passwordValidation, passwordValidationRules);
  // Half a confirmation is no mistake as long as it is being typed.
  const isBeginning = isConfirming && password?.startsWith(confirmation);
  const isDifferent = confirmation !== '' && confirmation !== password && !isBeginning;
  // A failure that allows no second try blocks the form for as long as it is passed in, whatever
  // is typed.
  const isUsable = !failure || failure.canTryAgain;
  // An untouched form is never ready, since undefined does not equal the empty confirmation. The
  // equality also means that checking and sending the confirmation is the same as using the
  // password.
  const isReady = isAnswered && isUsable && password === confirmation && isAllowed(confirmation);
  // The button can be hidden while the keyboard is up, so the done key needs this guard of its
  // own.
  const submit = () => isReady && onSubmit(confirmation);

  return (
    <PvPageContent border>
      <PvErrorBox text={failure && t(failure.message)} />
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <PvText title={title} style={[gStyles.text.bold18, styles.title]} />
        <PasswordInput
          isNew
          placeholder={t('PASSWORD')}
          value={password ?? ''}
          onChangeText={setPassword}
          error={errors.join('\n') || undefined}
          containerStyle={styles.field}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => confirmationField.current?.focus()}
        />
        <PasswordInput
          isNew
          ref={confirmationField}
          label={t('CONFIRM_PASSWORD')}
          placeholder={t('CONFIRM_PASSWORD')}
          value={confirmation}
          onChangeText={setConfirmation}
          error={isDifferent ? t('PASSWORDS_DIFFER') : undefined}
          onFocus={() => setIsConfirming(true)}
          onBlur={() => setIsConfirming(false)}
          returnKeyType="done"
          onSubmitEditing={submit}
        />
        {children}
        {!isButtonHidden && (
          <PvButton title={submitTitle} disabled={!isReady} useDisabledStyle style={styles.submit} onPress={submit} />
        )}
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  form: { padding: wx(24) },
  title: { textAlign: 'center', marginBottom: wx(24) },
  field: { marginBottom: wx(24) },
  submit: { marginTop: wx(16) },
});
