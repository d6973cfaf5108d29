import { useState } from 'react';
import { Text } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvCalendar, type PvCalendarProps } from '~/components/PvCalendar';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvCalendarWeek } from '~/components/PvCalendarWeek';
import { PvDatePicker, type PvDatePickerProps } from '~/components/PvDatePicker';
import { Case } from './Case';

const spring = { year: 2024, month: 5 };
const events = [3, 14, 15, 28].map((day) => ({ ...spring, day }));

/** Keeps the day as a screen does. */
const Month = ({ start, ...props }: { start?: string } & PvCalendarProps) => {
  const [day, setDay] = useState(start);
  return <PvCalendar {...props} current={day} onDayPress={({ dateString }) => setDay(dateString)} />;
};

const Picker = ({ start, ...props }: { start?: Date } & Partial<PvDatePickerProps>) => {
  const [date, setDate] = useState(start);
  return <PvDatePicker {...props} date={date} onDateChange={setDate} />;
};

const noon = new Date('2024-05-08T10:00:00Z');

export const Dates = () => {
  const [week, setWeek] = useState('2024-12-30');
  const [isOpen, setOpen] = useState(false);
  const [chosen, setChosen] = useState<string>();
  return (
    <>
      <Case name="a date, a time, both; off, wrong, in another time zone">
        <Picker title="Day of birth" withIcon hasArrowIcon isRequired maximumDate={new Date(2008, 0, 1)} />
        <Picker title="Arrival" start={noon} mode="time" minuteInterval={15} timezone="Europe/Paris" />
        <Picker title="Start" start={noon} mode="datetime" displayHours timezone="Europe/Paris" showPastDateError />
        <Picker title="In New York" start={noon} mode="datetime" displayHours timezone="America/New_York" />
        <Picker title="End" start={noon} disabled customError="The room is closed then" timezone="Europe/Paris" />
      </Case>
      <Case name="a month, with days that can't be chosen">
        <Month start="2024-05-08" markedDays={events} disabledDays={['sunday', '2024-05-09']} minDate="2024-05-02" />
      </Case>
      <Case name="only the marked days of this month">
        <Month start="2024-05-14" markedDays={events} disableEmptyDays hideExtraDays />
      </Case>
      <Case name="a month that loads">
        <PvCalendar current={null} />
      </Case>
      <Case name="a week: by itself, as the calendar shows it">
        <PvCalendarWeek
          selectedDay={week}
          markedDays={[{ year: 2025, month: 1, day: 1, dotColor: '#FE0900' }]}
          onDayPress={({ dateString }) => setWeek(dateString)}
        />
        <Month showCalendar hideArrows />
      </Case>
      <Case name="a day from a card">
        <PvButton title="Choose a day" borderFlat onPress={() => setOpen(true)} />
        <Text role="status">{`chosen: ${chosen ?? 'none'}`}</Text>
        <PvCalendarModal
          visible={isOpen}
          selectedDate="2024-05-08"
          eventDates={events}
          onClose={() => setOpen(false)}
          onDateChange={({ dateString }) => {
            setChosen(dateString);
            setOpen(false);
          }}
        />
      </Case>
    </>
  );
};
