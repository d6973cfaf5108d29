import type { ComponentProps } from 'react';
import { useWatch } from 'react-hook-form';
import { Alerts } from '~/components/alerts';
import { useForm } from '~/components/Form';
import { useField } from '~/components/Form/FormContext';
import { getErrorMessages } from '~/components/PvInputMessageError/fieldErrors';
import { passwordValidation, passwordValidationRules } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { PasswordInput } from '~/screens/SignIn';
import { getErrorText } from '~/server/errorText';
import { isMeteorError } from '~/server/meteor';
import { useFormButton } from '~/shell/useFormButton';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { EditingForm } from './EditingForm';
import { editingService } from './editingService';
import { useToldFailure } from './useToldFailure';

const minLength = 8;

const isWrongPassword = (error: unknown) => isMeteorError(error) && error.reason === 'Incorrect password';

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
  const { error, attempt } = useToldFailure((failure) =>
    isWrongPassword(failure) ? t('BAD_PASSWORD') : getErrorText(failure),
  );
  useFormButton(setButtons, form, { value: t('SAVE') });

  const change = (values: { current: string; chosen: string }) =>
    attempt(async () => {
      await editingService.changePassword(values.current, values.chosen);
      await closeForm(componentId);
      Alerts.success(1000, t('UPDATE_PASSWORD'), t('UPDATE_PASSWORD_SUCCESSFUL'), () => {});
    });

  return (
    <EditingForm form={form} error={error} onData={change}>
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
    </EditingForm>
  );
};
export default EditPasswordScreen;
