import type { ReactNode } from 'react';
import type { FieldValues, UseFormReturn } from 'react-hook-form';
import { Keyboard, StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '~/platform/keyboard';
import { getErrorText } from '~/server/errorText';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { Alerts } from '../alerts';
import { PvSpinner } from '../PvSpinner';
import { Form } from './Form';

interface PostFormProps<Values extends FieldValues> {
  form: UseFormReturn<Values>;
  /** Publishes what was written, and leaves the screen. */
  onData: (values: Values) => Promise<unknown>;
  /** Tells why values that are right in themselves can't be published now. */
  findObstacle?: (values: Values) => string | undefined;
  children: ReactNode;
}

/** The form that fills a screen on which somebody writes. What can't be published is told, and stays to be sent again. */
export const PostForm = <Values extends FieldValues>({
  form,
  onData,
  findObstacle,
  children,
}: PostFormProps<Values>) => {
  const publish = async (values: Values) => {
    Keyboard.dismiss();
    const obstacle = findObstacle?.(values);
    if (obstacle) {
      Alerts.alert('', obstacle);
      throw new Error(obstacle);
    }
    try {
      await onData(values);
    } catch (error) {
      Alerts.alert(t('MSG_POST_ERROR_TITLE'), getErrorText(error));
      throw error;
    }
  };
  return (
    <View style={styles.page}>
      <KeyboardScrollView>
        <Form form={form} onData={publish} style={styles.form}>
          {children}
        </Form>
      </KeyboardScrollView>
      <PvSpinner visible={form.formState.isSubmitting} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  form: { gap: wx(16), padding: wx(16) },
});
