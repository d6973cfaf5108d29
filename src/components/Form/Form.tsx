import { useEffect, useMemo, useRef } from 'react';
import type { FieldValues, UseFormReturn } from 'react-hook-form';
import { View, type ViewProps } from 'react-native';
import { useAttempt } from '~/core/hooks';
import { FormContext } from './FormContext';
import { provideSubmission } from './submission';

export interface FormProps<Values extends FieldValues> extends ViewProps {
  form: UseFormReturn<Values>;
  /** Receives the valid values. If it fails, the form can be submitted again as it stands. */
  onData?: (values: Values) => unknown;
  /** Tells the user why `onData` has failed. */
  onFailure?: (error: unknown) => unknown;
  /** Without it, the form is submitted until it succeeds, and then no more. */
  allowMultipleSubmit?: boolean;
}

/** Binds the fields and buttons in it to one form. */
export const Form = <Values extends FieldValues>({
  form,
  onData,
  onFailure,
  allowMultipleSubmit,
  ...viewProps
}: FormProps<Values>) => {
  const { attempt } = useAttempt();
  // As it was before the press: a submission that has begun already counts in the form's own state.
  const isDone = useRef(false);
  useEffect(
    () =>
      form.subscribe({
        formState: { errors: true }, // changes with each end of a submission, and with a reset
        callback: ({ isSubmitSuccessful = false }) => {
          isDone.current = isSubmitSuccessful;
        },
      }),
    [form],
  );

  const send = async (values: Values) => {
    try {
      await onData?.(values);
    } catch (error) {
      onFailure?.(error);
      form.setError('root', { type: 'submit', message: 'COMMON__ERROR' });
      await form.trigger([]); // the fields are as right as before
    }
  };
  const submit = async () => {
    if (isDone.current && !allowMultipleSubmit) return;
    await attempt(form.handleSubmit(send));
  };

  const latestSubmit = useRef(submit);
  useEffect(() => {
    latestSubmit.current = submit;
  });
  const context = useMemo(() => ({ form, onSubmit: () => void latestSubmit.current() }), [form]);
  useEffect(() => provideSubmission(form.control, context.onSubmit), [form, context]);
  return (
    <FormContext value={context}>
      <View {...viewProps} />
    </FormContext>
  );
};
