import { type ComponentProps, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { Alerts } from '~/components/alerts';
import { useForm } from '~/components/Form';
import { useField } from '~/components/Form/FormContext';
import { FormPage } from '~/components/Form/FormPage';
import { getErrorMessages } from '~/components/PvInputMessageError/fieldErrors';
import { passwordValidation, passwordValidationRules } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { PasswordInput } from '~/screens/SignIn';
import { getErrorText } from '~/server/errorText';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { editingService, isWrongPassword } from './editingService';

const minLength = 8;

const readFailure = (error: unknown) => (isWrongPassword(error) ? t('BAD_PASSWORD') : getErrorText(error));

type PasswordFieldProps = Omit<ComponentProps<typeof PasswordInput>, 'value' | 'onChangeText'> & { name: string };

const PasswordField = ({ name, error: otherError, ...props }: PasswordFieldProps) => {
  const { value, onChange, onBlur, ref, isWrong, error } = useField({ name });
  return (
    <PasswordInput
      ref={ref}
      value={value}
      onChangeText={onChange}
      onBlur={onBlur}
      isValid={!isWrong}
      error={error ?? otherError}
      {...props}
    />
  );
};

/** Changes the logged user's password. */
const EditPasswordScreen = ({ componentId, setButtons }: Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  const form = useForm({
    defaultValues: { current: '', chosen: '', confirmation: '' },
    // The other rules are told under the field, but accounts may do without them.
    validate: ({ current, chosen, confirmation }) => ({
      ...(confirmation !== chosen && { confirmation: 'PASSWORDS_DIFFER' }),
      ...((!current || chosen.length < minLength) && { root: 'REQUIRED' }),
    }),
  });
  const chosen = useWatch({ control: form.control, name: 'chosen' });
  const brokenRules = chosen ? getErrorMessages(chosen, passwordValidation, passwordValidationRules) : [];
  const [error, setError] = useState<string>();
  useFormButton(setButtons, form, { value: t('SAVE') });

  const change = async (values: { current: string; chosen: string }) => {
    setError(undefined);
    await editingService.changePassword(values.current, values.chosen);
    await closeForm(componentId);
    Alerts.success(1000, t('UPDATE_PASSWORD'), t('UPDATE_PASSWORD_SUCCESSFUL'), () => {});
  };

  return (
    <FormPage
      form={form}
      error={error}
      onData={change}
      onFailure={(failure) => setError(readFailure(failure))}
      style={gStyles.ph16}
    >
      <PasswordField
        name="current"
        label={t('CURRENT_PASSWORD')}
        placeholder={t('CURRENT_PASSWORD')}
        isValid={error !== t('BAD_PASSWORD')}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => form.setFocus('chosen')}
      />
      <PasswordField
        isNew
        name="chosen"
        label={t('NEW_PASSWORD_PH')}
        placeholder={t('NEW_PASSWORD_PH')}
        error={brokenRules.join('\n') || undefined}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => form.setFocus('confirmation')}
      />
      <PasswordField
        isNew
        name="confirmation"
        label={t('CONFIRM_PASSWORD')}
        placeholder={t('CONFIRM_PASSWORD')}
        returnKeyType="done"
      />
    </FormPage>
  );
};
export default EditPasswordScreen;
