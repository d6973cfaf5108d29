import { useCallback, useMemo, useState } from 'react';
import { getWeek } from '~/components/PvCalendar';
import { toISOShortDate } from '~/core/dates';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { dayStatusToCalendarMarking, getWeekDay } from '../attendanceRules';
import type { AttendanceDefaultWeek, DayStatus } from '../attendanceTypes';
import { AttendanceCalendarWeek } from './AttendanceCalendarWeek';
import { AttendanceUpdateStatus } from './AttendanceUpdateStatus';
import { PvAttendanceBottomSheet } from './PvAttendanceBottomSheet';

interface SettingsWeekProps {
  /** All seven days. */
  defaultWeek: readonly AttendanceDefaultWeek[];
  policy?: UserPolicyRulesConfigFragment;
  editDefaultWeek: (weekday: number, chosen: DayStatus) => void;
}

/** The days of the typical week, each of which opens the statuses. */
export const SettingsWeek = ({ defaultWeek, policy, editDefaultWeek }: SettingsWeekProps) => {
  // Days of the present week stand for the weekdays.
  const [week] = useState(() => getWeek(toISOShortDate(new Date())));
  const [edited, setEdited] = useState<string>();
  const [isEditing, setEditing] = useState(false);
  const markedDays = useMemo(() => {
    const statusOf = (day: string) => defaultWeek.find((entry) => entry.day === getWeekDay(day))?.status;
    return Object.fromEntries(week.map((day) => [day, dayStatusToCalendarMarking(statusOf(day))]));
  }, [week, defaultWeek]);
  const edit = useCallback((day: string) => {
    setEdited(day);
    setEditing(true);
  }, []);

  return (
    <>
      <AttendanceCalendarWeek
        selectedDay={week[0] ?? ''}
        pressedDay={edited ?? null}
        markedDays={markedDays}
        disableSwipe
        disableNumbers
        disableNotWorked
        onDayPress={edit}
      />
      <PvAttendanceBottomSheet visible={isEditing} onTouchOutside={() => setEditing(false)}>
        {edited && (
          <AttendanceUpdateStatus
            key={`${edited} ${isEditing}`}
            dates={[edited]}
            currentValue={markedDays[edited]}
            simpleMode
            weekDayTitle
            policy={policy}
            defaultWeek={defaultWeek}
            updateAttendance={(chosen) => {
              editDefaultWeek(getWeekDay(edited), chosen);
              setEditing(false);
            }}
          />
        )}
      </PvAttendanceBottomSheet>
    </>
  );
};
