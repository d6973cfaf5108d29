import type { DatePickersProps, PickerBounds } from './types';

type Limits = Pick<PickerBounds, 'minimumDate' | 'maximumDate'>;

/** The phones' pickers fail when the earliest date lies after the latest: without that one, something can be chosen. */
export const getLimits = ({ minimumDate, maximumDate }: Limits): Limits => ({
  minimumDate,
  maximumDate: minimumDate && maximumDate && minimumDate > maximumDate ? undefined : maximumDate,
});

export const isWithin = (date: Date, { minimumDate, maximumDate }: Limits) =>
  !(minimumDate && date < minimumDate) && !(maximumDate && date > maximumDate);

/** The date, or the nearest one that the limits and the picker's steps allow. */
export const keepWithin = (date: Date, { mode, minuteInterval = 1, ...bounds }: Omit<DatePickersProps, 'value'>) => {
  const limits = getLimits(bounds);
  if (isWithin(date, limits)) return date;
  const { minimumDate, maximumDate = date } = limits;
  const isEarly = minimumDate && date < minimumDate;
  const limit = isEarly ? minimumDate : maximumDate;
  if (mode === 'date') return limit;
  const step = minuteInterval * 60_000;
  const steps = limit.getTime() / step;
  const nearest = new Date((isEarly ? Math.ceil(steps) : Math.floor(steps)) * step);
  return isWithin(nearest, limits) ? nearest : limit;
};
