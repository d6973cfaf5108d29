import DateTimePicker from '@react-native-community/datetimepicker';
import type { DatePickersProps } from './types';

export type { PickerBounds, PickerMode } from './types';

/** How high the pickers are that lie in the page; 0 where they are dialogs. */
export const pickerHeight = 216;

/** The phone's own way to choose a date, a time or both, open as long as it is there. */
export const DatePickers = ({ timeZone, onChange, onClose: _, ...props }: DatePickersProps) => (
  <DateTimePicker
    {...props}
    display="spinner"
    themeVariant="light"
    timeZoneName={timeZone}
    onValueChange={(_event, date) => onChange(date)}
    style={{ height: pickerHeight, alignSelf: 'center' }} // it has a width of its own
  />
);
