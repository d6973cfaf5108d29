import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';
import { getLimits, keepWithin } from './bounds';
import type { DatePickersProps } from './types';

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
      ...getLimits(bounds),
      minuteInterval: bounds.minuteInterval,
      onValueChange: (_event, date) => answer(date),
      onDismiss: leave,
      onError: leave,
    });
  });

export const DatePickers = (props: DatePickersProps) => {
  const open = useEffectEvent(async (signal: AbortSignal) => {
    const dialogs: Dialog[] = props.mode === 'datetime' ? ['date', 'time'] : [props.mode];
    let chosen: Date | undefined = props.value;
    for (const dialog of dialogs) {
      chosen = chosen && (await ask(dialog, chosen, props));
      if (signal.aborted) return;
    }
    if (chosen) props.onChange(keepWithin(chosen, props)); // the dialog for the time knows no bounds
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
