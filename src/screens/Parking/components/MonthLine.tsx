import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface MonthLineProps {
  /** A day of the month that it names. */
  day: string;
  onTodayPress: () => void;
}

/** The month above a calendar, with the way back to today. */
export const MonthLine = ({ day, onTodayPress }: MonthLineProps) => (
  <View style={styles.line}>
    <PvImageTouchable name="calendarToday" aria-label={t('TODAY')} onPress={onTodayPress} />
    <PvText
      role="heading"
      aria-live="polite"
      title={capitalize(readDate(day).format('MMMM YYYY'))}
      style={gStyles.text.bold16}
    />
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(12), minHeight: 44, paddingHorizontal: wx(16) },
});
