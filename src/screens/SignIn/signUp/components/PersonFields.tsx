import { useRef } from 'react';
import { getErrorMessages, type Validator } from '~/components/PvInputMessageError/fieldErrors';
import { PvManagerInput, type PvManagerInputHandle } from '~/components/PvManagerInput';
import { isValidEmail, passwordValidation, passwordValidationRules } from '~/core/texts';
import { t } from '~/translations';
import { EmailInput } from '../../components/EmailInput';
import { PasswordInput } from '../../components/PasswordInput';
import type { SignUpEntries } from '../signUpRules';

interface PersonFieldsProps {
  entries: SignUpEntries;
  onChange: (changes: Partial<SignUpEntries>) => void;
  /** The return key was pressed in the last field. */
  onEnd: () => void;
}

const isFilled: Validator = (text) => text !== '';

/** What is wrong with a text, once there has been one. */
const findErrors = (text: string | undefined, rules: readonly Validator[], messages: readonly string[]) =>
  (text !== undefined && getErrorMessages(text, rules, messages).join('\n')) || undefined;

/** Who signs up. */
export const PersonFields = ({ entries, onChange, onEnd }: PersonFieldsProps) => {
  const { firstName, lastName, email, password } = entries;
  const lastNameField = useRef<PvManagerInputHandle>(null);
  const emailField = useRef<PvManagerInputHandle>(null);
  const passwordField = useRef<PvManagerInputHandle>(null);
  const leadsOn = { returnKeyType: 'next', submitBehavior: 'submit' } as const;
  return (
    <>
      <PvManagerInput
        label={t('FIRST_NAME')}
        placeholder={t('FIRST_NAME')}
        required
        value={firstName ?? ''}
        onChangeText={(text) => onChange({ firstName: text })}
        error={findErrors(firstName, [isFilled], [t('FIRST_NAME_REQUIRED')])}
        autoComplete="given-name"
        {...leadsOn}
        onSubmitEditing={() => lastNameField.current?.focus()}
      />
      <PvManagerInput
        ref={lastNameField}
        label={t('LAST_NAME')}
        placeholder={t('LAST_NAME')}
        required
        value={lastName ?? ''}
        onChangeText={(text) => onChange({ lastName: text })}
        error={findErrors(lastName, [isFilled], [t('LAST_NAME_REQUIRED')])}
        autoComplete="family-name"
        {...leadsOn}
        onSubmitEditing={() => emailField.current?.focus()}
      />
      <EmailInput
        ref={emailField}
        value={email ?? ''}
        onChangeText={(text) => onChange({ email: text })}
        error={findErrors(email, [isFilled, isValidEmail], [t('EMAIL_REQUIRED'), t('BAD_EMAIL')])}
        {...leadsOn}
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <PasswordInput
        isNew
        ref={passwordField}
        placeholder={t('PASSWORD')}
        value={password ?? ''}
        onChangeText={(text) => onChange({ password: text })}
        error={findErrors(password, passwordValidation, passwordValidationRules)}
        {...leadsOn}
        onSubmitEditing={onEnd}
      />
    </>
  );
};
