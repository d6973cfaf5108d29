import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSection } from '~/components/PvSection';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { readDate } from '~/core/dates';
import { useAttempt } from '~/core/hooks';
import { capitalize } from '~/core/texts';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  addRange,
  changeHours,
  closeWeek,
  type EditedWeek,
  fromMonday,
  getBounds,
  isValidWeek,
  minutesOf,
  openWeek,
  removeRange,
  setHourOf,
  setOpen24,
  toggleAllDays,
  toggleDay,
  toHour,
} from './openingTimes';
import type { HourRange, OpeningTimeProps } from './schedule';

const toDate = (minutes: number) =>
  readDate()
    .startOf('day')
    .hour(Math.floor(minutes / 60))
    .minute(minutes % 60)
    .toDate();

interface HoursProps {
  title: string;
  ranges: HourRange[];
  isOpen24: boolean;
  /** Without it nothing can be open day and night. */
  onOpen24?: (isOpen24: boolean) => void;
  onChange: (change: (ranges: HourRange[]) => HourRange[]) => void;
}

/** The hours of a day, or those that the open days share. */
const Hours = ({ title, ranges, isOpen24, onOpen24, onChange }: HoursProps) => {
  const drawPicker = (index: number, key: keyof HourRange) => {
    const { earliest, latest } = getBounds(ranges, index, key);
    const minutes = minutesOf(ranges[index]?.[key] ?? '');
    // "24:00" is tomorrow's midnight: with today's latest time, a phone's picker would find no other.
    const maximumDate = minutes < 24 * 60 ? toDate(latest) : undefined;
    return (
      <PvDatePicker
        mode="time"
        title={capitalize(t(key === 'start' ? 'FROM' : 'TO'))}
        date={toDate(minutes)}
        minimumDate={toDate(earliest)}
        maximumDate={maximumDate}
        minuteInterval={15}
        needsChange // "24:00" would become the midnight before
        onDateChange={(date) => onChange(setHourOf(index, key, toHour(date.getHours() * 60 + date.getMinutes())))}
      />
    );
  };
  return (
    <PvSection paddingVertical style={styles.hours}>
      <PvText bold style={gStyles.ph16}>
        {title}
      </PvText>
      {onOpen24 && <PvSwitch title={t('BOOKABLE_24')} value={isOpen24} onValueChange={onOpen24} />}
      {!isOpen24 &&
        ranges.map((_, index) => (
          <View key={index}>
            {drawPicker(index, 'start')}
            {drawPicker(index, 'end')}
            {ranges.length > 1 && (
              <PvTouchable aria-label={t('DELETE')} style={styles.action} onPress={() => onChange(removeRange(index))}>
                <PvImage name="trash" size={wx(24)} />
              </PvTouchable>
            )}
          </View>
        ))}
      {!isOpen24 && (
        <PvTouchable aria-label={t('RESERVATION__ADD')} style={styles.action} onPress={() => onChange(addRange)}>
          <PvImage name="addMore" size={wx(32)} />
        </PvTouchable>
      )}
    </PvSection>
  );
};

/** Edits the days and hours of a week. */
const OpeningTime = ({
  schedule,
  allDay,
  disable24,
  setSchedule,
  setButtons,
}: OpeningTimeProps & Pick<ScreenProps, 'setButtons'>) => {
  const [week, setWeek] = useState(() => openWeek(schedule, allDay));
  const [canSave, setCanSave] = useState(true);
  const { isBusy, attempt } = useAttempt();
  const change = (next: EditedWeek) => {
    setWeek(next);
    setCanSave(isValidWeek(next));
  };
  const save = () =>
    attempt(async () => {
      await popScreen('active');
      await setSchedule(week.allDayTime, closeWeek(week));
    });
  useDoneButton(setButtons, save, { value: t('SAVE'), disabled: !canSave || isBusy });

  return (
    <PvPageContent>
      <PvHeader title={t('OPENING_DAYS')} />
      <View style={styles.days}>
        {fromMonday(week.days).map(({ dow, open, label, labelShort }) => (
          <PvTouchable
            key={dow[0]}
            role="checkbox"
            aria-label={label}
            aria-checked={open}
            style={styles.day}
            onPress={() => change(toggleDay(week, dow))}
          >
            <PvText>{labelShort}</PvText>
            <PvImage name={open ? 'radioOn' : 'radioOff'} size={wx(24)} />
          </PvTouchable>
        ))}
      </View>
      <PvSwitch
        borderBottom
        title={t('SET_TIME_TO_ALL_OPEN_DAYS')}
        value={week.allDayTime}
        onValueChange={(isOn) => change(toggleAllDays(week, isOn))}
      />
      <ScrollView>
        {week.allDayTime ? (
          <Hours
            title={t('ALL_OPEN_DAYS')}
            ranges={week.allDayOpenHours}
            isOpen24={week.allOpen24}
            onOpen24={disable24 ? undefined : (isOn) => change(setOpen24(week, isOn))}
            onChange={(edit) => change(changeHours(week, undefined, edit))}
          />
        ) : (
          week.days
            .filter(({ open }) => open)
            .map(({ dow, label, openHours, open24 }) => (
              <Hours
                key={dow[0]}
                title={label}
                ranges={openHours}
                isOpen24={open24}
                onOpen24={disable24 ? undefined : (isOn) => change(setOpen24(week, isOn, dow))}
                onChange={(edit) => change(changeHours(week, dow, edit))}
              />
            ))
        )}
      </ScrollView>
    </PvPageContent>
  );
};
export default OpeningTime;

const styles = StyleSheet.create({
  days: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: wx(12) },
  day: { alignItems: 'center', minWidth: wx(44), minHeight: wx(44), gap: wx(4) },
  // A browser would make all days as high as each other, and so hide the second hours of one.
  hours: { flexBasis: 'auto' },
  action: { alignSelf: 'center', padding: wx(8) },
});
