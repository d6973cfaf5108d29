import { readDate } from '~/core/dates';
import { withLabel } from '~/core/texts';
import { type AttendanceStatusEntry, getStatusTranslation } from '~/server/attendance';
import { t } from '~/translations';
import type { MarkedDay } from './attendanceTypes';

interface LabelledDay {
  day: string;
  /** Unknown while it is being loaded. */
  marking?: MarkedDay;
  statusList: readonly AttendanceStatusEntry[];
  isLocked?: boolean;
  /** Of a typical week, not of a month. */
  isWeekday?: boolean;
}

/** All that the cell of a day shows by emoji, dots and colours, in words. */
export const getDayLabel = ({ day, marking, statusList, isLocked, isWeekday }: LabelledDay) => {
  const name = (status?: string | null) => getStatusTranslation(status ?? '', statusList);
  const isHalved = marking?.morning || marking?.afternoon;
  return [
    readDate(day).format(isWeekday ? 'dddd' : t('DATE_FORMAT_FULL')),
    isHalved && withLabel(t('MORNING'), name(marking.morning)),
    isHalved && withLabel(t('AFTERNOON'), name(marking.afternoon)),
    marking && !isHalved && name(marking.fullday),
    isLocked && t('ATTENDANCE__DAY_LOCKED'),
    marking?.showBlocked && t('ATTENDANCE__DAY_FULL'),
    marking?.showWarning && t('ATTENDANCE__DAY_NEARLY_FULL'),
  ]
    .filter(Boolean)
    .join(', ');
};
