import { useCallback, useLayoutEffect, useState } from 'react';
import { toggleValue } from '~/core/values';
import { getMonthOf } from './attendanceRules';
import { useAttendanceContext } from './Context/attendanceContext';

/** The day of the calendar or, where several can be chosen, those of the month. */
export const useSelection = () => {
  const { date, setDate, setMonth, isWeekMode, setWeekMode } = useAttendanceContext();
  const [isMultipleAsked, setMultipleAsked] = useState(false);
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const isMultiple = isMultipleAsked && !isWeekMode;

  // The week is that of the day, whichever month has been looked at.
  useLayoutEffect(() => {
    if (isWeekMode) setMonth(getMonthOf(date));
  }, [isWeekMode, date, setMonth]);

  const press = useCallback(
    (day: string) => {
      if (isMultiple) {
        setChosen((days) => toggleValue(days, day));
      } else {
        setDate(day);
        setWeekMode(true);
      }
    },
    [isMultiple, setDate, setWeekMode],
  );
  const setMultiple = (next: boolean) => {
    setMultipleAsked(next);
    setChosen([]);
    setWeekMode(!next);
  };
  return { selectedDates: isMultiple ? chosen : [date], isMultiple, setMultiple, press, clear: () => setChosen([]) };
};
