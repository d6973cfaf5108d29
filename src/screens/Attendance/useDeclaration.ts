import { useState } from 'react';
import { showToast } from '~/components/alerts';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { getErrorText, tellFailure } from '~/server/errorText';
import { t } from '~/translations';
import { applyDefaultWeek, hasDefaultWeek } from './applyDefaultWeek';
import { defaultMarkedDay, getMonthOf } from './attendanceRules';
import type { DayStatus, MarkedDay, MarkedDays } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { declareDays, refreshOccupation } from './declarationService';
import { AttendanceRemainingDays } from './remainingDays';
import { useDisabledStatus } from './useDisabledStatus';

interface Chosen {
  selectedDates: readonly string[];
  markedDays: MarkedDays;
  /** The chosen days have been declared. */
  onDeclared: () => void;
}

/** Declares the chosen days through the sheet with the statuses, or a whole week as it usually is. */
export const useDeclaration = ({ selectedDates, markedDays, onDeclared }: Chosen) => {
  const condoId = useCondo().id ?? '';
  const { config, date } = useAttendanceContext();
  const { disabledKind, isComputing, check } = useDisabledStatus();
  const { isBusy, attempt } = useAttempt();
  const [isSheetOpen, setSheetOpen] = useState(false);
  /** What the sheet is about: it slides out with the same days, whatever is selected by then. */
  const [sheet, setSheet] = useState<{ days: readonly string[]; attendance: MarkedDay; opening: number }>();

  const openSheet = () => {
    const [day = ''] = selectedDates;
    const attendance = (selectedDates.length === 1 && markedDays[day]) || defaultMarkedDay;
    void check(selectedDates, markedDays);
    setSheet({ days: selectedDates, attendance, opening: (sheet?.opening ?? 0) + 1 });
    setSheetOpen(true);
  };

  const save = (value: DayStatus) =>
    attempt(async () => {
      const declaring = sheet && declareDays(condoId, sheet.days, value, sheet.attendance);
      const refusal = await declaring?.catch((doubt) => getErrorText(doubt));
      setSheetOpen(false); // a toast lies under it
      refreshOccupation(); // after a refusal too: the building may have filled up meanwhile
      if (refusal) showToast({ type: 'error', text: refusal });
      else onDeclared();
    });

  const applyWeek = () => {
    if (!config || !hasDefaultWeek(config.defaultWeek)) {
      return showToast({ type: 'warning', text: t('ATTENDANCE__FILL_DEFAULT_WEEK') });
    }
    const declare = (value: DayStatus, day: string) =>
      declareDays(condoId, [day], value, markedDays[day] ?? defaultMarkedDay);
    const findRemainingDays = async () =>
      (await AttendanceRemainingDays.getRemaingDays([date]))[getMonthOf(date)]?.count;
    void attempt(async () => {
      const outcome = await applyDefaultWeek({ config, selectedDay: date, markedDays, findRemainingDays, declare });
      showToast(outcome);
      refreshOccupation();
    }, tellFailure);
  };

  return {
    isBusy,
    applyWeek,
    openSheet,
    closeSheet: () => setSheetOpen(false),
    isSheetOpen,
    /** For `AttendanceUpdateStatus`, which begins anew at each opening. */
    sheet: sheet && {
      opening: sheet.opening,
      dates: sheet.days,
      currentValue: sheet.attendance,
      loading: isBusy || isComputing,
      forcedDisableStatus: disabledKind,
      updateAttendance: save,
    },
  };
};
