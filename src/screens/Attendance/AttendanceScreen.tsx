import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { useScreenReturn } from '~/core/hooks';
import { useIsWorkstationAvailableOnDateQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { defaultMarkedDay, isDayLocked } from './attendanceRules';
import type { MarkedDay } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { AttendanceCalendar } from './components/AttendanceCalendar';
import { AttendanceTabContainer } from './components/AttendanceTabContainer';
import { AttendanceUpdateStatus } from './components/AttendanceUpdateStatus';
import { PvAttendanceBottomSheet } from './components/PvAttendanceBottomSheet';
import { useDeclaration } from './useDeclaration';
import { useMarkedDays, useNeighbouringMonths } from './useMarkedDays';
import { useSelection } from './useSelection';

/** Whether the user, who is in the building that day, can still book a desk. */
const useCanBook = ({ fullday, morning, afternoon }: MarkedDay, date: string) => {
  const condoId = useCondo().id ?? '';
  const isOnSite = [fullday, morning, afternoon].includes('onSite');
  const { data } = useIsWorkstationAvailableOnDateQuery({
    variables: { condoId, date },
    skip: !isOnSite,
    fetchPolicy: 'cache-and-network',
  });
  return isOnSite && data?.query === true;
};

type AttendanceScreenProps = Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'>;

/** Where the user says on which days they are in the building, and sees who else is. */
const AttendanceScreen = ({ componentId, push, setButtons }: AttendanceScreenProps) => {
  const { config, date, currentMonth, isWeekMode } = useAttendanceContext();
  const { selectedDates, isMultiple, setMultiple, press, clear } = useSelection();
  const { markedDays, isLoading, hasFailed, refetch } = useMarkedDays(currentMonth);
  useNeighbouringMonths(currentMonth, !isLoading && !hasFailed);

  const day = (!isMultiple && markedDays[date]) || defaultMarkedDay;
  const attendance = { ...day, canBook: useCanBook(day, date) };
  const { isBusy, applyWeek, openSheet, closeSheet, isSheetOpen, sheet } = useDeclaration({
    selectedDates,
    markedDays,
    onDeclared: clear,
  });

  usePictureButtons(setButtons, [
    {
      value: 'settings',
      'aria-label': t('ATTENDANCE__SETTINGS'),
      onPress: () => push({ screen: 'attendance.settings' }),
    },
  ]);

  const askAgain = () => void refetch().catch(() => undefined); // the query says so itself
  useScreenReturn(componentId, askAgain); // a desk may have been booked meanwhile

  const [firstDay] = selectedDates;
  const editButton = (
    <PvButton
      title={t('ATTENDANCE_EDIT')}
      disabled={!firstDay || isDayLocked(firstDay, config)}
      useDisabledStyle
      onPress={openSheet}
      style={gStyles.m16}
    />
  );
  const weekButton = (
    <PvButton
      borderFlat
      title={t('ATTENDANCE__APPLY_DEFAULT_WEEK')}
      iconName="flash_lightning"
      iconColor="primary"
      iconSize={16}
      disabled={isBusy || isLoading || hasFailed}
      onPress={applyWeek}
      style={styles.applyWeek}
    />
  );
  const monthFooter = hasFailed ? (
    <View style={styles.failure}>
      <LoadFailure isFooter onRetry={askAgain} />
    </View>
  ) : (
    isMultiple && editButton
  );

  return (
    <PvPageContent border>
      <AttendanceCalendar
        markedDays={markedDays}
        selectedDates={selectedDates}
        isMultiple={isMultiple}
        setMultiple={setMultiple}
        onDayPress={press}
        footer={isWeekMode ? weekButton : monthFooter}
      />
      <View style={gStyles.utils.flex1} aria-hidden={!isWeekMode}>
        {hasFailed ? (
          isWeekMode && <LoadFailure onRetry={askAgain} />
        ) : (
          <AttendanceTabContainer
            selectedDates={selectedDates}
            selectedDayAttendance={attendance}
            onUpdatePress={openSheet}
          />
        )}
        <PvSpinner visible={isLoading && isWeekMode} />
      </View>
      <PvSpinner visible={isBusy && !isSheetOpen} />
      <PvAttendanceBottomSheet visible={isSheetOpen} loading={isBusy} onTouchOutside={closeSheet}>
        {sheet && <AttendanceUpdateStatus key={sheet.opening} {...sheet} />}
      </PvAttendanceBottomSheet>
    </PvPageContent>
  );
};
export default AttendanceScreen;
export { default as contextProvider } from './Context';

const styles = StyleSheet.create({
  failure: { margin: wx(16), borderRadius: wx(16), backgroundColor: color.mainBackground },
  applyWeek: { alignSelf: 'center', marginTop: wx(8), minHeight: 44 },
});
