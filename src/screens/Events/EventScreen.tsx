import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { type CalendarDay, getCalendarDay, PvCalendar } from '~/components/PvCalendar';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import { pushScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color } from '~/theme';
import { t } from '~/translations';
import { EventList, type EventListHandle } from './components/EventList';
import { useMonthEvents } from './useMonthEvents';

interface EventScreenProps extends Pick<ScreenProps, 'setButtons'> {
  /** Opens at this day instead of today. */
  currentDate?: Date;
}

const openEvent = (postId: string) => pushScreen({ screen: 'events.detail', passProps: { postId } });

/** The events of a building, month by month. */
const EventScreen = ({ currentDate, setButtons }: EventScreenProps) => {
  const { id: condoId } = useCondo();
  const canWriteEvent = usePermission('actuality.write');
  const enablePin = useUser().role === 'manager' && canWriteEvent;
  const [selectedDay, setSelectedDay] = useState(() => toISOShortDate(new Date(currentDate ?? Date.now())));
  const [isWeek, setWeek] = useState(false);
  const { year, month } = getCalendarDay(selectedDay);
  const { publication, calendarEvents, pinned, days } = useMonthEvents({ year, month });
  const list = useRef<EventListHandle>(null);

  const addEvent = () => showModal({ screen: 'events.addAndEdit', passProps: { enablePin, selectedDay } });
  usePictureButtons(setButtons, [
    Boolean(condoId) && {
      value: 'calendar',
      'aria-label': t(isWeek ? 'SHOW_MONTH' : 'SHOW_WEEK'),
      onPress: () => setWeek(!isWeek),
    },
    canWriteEvent && { value: 'add', 'aria-label': t('ADD_EVENT'), onPress: addEvent },
  ]);

  // The same each time, so that the calendar is drawn for its own changes only.
  const showDay = useCallback(({ dateString }: CalendarDay) => {
    setSelectedDay(dateString);
    list.current?.scrollToDay(dateString);
  }, []);

  if (!condoId) return <CondoPicker hideSelectAll dontDismiss module="actuality" right="see" />;
  return (
    <View style={styles.page}>
      <PvCalendar
        current={selectedDay}
        markedDays={calendarEvents}
        showCalendar={isWeek}
        onMonthChange={showDay}
        onDayPress={showDay}
      />
      <View style={styles.list}>
        <Loaded from={publication}>
          {/* Another month or building has a list of its own, which opens at the selected day. */}
          <EventList
            key={`${condoId} ${year}-${month}`}
            ref={list}
            {...{ pinned, days, selectedDay }}
            onOpen={openEvent}
          />
        </Loaded>
      </View>
    </View>
  );
};
export default EventScreen;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  list: { flex: 1, borderTopWidth: 1, borderColor: color.cardBorder },
});
