import type { Control, FieldValues } from 'react-hook-form';

const submissions = new WeakMap<object, () => void>();

/** A drawn `Form` says how it is submitted. */
export const provideSubmission = (control: object, submit: () => void) => void submissions.set(control, submit);

/** Submits a drawn form from outside of it, as a button in it does. */
export const submitForm = <Values extends FieldValues>({ control }: { control: Control<Values> }) =>
  submissions.get(control)?.();
