import type { ReactNode } from 'react';
import type { FieldValues, UseFormReturn } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { Form } from '~/components/Form';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { KeyboardScrollView } from '~/platform/keyboard';
import { wx } from '~/theme';

interface EditingFormProps<Values extends FieldValues> {
  form: UseFormReturn<Values>;
  /** Why the latest attempt has failed. */
  error?: string;
  onData: (values: Values) => Promise<unknown>;
  children: ReactNode;
}

/** The form that fills a screen, with a strip over it for what went wrong. */
export const EditingForm = <Values extends FieldValues>({
  form,
  error,
  onData,
  children,
}: EditingFormProps<Values>) => (
  <PvPageContent border>
    <PvErrorBox text={error} />
    <KeyboardScrollView>
      <Form form={form} onData={onData} style={styles.form}>
        {children}
      </Form>
    </KeyboardScrollView>
    <PvSpinner visible={form.formState.isSubmitting} />
  </PvPageContent>
);

const styles = StyleSheet.create({ form: { gap: wx(16), padding: wx(16) } });
