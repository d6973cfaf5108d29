export type PickerMode = 'date' | 'time' | 'datetime';
type MinuteInterval = 1 | 2 | 3 | 4 | 5 | 6 | 10 | 12 | 15 | 20 | 30;

/** What can be chosen. */
export interface PickerBounds {
  minimumDate?: Date;
  maximumDate?: Date;
  minuteInterval?: MinuteInterval;
}

export interface DatePickersProps extends PickerBounds {
  value: Date;
  mode: PickerMode;
  /** The zone whose clocks are read, by its name. */
  timeZone: string;
  /** The language of the names of days and months. */
  locale: string;
  onChange: (date: Date) => void;
  /** Pickers that are dialogs close by themselves. */
  onClose: () => void;
  'aria-label'?: string;
}
