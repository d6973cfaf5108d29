import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';
import type { DatePickersProps, PickerBounds } from './types';

export type { PickerBounds, PickerMode } from './types';

export const pickerHeight = 0;

type Dialog = 'date' | 'time';

/** Nothing when the user leaves the dialog. */
const ask = (mode: Dialog, value: Date, { timeZone, ...bounds }: DatePickersProps) =>
  new Promise<Date | undefined>((answer) => {
    const leave = () => answer(undefined);
    DateTimePickerAndroid.open({
      mode,
      value,
      timeZoneName: timeZone,
      minimumDate: bounds.minimumDate,
      maximumDate: bounds.maximumDate,
      minuteInterval: bounds.minuteInterval,
      onValueChange: (_event, date) => answer(date),
      onDismiss: leave,
      onError: leave,
    });
  });

/** The dialog for the time knows no bounds. */
const keepWithin = (date: Date, { minimumDate, maximumDate, minuteInterval }: PickerBounds) => {
  if (minimumDate && date < minimumDate) {
    const step = (minuteInterval ?? 1) * 60_000;
    const earliest = new Date(Math.ceil(minimumDate.getTime() / step) * step);
    return maximumDate && earliest > maximumDate ? minimumDate : earliest;
  }
  return maximumDate && date > maximumDate ? maximumDate : date;
};

export const DatePickers = (props: DatePickersProps) => {
  const open = useEffectEvent(async (signal: AbortSignal) => {
    const dialogs: Dialog[] = props.mode === 'datetime' ? ['date', 'time'] : [props.mode];
    let chosen: Date | undefined = props.value;
    for (const dialog of dialogs) {
      chosen = chosen && (await ask(dialog, chosen, props));
      if (signal.aborted) return;
    }
    if (chosen) props.onChange(keepWithin(chosen, props));
    props.onClose();
  });

  useEffect(() => {
    const opening = new AbortController();
    void open(opening.signal);
    return () => {
      opening.abort();
      void DateTimePickerAndroid.dismiss('date');
      void DateTimePickerAndroid.dismiss('time');
    };
  }, []);
  return null;
};
