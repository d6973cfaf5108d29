import { type ModalProps, StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { Overlay } from './Overlay';
import { PvCalendar, type PvCalendarProps } from './PvCalendar';
import { toDayString } from './PvCalendar/calendarDays';
import { PvImageTouchable } from './PvImageTouchable';
import { PvSpinner } from './PvSpinner';
import { PvText } from './PvText';

type CalendarRules = Pick<
  PvCalendarProps,
  'disabledDays' | 'disableEmptyDays' | 'hideExtraDays' | 'minDate' | 'onMonthChange'
>;

interface PvCalendarModalProps extends CalendarRules {
  visible?: boolean;
  selectedDate?: Date | number | string | null;
  /** Without a selected date, today is the one. */
  defaultIsToday?: boolean;
  /** Shown by a dot. */
  eventDates?: PvCalendarProps['markedDays'];
  /** The modal stays open until the caller hides it. */
  onDateChange?: PvCalendarProps['onDayPress'];
  onClose?: () => void;
  isLoading?: boolean;
  animationType?: ModalProps['animationType'];
}

/** A month in a card over the dimmed screen, to pick a day. */
export const PvCalendarModal = ({
  visible = false,
  selectedDate,
  defaultIsToday = true,
  eventDates,
  onDateChange,
  onClose,
  isLoading,
  animationType = 'fade',
  ...calendarRules
}: PvCalendarModalProps) => (
  <Overlay visible={visible} animationType={animationType} onRequestClose={onClose}>
    <View style={styles.screen}>
      <View style={styles.card}>
        <View style={styles.header}>
          <PvImageTouchable
            name="close"
            aria-label={t('CLOSE')}
            onPress={() => onClose?.()}
            containerStyle={styles.close}
          />
          <PvText role="heading" title={t('SELECT_DATE')} style={gStyles.text.regular16} />
        </View>
        <PvCalendar
          {...calendarRules}
          current={defaultIsToday || selectedDate ? toDayString(selectedDate || new Date()) : undefined}
          startsEmpty
          markedDays={eventDates}
          onDayPress={onDateChange}
        />
      </View>
      <PvSpinner visible={Boolean(isLoading)} />
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: color.blackAlpha },
  card: { marginHorizontal: wx(8), padding: wx(2), borderRadius: wx(8), backgroundColor: color.background.white },
  header: { alignItems: 'center', paddingTop: wx(13), paddingBottom: wx(16) },
  close: { position: 'absolute', top: wx(8), left: wx(8), zIndex: 1 },
});
