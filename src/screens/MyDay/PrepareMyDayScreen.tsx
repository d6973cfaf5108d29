import { memo, useMemo } from 'react';
import { ScrollView, View } from 'react-native';
import { RowBoundary } from '~/components/RowBoundary';
import { useCondo, usePermission } from '~/core/buildings';
import { dayStringAddDay, dayStringToDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { useAttendanceContext } from '~/screens/Attendance';
import { Reservation } from '~/screens/Booking';
import { gStyles } from '~/theme';
import { CalendarWeekWidget } from './components/CalendarWeekWidget';
import { WeekSwiper } from './components/WeekSwiper';
import { useMyDayReservationSub, useResourcesWithMap } from './useDayBookings';
import type { WidgetProps } from './widgetProps';
import { getWidgets, type MyDayWidgetEntry } from './widgets';

/** The widgets that fit the building; those of the former one stay until the new one has answered. */
const useWidgets = (componentId: string) => {
  const { id: condoId } = useCondo();
  const { data } = useLoadable(
    async () => condoId && (await Reservation.data.resaFilterOptions.getResaFilterOptions(condoId)),
    [condoId],
    { componentId, refreshOnFocus: true },
  );
  return useMemo(() => getWidgets(data ? data.typeOptions : []), [data]);
};

interface GuardedProps extends WidgetProps {
  entry: MyDayWidgetEntry;
}

const Guarded = ({ entry: { right = 'myDay.see', component: Widget }, ...props }: GuardedProps) =>
  usePermission(right) ? <Widget {...props} /> : null;

/** Drawn again for another day, not for all that the attendance context has news of. */
const Widgets = memo(({ entries, ...props }: WidgetProps & { entries: readonly MyDayWidgetEntry[] }) => (
  <ScrollView contentContainerStyle={gStyles.pb16}>
    {entries.map((entry) => (
      <RowBoundary key={entry.id}>{() => <Guarded entry={entry} {...props} />}</RowBoundary>
    ))}
  </ScrollView>
));

/** One day of the user in the selected building. */
const PrepareMyDayScreen = ({ componentId }: Pick<ScreenProps, 'componentId'>) => {
  const { date: day, setDate } = useAttendanceContext();
  const date = useMemo(() => dayStringToDate(day), [day]);
  const { isLoading, retry } = useMyDayReservationSub(date);
  return (
    <View style={gStyles.utils.grayBackgroundFlex}>
      <CalendarWeekWidget day={day} setDay={setDate} isAttendance={usePermission('attendance.see')} />
      {/* The week above is swiped for itself. */}
      <WeekSwiper onTurn={(weeks) => setDate(dayStringAddDay(day, 7 * weeks))}>
        <Widgets
          entries={useWidgets(componentId)}
          date={date}
          componentId={componentId}
          loadingReservation={isLoading}
          retryReservation={retry}
          resourcesWithMap={useResourcesWithMap()}
        />
      </WeekSwiper>
    </View>
  );
};
export default PrepareMyDayScreen;
export { AttendanceProvider as contextProvider } from '~/screens/Attendance';
