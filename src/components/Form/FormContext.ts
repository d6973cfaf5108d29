import { createContext, useContext } from 'react';
import { type UseFormReturn, useController } from 'react-hook-form';
import { t } from '~/translations';

interface FormContextValue {
  // biome-ignore lint/suspicious/noExplicitAny: the fields know only their own path in the values.
  form: UseFormReturn<any>;
  onSubmit: () => void;
}

export const FormContext = createContext<FormContextValue | undefined>(undefined);

export const useFormContext = () => {
  const context = useContext(FormContext);
  if (!context) throw new Error('A field of a form stands outside of any form');
  return context;
};

/** Where a field finds its value. */
export interface FieldConfig {
  /** The path in the form's values, as in "fields.3.value". */
  name: string;
}

/** Binds a control to its field. The default value counts where the form gives the field none. */
export const useField = ({ name }: FieldConfig, defaultValue?: unknown) => {
  const { control } = useFormContext().form;
  const { field, fieldState } = useController({ name, control, defaultValue });
  const message = fieldState.error?.message;
  return { ...field, isWrong: fieldState.invalid, error: message ? t(message) : undefined };
};
