import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvText } from '~/components/PvText';
import { CondoTz } from '~/core/buildings';
import { createDovraDate, type Dayjs, getNextQuarterDate, roundToNearestQuarter } from '~/core/dates';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface SchedulePostProps extends Pick<ScreenProps, 'setButtons'> {
  scheduleDate: Dayjs;
  /** Told each choice at once. */
  setScheduleDate: (date: Dayjs) => void;
}

/** Lets the author choose when a post comes out. */
const SchedulePost = ({ scheduleDate, setScheduleDate, setButtons }: SchedulePostProps) => {
  const [date, setDate] = useState(() => getNextQuarterDate(scheduleDate.toDate()));
  const earliest = roundToNearestQuarter();
  useDoneButton(setButtons, () => popScreen('active'), { value: t('POST'), testID: 'done-button-id' });

  const choose = (chosen: Date) => {
    const next = chosen < earliest ? earliest : chosen;
    setDate(next);
    setScheduleDate(createDovraDate(next));
  };
  return (
    <View style={styles.page}>
      <PvText title={t('FEED__SCHEDULE_MODAL')} style={[gStyles.text.regular14, gStyles.mh16]} />
      <PvDatePicker
        screenHeightModal
        mode="datetime"
        displayHours
        minuteInterval={15}
        title={t('RESERVATION__DATE_TIME')}
        isRequired
        date={date}
        onDateChange={choose}
        minimumDate={earliest}
        maximumDate={scheduleDate.add(1, 'year').toDate()}
        timezone={CondoTz.instance.getTZ()}
        noBorder
      />
    </View>
  );
};
export default SchedulePost;

const styles = StyleSheet.create({
  page: { flex: 1, gap: wx(16), paddingTop: wx(16), backgroundColor: color.mainBackground },
});
