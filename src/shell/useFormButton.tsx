import { type FieldValues, type UseFormReturn, useFormState } from 'react-hook-form';
import { submitForm } from '~/components/Form';
import type { NavigationObject } from '~/navigation/types';
import { t } from '~/translations';
import { type DoneButtonProps, useDoneButton } from './useDoneButton';

interface Options extends DoneButtonProps {
  /** Waits until something in the form has changed. */
  disableIfUntouched?: boolean;
}

/** Puts the button into the top bar that sends the screen's form, as one in the form would. */
export const useFormButton = <Values extends FieldValues>(
  setButtons: NavigationObject['setButtons'] | undefined,
  form: UseFormReturn<Values>,
  { disabled, disableIfUntouched, value = t('SEND'), ...button }: Options = {},
) => {
  const { isValid, isSubmitting, isSubmitted, dirtyFields } = useFormState({ control: form.control });
  const isUntouched = !isSubmitted && Object.keys(dirtyFields).length === 0;
  const isWaiting = disabled || !isValid || isSubmitting || (disableIfUntouched && isUntouched);
  useDoneButton(setButtons, () => submitForm(form), { ...button, value, disabled: isWaiting });
};
