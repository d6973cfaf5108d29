/*
 * Holds the two dates that bound the statistics and gives a setter for each, which leaves the
 * other date alone.
 */
import { useState } from 'react';
import { dayjs } from '~/core/dates';

export interface Period {
  startDate: Date;
  endDate: Date;
}

/** The month until now, until the user picks other dates. */
export const usePeriod = () => {
  // The initializer runs on the first render only, so the end stays put while time passes.
  const [period, setPeriod] = useState<Period>(() => {
    const endDate = new Date();
    return { startDate: dayjs(endDate).subtract(1, 'month').toDate(), endDate };
  });
  return {
    ...period,
    onStartDatePicked: (startDate: Date) => setPeriod({ ...period, startDate }),
    onEndDatePicked: (endDate: Date) => setPeriod({ ...period, endDate }),
  };
};
