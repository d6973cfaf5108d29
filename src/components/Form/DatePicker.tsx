import { useEffect } from 'react';
import { useWatch } from 'react-hook-form';
import { CondoTz } from '~/core/buildings';
import { PvDatePicker, type PvDatePickerProps } from '../PvDatePicker';
import { type DateRules, getCorrection, getMaximum, getMinimum, getPicked, readField } from './dateRules';
import { type FieldConfig, useField, useFormContext } from './FormContext';

interface DatePickerProps extends Partial<PvDatePickerProps> {
  mode: DateRules['mode'];
  config: FieldConfig & {
    /** The time field after which this one must lie. */
    minConfigName?: string;
    /** The date field that gives the day of a time. */
    dayConfigName?: string;
    /** In minutes. */
    minInterval?: number;
    maxHour?: string;
  };
}

const useValueAt = (path = ''): string | undefined => {
  const { control } = useFormContext().form;
  return useWatch({ control, name: path, disabled: !path });
};

/** A day or a time to come, kept as the servers write it. One that has passed moves on to what is possible. */
export const DatePicker = ({ config, mode, ...pickerProps }: DatePickerProps) => {
  const { name, minConfigName, dayConfigName, minInterval, maxHour } = config;
  const { form } = useFormContext();
  const { value, onChange, error } = useField(config);
  const start = useValueAt(minConfigName);
  const day = useValueAt(dayConfigName);
  const rules: DateRules = { mode, day, start, minInterval, maxHour };

  const correction = pickerProps.disabled ? undefined : getCorrection(value, rules);
  useEffect(() => {
    if (!correction) return;
    form.setValue(name, correction);
    void form.trigger(name);
  }, [correction, form, name]);

  return (
    <PvDatePicker
      mode={mode}
      date={readField(value, rules)?.toDate()}
      onDateChange={(date) => onChange(getPicked(date, rules))}
      minimumDate={getMinimum(rules).toDate()}
      maximumDate={getMaximum(rules)?.toDate()}
      timezone={CondoTz.instance.getTZ()}
      customError={error}
      {...pickerProps}
    />
  );
};
