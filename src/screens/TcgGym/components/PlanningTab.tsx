import { useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { createCalendarMarkedDays, PvCalendar } from '~/components/PvCalendar';
import { type CondoId, getCondoNow } from '~/core/buildings';
import { dayStringToDate, getMonthEndpoint, toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getPlannedDays, type PlannedClass } from '../classFilter';
import { getClasses, gym_hour_format } from '../tcgService';
import type { TcgGym } from '../useTcgGym';
import { GymFilterLine } from './GymFilterLine';
import { PlanningList, type PlanningListHandle } from './PlanningList';

const loadMonth = async (condoId: CondoId, day: string) => {
  const { firstday, lastday } = getMonthEndpoint(dayStringToDate(day));
  const span = { start: firstday.format(gym_hour_format), end: lastday.format(gym_hour_format) };
  return getClasses(condoId, { ...span, page: 1, perPage: 300 });
};

/** The classes of a month under its calendar, which follow each other. */
export const PlanningTab = ({ condoId, gym }: { condoId: CondoId; gym: TcgGym }) => {
  const { activities, categories, userBooking, enabledClassType } = gym;
  const today = toISOShortDate(getCondoNow(condoId));
  const [selectedDay, setSelectedDay] = useState(today);
  const [query, setQuery] = useState('');
  const [isWeek, setIsWeek] = useState(true);
  const list = useRef<PlanningListHandle>(null);
  const month = selectedDay.slice(0, 7);
  const classesOfTheMonth = useLoadable(() => loadMonth(condoId, `${month}-01`), [condoId, month]);

  const days = useMemo(() => {
    const filter = { activities: activities.data, categories: categories.data, enabledClassType, query };
    return getPlannedDays(classesOfTheMonth.data ?? [], userBooking.data, filter);
  }, [classesOfTheMonth.data, userBooking.data, activities.data, categories.data, enabledClassType, query]);
  /** The classes can do without these, but one opened before its booking is known would offer itself again. */
  const dispensable = [categories, userBooking].filter(({ hasFailed }) => !hasFailed);
  const marks = useMemo(() => createCalendarMarkedDays(days.map(({ day }) => ({ start: `${day}T00:00` }))), [days]);

  const selectDay = ({ dateString }: { dateString: string }) => {
    setSelectedDay(dateString);
    list.current?.scrollToDay(dateString);
  };
  const openClass = useRef((_session: PlannedClass) => {});
  openClass.current = ({ classId }) =>
    void pushScreen({ screen: 'dizEruveroruRar.class.detail', passProps: { ...gym, shortId: classId } });
  const [pressClass] = useState(() => (session: PlannedClass) => openClass.current(session));

  return (
    <>
      <GymFilterLine
        gym={gym}
        onChangeText={setQuery}
        icon={{
          name: 'calendar',
          'aria-label': t(isWeek ? 'SHOW_MONTH' : 'SHOW_WEEK'),
          onPress: () => setIsWeek(!isWeek),
        }}
      />
      <View style={gStyles.border.bottom}>
        <PvCalendar
          current={selectedDay}
          today={today}
          markedDays={marks}
          showCalendar={isWeek}
          onDayPress={selectDay}
          onMonthChange={selectDay}
        />
      </View>
      <View style={gStyles.utils.flex1}>
        <Loaded from={[classesOfTheMonth, activities, ...dispensable]}>
          <PlanningList
            ref={list}
            days={days}
            selectedDay={selectedDay}
            onDayReached={setSelectedDay}
            onPressClass={pressClass}
            isRefreshing={classesOfTheMonth.isRefreshing}
            onRefresh={() => void classesOfTheMonth.refresh()}
          />
        </Loaded>
      </View>
    </>
  );
};
