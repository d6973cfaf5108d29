import { useEffect, useRef, useState } from 'react';
import { fromClockReading, toClockReading } from '../timeZones';
import type { DatePickersProps, PickerMode } from './types';

export type { PickerBounds, PickerMode } from './types';

export const pickerHeight = 60;

/** The browser's field, and its part of "YYYY-MM-DDTHH:mm". */
const kinds: Record<PickerMode, { type: string; part: [start: number, end: number] }> = {
  date: { type: 'date', part: [0, 10] },
  time: { type: 'time', part: [11, 16] },
  datetime: { type: 'datetime-local', part: [0, 16] },
};

/** The browser's own field, which shows its pickers at once where it may. */
export const DatePickers = ({ value, mode, timeZone, onChange, ...props }: DatePickersProps) => {
  const { minimumDate, maximumDate, minuteInterval = 1 } = props;
  const step = minuteInterval * 60;
  const { type, part } = kinds[mode];
  const input = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState<string>();

  useEffect(() => {
    input.current?.focus();
    try {
      input.current?.showPicker();
    } catch {
      // Only allowed right after a press: the field itself can always be used.
    }
  }, []);

  const readClock = (date: Date) => new Date(toClockReading(date.getTime(), timeZone)).toISOString().slice(0, 16);
  const write = (date: Date) => readClock(date).slice(...part);
  const read = (text: string) => {
    const clock = readClock(value);
    const moment = { date: text + clock.slice(10), time: clock.slice(0, 11) + text, datetime: text }[mode];
    return new Date(fromClockReading(Date.parse(`${moment}Z`), timeZone));
  };
  // The steps are counted from the minimum, so that must be one of them.
  const firstStep = minimumDate && new Date(Math.ceil(minimumDate.getTime() / 1000 / step) * step * 1000);
  const minimum = mode === 'date' ? minimumDate : firstStep;
  // A field for the time alone knows no days: a bound on another day is none.
  const writeBound = (bound?: Date) =>
    bound && (mode !== 'time' || readClock(bound).slice(0, 10) === readClock(value).slice(0, 10)) && write(bound);
  const change = (field: HTMLInputElement) => {
    setTyped(field.value);
    if (field.value && field.validity.valid) onChange(read(field.value));
  };

  return (
    <input
      ref={input}
      type={type}
      aria-label={props['aria-label']}
      value={typed ?? write(value)}
      min={writeBound(minimum) || earliest[mode]}
      max={writeBound(maximumDate) || undefined}
      step={mode === 'date' ? undefined : step}
      onChange={(event) => change(event.currentTarget)}
      onBlur={() => setTyped(undefined)} // what can't be chosen gives way to the value
      style={{
        height: 44,
        margin: '8px 16px',
        border: 0,
        background: 'none',
        font: '16px ABCMarfa-Regular, system-ui, sans-serif',
      }}
    />
  );
};

/** While a year is being typed, it begins with noughts. */
const earliest: Record<PickerMode, string | undefined> = {
  date: '1900-01-01',
  time: undefined,
  datetime: '1900-01-01T00:00',
};
