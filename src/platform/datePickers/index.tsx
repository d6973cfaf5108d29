import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { getLimits, isWithin } from './bounds';
import type { DatePickersProps } from './types';

export type { PickerBounds, PickerMode } from './types';

/** How high the pickers are that lie in the page; 0 where they are dialogs. */
export const pickerHeight = 216;

/**
 * Counts how often the wheels have to be made anew. They take a new date before its new limits, and would hold it within
 * the old ones: a time of tomorrow would stand on the last one of today.
 */
const useRenewals = ({ value, ...bounds }: Pick<DatePickersProps, 'value' | 'minimumDate' | 'maximumDate'>) => {
  const limits = getLimits(bounds);
  const content = [value, limits.minimumDate, limits.maximumDate].map((date) => date?.getTime()).join();
  const [shown, setShown] = useState({ content, limits, renewals: 0 });
  if (content === shown.content) return shown.renewals;
  const isHeldBack = isWithin(value, limits) && !isWithin(value, shown.limits);
  const renewals = shown.renewals + (isHeldBack ? 1 : 0);
  setShown({ content, limits, renewals });
  return renewals;
};

/** The phone's own way to choose a date, a time or both, open as long as it is there. */
export const DatePickers = ({ timeZone, onChange, onClose: _, ...props }: DatePickersProps) => (
  <DateTimePicker
    key={useRenewals(props)}
    {...props}
    {...getLimits(props)}
    display="spinner"
    themeVariant="light"
    timeZoneName={timeZone}
    onValueChange={(_event, date) => onChange(date)}
    style={{ height: pickerHeight, alignSelf: 'center' }} // it has a width of its own
  />
);
