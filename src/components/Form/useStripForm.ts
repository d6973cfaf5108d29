import { useEffect, useState } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';
import { t } from '~/translations';
import { type FormOptions, useForm } from './useForm';

/** Without their texts, so that the fields are only marked. */
const mark = <Faults extends object>(faults: Faults) =>
  Object.fromEntries(Object.entries(faults).map(([name, fault]) => [name, fault && ''])) as Faults;

/** A form with the text of its strip: what is wrong with the field that was changed last, or with what was sent. */
export const useStripForm = <Values extends FieldValues>(options: Required<FormOptions<Values>>) => {
  const { defaultValues, validate } = options;
  const form = useForm({ defaultValues, validate: (values: Values) => mark(validate(values)) });
  const [error, setError] = useState<string>();
  const tellFault = (name: FieldPath<Values>, values = form.getValues()) => {
    const fault: string | undefined = validate(values)[name];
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
