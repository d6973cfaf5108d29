/*
 * Draws a grey band with a day as a long date, as the heading of the orders listed under it. With
 * `marksPast` set, a red mark in brackets follows the date of a day before today.
 */
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { DateFormat, type DateInput, getLocalDate, readDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface DayHeaderProps {
  /**
   * Compared with today by whole days, not by the hour: today itself stays unmarked until
   * midnight.
   */
  day: DateInput;
  /** Says so of a day that is over. */
  marksPast?: boolean;
}

/** The day of the orders below. */
export const DayHeader = ({ day, marksPast }: DayHeaderProps) => (
  <View role="heading" style={styles.header}>
    <PvText title={getLocalDate(day, DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG)} style={gStyles.text.bold14} />
    {marksPast && readDate(day).isBefore(readDate(), 'day') && (
      <PvText title={`(${t('OUTDATED')})`} style={styles.outdated} />
    )}
  </View>
);

/**
 * The row may wrap, so on a narrow screen the mark drops under a long date.
 */
const styles = StyleSheet.create({
  header: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wx(8),
    paddingTop: wx(16),
    paddingBottom: wx(8),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.gray,
  },
  outdated: { ...gStyles.text.bold14, color: color.text.lightRed },
});
