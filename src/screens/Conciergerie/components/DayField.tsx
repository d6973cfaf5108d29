import { useState } from 'react';
import { getCalendarDay } from '~/components/PvCalendar';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvRowButton } from '~/components/PvRowButton';
import { DateFormat, getBuildingDay, getLocalDate } from '~/core/dates';
import { color } from '~/theme';
import { t } from '~/translations';

interface DayFieldProps {
  /** "YYYY-MM-DD", or nothing yet. */
  day: string;
  /** Have a dot in the calendar. */
  openDays: readonly string[];
  onChange: (day: string) => void;
}

/** Asks for a day from today on. */
export const DayField = ({ day, openDays, onChange }: DayFieldProps) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PvRowButton
        required
        borderBottom
        title={t('DATE')}
        rightText={getLocalDate(day || null, DateFormat.DATE) || t('SELECT_DATE')}
        rightTextStyle={!day && { color: color.text.lightGray }}
        arrowColor={color.outline.iconSecondaryGray}
        onPress={() => setOpen(true)}
      />
      <PvCalendarModal
        visible={isOpen}
        selectedDate={day}
        defaultIsToday={false}
        minDate={getBuildingDay()}
        eventDates={openDays.map(getCalendarDay)}
        onDateChange={({ dateString }) => {
          setOpen(false);
          onChange(dateString);
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
};
