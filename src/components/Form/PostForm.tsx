import type { FieldValues } from 'react-hook-form';
import { Keyboard } from 'react-native';
import { tellUnsent } from '~/server/errorText';
import { gStyles } from '~/theme';
import { Alerts } from '../alerts';
import { FormPage, type FormPageProps } from './FormPage';

interface PostFormProps<Values extends FieldValues> extends Pick<FormPageProps<Values>, 'form' | 'children'> {
  /** Publishes what was written, and leaves the screen. */
  onData: (values: Values) => Promise<unknown>;
  /** Tells why values that are right in themselves can't be published now. */
  findObstacle?: (values: Values) => string | undefined;
}

/** The page on which somebody writes. What can't be published is told, and stays to be sent again. */
export const PostForm = <Values extends FieldValues>({ onData, findObstacle, ...page }: PostFormProps<Values>) => {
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
      tellUnsent(error);
      throw error;
    }
  };
  return <FormPage {...page} onData={publish} style={gStyles.ph16} />;
};
