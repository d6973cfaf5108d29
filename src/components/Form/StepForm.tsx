import { type ReactNode, useEffect, useState } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { KeyboardScrollView } from '~/platform/keyboard';
import { wx } from '~/theme';
import { t } from '~/translations';
import { PvErrorBox } from '../PvErrorBox';
import { PvPageContent } from '../PvPageContent';
import { PvSpinner } from '../PvSpinner';
import { Form, type FormProps } from './Form';
import { ManagerInput } from './fields';
import { type FormOptions, useForm } from './useForm';

/** A form with the text that tells what is wrong: with the field that was changed last, or with what was sent. */
export const useStepForm = <Values extends FieldValues>(options: FormOptions<Values>) => {
  const form = useForm(options);
  const [error, setError] = useState<string>();
  const tellFault = (name: FieldPath<Values>, values = form.getValues()) => {
    const fault: string | undefined = options.validate?.(values)[name];
    setError(fault && t(fault));
  };
  useEffect(
    () =>
      form.subscribe({
        formState: { values: true },
        callback: ({ name, values }) => name && tellFault(name as FieldPath<Values>, values),
      }),
    [form],
  );
  return { form, error, setError, tellFault };
};

interface StepFormProps<Values extends FieldValues> extends Pick<FormProps<Values>, 'form' | 'onData'> {
  error?: string;
  isBusy?: boolean;
  children: ReactNode;
}

/** The form that fills a screen and leads to a further one. It can be sent again when the user comes back to it. */
export const StepForm = <Values extends FieldValues>({
  form,
  onData,
  error,
  isBusy = false,
  children,
}: StepFormProps<Values>) => (
  <PvPageContent border>
    <PvErrorBox text={error} />
    <KeyboardScrollView>
      <Form form={form} onData={onData} allowMultipleSubmit style={styles.form}>
        {children}
      </Form>
    </KeyboardScrollView>
    <PvSpinner visible={isBusy} />
  </PvPageContent>
);

/** A text of such a form. What is wrong with it stands over the form. */
export const StepInput = (props: Parameters<typeof ManagerInput>[0]) => <ManagerInput {...props} error={undefined} />;

const styles = StyleSheet.create({ form: { gap: wx(8), padding: wx(16) } });
