import type { ReactNode } from 'react';
import type { FieldValues } from 'react-hook-form';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { PvErrorBox } from '../PvErrorBox';
import { PvPageContent } from '../PvPageContent';
import { PvSpinner } from '../PvSpinner';
import { Form, type FormProps } from './Form';

export interface FormPageProps<Values extends FieldValues>
  extends Pick<FormProps<Values>, 'form' | 'onData' | 'onFailure' | 'allowMultipleSubmit'> {
  children: ReactNode;
  /** What is wrong, in a strip that stays in sight over the fields. */
  error?: string;
  /** Stays in sight under the fields. Without it, the form's button is in the top bar. */
  button?: ReactNode;
  /** Covers the page with a spinner; by itself while the form is sent, unless the `button` shows that. */
  isBusy?: boolean;
  /** Of the fields. Rows bring margins of their own; for all others there is `gStyles.ph16`. */
  style?: StyleProp<ViewStyle>;
}

/** The form that fills a screen. */
export const FormPage = <Values extends FieldValues>({
  form,
  children,
  error,
  button,
  isBusy = !button && form.formState.isSubmitting,
  style,
  ...formProps
}: FormPageProps<Values>) => (
  <PvPageContent border iphoneXMargin={!button} style={gStyles.utils.mainBackground}>
    <PvErrorBox text={error} />
    <Form form={form} {...formProps} style={gStyles.utils.flex1}>
      <KeyboardScrollView contentContainerStyle={[styles.fields, style]}>{children}</KeyboardScrollView>
      {button && <View style={styles.bar}>{button}</View>}
    </Form>
    <PvSpinner visible={isBusy} />
  </PvPageContent>
);

const styles = StyleSheet.create({
  fields: { gap: wx(16), paddingVertical: wx(16) },
  bar: { ...gStyles.border.top, padding: wx(16) },
});
