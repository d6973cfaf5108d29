import { parseUnicodeToEmoji } from '~/core/texts';
import { type AttendanceStatusEntry, getStatusTranslation } from '~/server/attendance';
import { t } from '~/translations';

interface Declaration {
  value?: string | null;
  /** The building where it applies. */
  condoId?: string | null;
}

interface AttendanceItem {
  text: string;
  emoji?: string;
  /** Of a day on which nobody works. */
  isOff?: boolean;
}

interface Surroundings {
  condoId?: string | null;
  /** Sunday is 0. */
  weekday: number;
  workingDays: readonly number[];
  statusList: readonly AttendanceStatusEntry[];
}

/** One line for a whole day, or one for the morning and one for the afternoon. */
export const describeAttendance = (declarations: readonly Declaration[], surroundings: Surroundings) => {
  const { condoId, weekday, workingDays, statusList } = surroundings;
  const [day, afternoon] = declarations;
  const isUndeclared = !day?.value || ['undeclared', 'no_working_day'].includes(day.value);
  if (day && !afternoon && isUndeclared && !workingDays.includes(weekday)) {
    return [{ text: t('ATTENDANCE__STATUS_NO_WROKING_DAY'), isOff: true }];
  }
  return declarations.slice(0, 2).map(({ value, condoId: place }): AttendanceItem => {
    const isElsewhere = value === 'onSite' && place && place !== condoId;
    const key = isElsewhere ? `onSite - ${place}` : value || 'undeclared';
    const code = statusList.find(({ _id }) => _id === key)?.emojiCode;
    return { text: getStatusTranslation(key, statusList), emoji: code ? parseUnicodeToEmoji(code) : undefined };
  });
};
