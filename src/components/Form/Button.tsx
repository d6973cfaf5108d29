import { useFormState } from 'react-hook-form';
import { PvButton, type PvButtonProps } from '../PvButton';
import { useFormContext } from './FormContext';

interface ButtonProps extends PvButtonProps {
  /** "submit" sends the form; any other button calls its `onPress`. */
  type?: string;
  /** Waits until something in the form has changed. Once it was sent, all may also go back to what it was. */
  disableIfUntouched?: boolean;
  /** Can be pressed while the form isn't valid; not for submitting. */
  alwaysEnabled?: boolean;
}

export const Button = ({ type, onPress, disableIfUntouched, alwaysEnabled, ...buttonProps }: ButtonProps) => {
  const { form, onSubmit } = useFormContext();
  const { isValid, isSubmitted, dirtyFields } = useFormState({ control: form.control });
  const isUntouched = !isSubmitted && Object.keys(dirtyFields).length === 0;
  const isSubmit = type === 'submit';
  const disabled = isSubmit ? !isValid || (disableIfUntouched && isUntouched) : !isValid && !alwaysEnabled;
  return <PvButton useDisabledStyle disabled={disabled} {...buttonProps} onPress={isSubmit ? onSubmit : onPress} />;
};
