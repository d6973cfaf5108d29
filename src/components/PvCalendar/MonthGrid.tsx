import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { capitalize, shortenWeekday } from '~/core/texts';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { getMonthWeeks, isSameMonth } from './calendarDays';

interface MonthGridProps {
  /** A day of the month, as a day string. */
  month: string;
  renderDay: (dateString: string) => ReactNode;
  /** Leaves the days of the neighbouring months out. */
  hideExtraDays?: boolean;
  /** Names the weekdays by three letters instead of one. */
  weekLabelMedium?: boolean;
  weekNamesStyle?: StyleProp<ViewStyle>;
}

/** The days of a month in weeks that begin on Monday. */
export const MonthGrid = ({ month, renderDay, hideExtraDays, weekLabelMedium, weekNamesStyle }: MonthGridProps) => (
  <View>
    <View style={[styles.week, weekNamesStyle]} aria-hidden>
      {t('WEEKDAYS_LONG').map((weekday, position) => (
        <PvText
          key={weekday}
          title={weekLabelMedium ? capitalize(shortenWeekday(weekday)) : t('WEEKDAYS')[position]}
          style={styles.weekName}
        />
      ))}
    </View>
    {getMonthWeeks(month).map((week) => (
      <View key={week[0]} style={styles.week}>
        {week.map((day) => (
          <View key={day} style={styles.day}>
            {(!hideExtraDays || isSameMonth(day, month)) && renderDay(day)}
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  weekName: { ...gStyles.text.gray12, flex: 1, textAlign: 'center' },
  day: { flex: 1, minHeight: 44 },
});
