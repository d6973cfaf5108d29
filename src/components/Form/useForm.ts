import {
  type DefaultValues,
  type FieldErrors,
  type FieldPath,
  type FieldValues,
  set,
  useForm as useLibraryForm,
} from 'react-hook-form';

export interface FormOptions<Values extends FieldValues> {
  defaultValues: DefaultValues<Values>;
  /**
   * What is wrong, by the path of the field: the translation key of the text to show under it, or an empty text that
   * only marks the field. "root" is for what no field can help, as when nothing has changed.
   */
  validate?: (values: Values) => Partial<Record<FieldPath<Values> | 'root', string>>;
}

/** Holds the values, errors and flags of a form, which `Form` binds to its fields. */
export const useForm = <Values extends FieldValues>({ defaultValues, validate }: FormOptions<Values>) =>
  useLibraryForm<Values, unknown, Values>({
    defaultValues,
    mode: 'onChange',
    resolver: (values) => {
      const errors: FieldErrors<Values> = {};
      for (const [path, message] of Object.entries(validate?.(values) ?? {})) {
        if (message !== undefined) set(errors, path, { type: 'validate', message });
      }
      return Object.keys(errors).length > 0 ? { values: {}, errors } : { values, errors: {} };
    },
  });
