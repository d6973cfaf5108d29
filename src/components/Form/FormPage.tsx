import type { ReactNode } from 'react';
import type { FieldValues } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { PvPageContent } from '../PvPageContent';
import { Form, type FormProps } from './Form';

interface FormPageProps<Values extends FieldValues>
  extends Pick<FormProps<Values>, 'form' | 'onData' | 'allowMultipleSubmit'> {
  children: ReactNode;
  /** Stays in sight under the fields. */
  button: ReactNode;
}

/** The form that fills a screen, with its button always at hand. */
export const FormPage = <Values extends FieldValues>({ children, button, ...formProps }: FormPageProps<Values>) => (
  <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackground}>
    <Form {...formProps} style={gStyles.utils.flex1}>
      <KeyboardScrollView contentContainerStyle={styles.fields}>{children}</KeyboardScrollView>
      <View style={styles.bar}>{button}</View>
    </Form>
  </PvPageContent>
);

const styles = StyleSheet.create({
  fields: { gap: wx(12), paddingVertical: wx(16) },
  bar: { ...gStyles.border.top, padding: wx(16) },
});
