import { type UseFormReturn, useWatch } from 'react-hook-form';
import { useFormContext } from '~/components/Form/FormContext';
import type { EventValues } from '../eventValues';

/** The editor's values for a part of it, which may change several at once. */
export const useEventForm = () => {
  const form: UseFormReturn<EventValues> = useFormContext().form;
  const values = useWatch({ control: form.control }) as EventValues;
  const change = (changes: Partial<EventValues>) => {
    for (const name of Object.keys(changes) as (keyof EventValues)[]) form.setValue(name, changes[name]);
    void form.trigger([]); // whether it can be sent, without a complaint about what wasn't touched
  };
  return { values, change };
};
