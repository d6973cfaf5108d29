import type { ReactNode } from 'react';
import { type FieldValues, type UseFormReturn, useFormState } from 'react-hook-form';
import { Alerts } from '~/components/alerts';
import { Form } from '~/components/Form';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { getErrorText } from '~/server/errorText';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';

interface AccountFormProps<Values extends FieldValues> extends Pick<ScreenProps, 'setButtons'> {
  form: UseFormReturn<Values>;
  /** Something is missing that the form itself doesn't hold. */
  isIncomplete: boolean;
  /** Makes the account, and leaves the screen. */
  onData: (values: Values) => Promise<unknown>;
  children: ReactNode;
}

/** The page on which a manager makes an account for somebody. What the server refuses is told, and stays as typed. */
export const AccountForm = <Values extends FieldValues>(props: AccountFormProps<Values>) => {
  const { form, onData, children } = props;
  const { isSubmitting } = useFormState({ control: form.control });
  useFormButton(props.setButtons, form, { value: t('SAVE'), disabled: props.isIncomplete });

  const save = async (values: Values) => {
    try {
      await onData(values);
    } catch (error) {
      Alerts.alert(t('ERROR'), getErrorText(error));
      throw error;
    }
  };
  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <KeyboardScrollView>
        <Form form={form} onData={save} style={gStyles.pv8}>
          {children}
        </Form>
      </KeyboardScrollView>
      <PvSpinner visible={isSubmitting} />
    </PvPageContent>
  );
};
