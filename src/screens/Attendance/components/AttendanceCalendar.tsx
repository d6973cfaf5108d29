/*
 * Draws the user's days either as a week card in the page or as a month laid over it, as
 * isWeekMode in the attendance context decides. Both share one header, which switches between the
 * two, goes to today and turns multiple choice on or off. The shown date and month come from the
 * context, while marked days, chosen dates and the reaction to a press come from the parent. The
 * week's height is measured while it is shown and reserved once the month covers it.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { readDate, toISOShortDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { color, gStyles, shadow, wx } from '~/theme';
import { t } from '~/translations';
import { getMonthOf } from '../attendanceRules';
import type { MarkedDays } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { AttendanceCalendarFollowup } from './AttendanceCalendarFollowup';
import { AttendanceCalendarMonth } from './AttendanceCalendarMonth';
import { AttendanceCalendarWeek } from './AttendanceCalendarWeek';

interface AttendanceCalendarProps {
  markedDays: MarkedDays;
  /**
   * Reaches the month only; the week marks the date of the context instead.
   */
  selectedDates: readonly string[];
  /** Several days of the month can be chosen. */
  isMultiple: boolean;
  /**
   * Called with the switch's new value. The calendar keeps no copy, so the switch moves only when
   * the parent passes isMultiple back.
   */
  setMultiple: (isMultiple: boolean) => void;
  /**
   * Also called by the today button outside multiple choice, so the parent has to move the shown
   * date itself.
   */
  onDayPress: (day: string) => void;
  /** Stands below the days. */
  footer?: ReactNode;
}

type HeaderProps = Pick<AttendanceCalendarProps, 'markedDays' | 'isMultiple' | 'setMultiple' | 'onDayPress'>;

const CalendarHeader = ({ markedDays, isMultiple, setMultiple, onDayPress }: HeaderProps) => {
  const { config, currentMonth, setMonth, isWeekMode, setWeekMode } = useAttendanceContext();
  // Only the first rule is followed up; without one the row is left out.
  const policy = config?.policyRules?.[0];
  const showToday = () => {
    // Read at the press and not while rendering, so a calendar left open past midnight still finds
    // the right day.
    const today = toISOShortDate(new Date());
    // In multiple choice this only turns to today's month, and no day is reported as pressed.
    if (isMultiple) setMonth(getMonthOf(today));
    else onDayPress(today);
  };
  // The title folds and unfolds the month. During multiple choice it is disabled and loses its
  // chevron, so the month can't be folded from here.
  return (
    <>
      <View style={styles.header}>
        <View style={styles.group}>
          <PvImageTouchable name="calendarToday" aria-label={t('TODAY')} onPress={showToday} />
          <PvTouchable
            disabled={isMultiple}
            aria-expanded={!isWeekMode}
            onPress={() => setWeekMode(!isWeekMode)}
            style={styles.month}
          >
            <PvText
              title={capitalize(readDate(`${currentMonth}-01`).format('MMMM YYYY'))}
              style={gStyles.text.bold16}
              aria-live="polite"
            />
            {!isMultiple && <PvImage name={isWeekMode ? 'chevronDown' : 'chevronUp'} size={wx(16)} />}
          </PvTouchable>
        </View>
        <View style={[styles.group, styles.switchGroup]}>
          <PvText title={t('COMMON_MULTI_SELECT')} style={gStyles.text.regular12} aria-hidden />
          <PvSwitch
            value={isMultiple}
            onValueChange={setMultiple}
            aria-label={t('COMMON_MULTI_SELECT')}
            containerStyle={styles.switch}
          />
        </View>
      </View>
      {policy && (
        <View style={gStyles.mb8}>
          <AttendanceCalendarFollowup markedDays={markedDays} policy={policy} />
        </View>
      )}
    </>
  );
};

/** The user's days: a week of them, or a month that unfolds over the screen. */
export const AttendanceCalendar = ({ footer, selectedDates, ...days }: AttendanceCalendarProps) => {
  const { date, currentMonth, setMonth, isWeekMode, setWeekMode } = useAttendanceContext();
  // Stays 0 until a week has been laid out, so a calendar that starts with the month reserves no
  // space. The state lives here because it has to outlast the week card that is measured.
  const [weekHeight, setWeekHeight] = useState(0);
  const { markedDays, isMultiple, onDayPress } = days;
  const header = <CalendarHeader {...days} />;

  // Only the mode of the context counts here: isMultiple alone doesn't open the month.
  if (isWeekMode) {
    // The measured height includes the header and footer, and is updated whenever the layout
    // changes, for example when the policy row appears.
    return (
      <View onLayout={({ nativeEvent }) => setWeekHeight(nativeEvent.layout.height)} style={styles.card}>
        {header}
        <AttendanceCalendarWeek selectedDay={date} markedDays={markedDays} onDayPress={onDayPress} />
        {footer}
      </View>
    );
  }
  // The month leaves the page's flow, and the empty view takes the week's place in it. The content
  // grows to the full height, so the Pressable fills what is left below the card and a tap there
  // folds the month. It is hidden from screen readers, which have the title for the same purpose.
  // In multiple choice it is left out, and the background is replaced too.
  return (
    <>
      {/* What lies below the week stays where it was. */}
      <View style={{ height: weekHeight }} />
      <View style={[styles.overlay, isMultiple && styles.opaque]}>
        <ScrollView bounces={false} contentContainerStyle={gStyles.utils.flexGrow1}>
          <View style={[styles.card, styles.monthCard]}>
            {header}
            <AttendanceCalendarMonth
              month={currentMonth}
              markedDays={markedDays}
              selectedDates={selectedDates}
              isMultiple={isMultiple}
              onDayPress={onDayPress}
              onMonthChange={setMonth}
            />
          </View>
          {footer}
          {!isMultiple && (
            <Pressable accessible={false} tabIndex={-1} onPress={() => setWeekMode(true)} style={gStyles.utils.flex1} />
          )}
        </ScrollView>
      </View>
    </>
  );
};

/**
 * Later entries of a style array win, so "opaque" has to follow "overlay" to replace its
 * background. The zIndex lifts the month over its siblings.
 */
const styles = StyleSheet.create({
  card: {
    paddingBottom: wx(8),
    backgroundColor: color.mainBackground,
    ...shadow({ color: color.text.lightDark, offset: [0, 2], opacity: 0.1, radius: wx(4), elevation: wx(2) }),
  },
  monthCard: { borderBottomLeftRadius: wx(16), borderBottomRightRadius: wx(16) },
  /** Where both groups don't fit side by side, the switch has a line of its own. */
  header: { flexDirection: 'row', flexWrap: 'wrap', paddingLeft: wx(16) },
  group: { flexDirection: 'row', alignItems: 'center' },
  month: { flexDirection: 'row', alignItems: 'center', gap: wx(4), minHeight: 44, paddingHorizontal: wx(8) },
  switchGroup: { marginLeft: 'auto' },
  switch: { paddingHorizontal: wx(8), backgroundColor: color.transparent },
  overlay: { ...StyleSheet.absoluteFill, zIndex: 5, backgroundColor: color.greyAlpha },
  opaque: { backgroundColor: color.background.gray },
});
