import { ScrollView, StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { useCondo, usePermission } from '~/core/buildings';
import { dayStringToDate, readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { hasFloorMap } from '~/navigation/shortcuts/hasFloorMap';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isDayLocked } from '../attendanceRules';
import type { MarkedDay } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { createNewResa, onPressItemResa } from '../deskBooking';
import { AttendanceDetailsStatus } from './AttendanceDetailsStatus';
import { type DeskBooking, DeskBookingItem } from './DeskBookingItem';
import { WidgetWrapper } from './WidgetWrapper';

export interface AttendanceDetailsProps {
  /** The days that are chosen in the calendar. */
  selectedDates: readonly string[];
  /** Nothing while the calendar doesn't show one day. */
  selectedDayAttendance?: MarkedDay | null;
  /** Opens the sheet with the statuses. */
  onUpdatePress: () => void;
}

const toDesk = ({ reservation }: MarkedDay): DeskBooking[] => {
  if (!reservation?._id) return [];
  const { resourceId: _, floor, name, ...booking } = reservation;
  return [{ ...booking, __resource: { floor, name } }];
};

const Desk = ({ attendance, date }: { attendance: MarkedDay; date: string }) => {
  const items = toDesk(attendance);
  const hasPlan = hasFloorMap(useCondo());
  const book = (floor?: number | null) =>
    void createNewResa({
      criteria: { criteriaType: 'resource', types: ['workstation'] },
      date: dayStringToDate(date),
      startOnMap: hasPlan,
      isWholeDay: true,
      floor: floor ?? 0,
    });
  return (
    <WidgetWrapper style={styles.desk}>
      <DeskBookingItem
        items={items}
        title={t('FLEXOFFICE')}
        icon="MyDay-Workstation"
        emptyData={{ height: 40, icon: 'MyDay-NoWorkstation', label: t('MY_DAY_NO_WORKSTATION') }}
        onPressItem={(reservationId) => void onPressItemResa(reservationId)}
        onEmptyItems={() => book()}
        mapButton={hasPlan ? book : undefined}
      />
    </WidgetWrapper>
  );
};

/** What the user does on the selected day, with the desk beside the part of it that is spent in the building. */
export const AttendanceDetails = ({ selectedDates, selectedDayAttendance, onUpdatePress }: AttendanceDetailsProps) => {
  const { date, config } = useAttendanceContext();
  const canSeeBookings = usePermission('reservation.see');
  const attendance = selectedDayAttendance ?? {};
  const { fullday, morning, afternoon, canBook, isSynced, reservation } = attendance;

  const isHereFirst = [fullday, morning].includes('onSite');
  const hasDesk = (isHereFirst || afternoon === 'onSite') && canSeeBookings && Boolean(canBook || reservation?._id);
  const desk = hasDesk && <Desk attendance={attendance} date={date} />;
  const [firstDay] = selectedDates;

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <PvHeader title={capitalize(readDate(date).format(t('DATE_FORMAT_FULL')))} containerStyle={styles.header} />
      {fullday && <AttendanceDetailsStatus attendance={attendance} type="fullday" />}
      {morning && <AttendanceDetailsStatus attendance={attendance} type="morning" />}
      {isHereFirst && desk}
      {afternoon && <AttendanceDetailsStatus attendance={attendance} type="afternoon" />}
      {!isHereFirst && desk}
      <PvButton
        title={t('ATTENDANCE_EDIT')}
        useDisabledStyle
        disabled={!firstDay || isSynced || isDayLocked(firstDay, config)}
        onPress={onUpdatePress}
        style={gStyles.mt8}
      />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background.gray },
  content: { gap: wx(8), padding: wx(16) },
  header: { paddingHorizontal: 0, backgroundColor: color.transparent },
  desk: { margin: 0 },
});
