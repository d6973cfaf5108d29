import { useEffect, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { createCalendarMarkedDays } from '~/components/PvCalendar';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvSpinner } from '~/components/PvSpinner';
import type { RowListHandle } from '~/components/RowList';
import { openSelectList } from '~/components/selectOptions';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { Gym } from '../useGym';
import { findClasses, getActivityKey } from '../wellnessRules';
import type { GymIntegration } from '../wellnessService';
import { GymClassList } from './GymClassList';

interface GymPlanningProps {
  tabLabel: string;
  gym: Gym;
  moduleNumber: GymIntegration;
}

/** A month of classes, to be searched, narrowed to one activity, or begun on another day. */
export const GymPlanning = ({ gym, moduleNumber }: GymPlanningProps) => {
  const { days, firstDate, date, setDate, activity, setActivity, activities, refresh } = gym;
  const [query, setQuery] = useState('');
  const [isCalendarOpen, setCalendarOpen] = useState(false);
  const shown = useMemo(() => findClasses(days.data ?? [], query, activity), [days.data, query, activity]);
  const markedDays = useMemo(
    () => createCalendarMarkedDays((days.data ?? []).map(({ day }) => ({ start: `${day}T00:00` }))),
    [days.data],
  );

  /** Other classes are read from the first one on. */
  const list = useRef<RowListHandle>(null);
  useEffect(() => list.current?.scrollToTop(), [firstDate, query]);

  const chooseActivity = () =>
    openSelectList({
      title: t('TCG__SELECT_WORKOUT_TYPE'),
      selected: getActivityKey(activity, moduleNumber),
      options: activities.map((option) => ({
        _id: getActivityKey(option, moduleNumber) ?? null,
        label: option.name,
        subText: option.description,
      })),
      onSelect: (key) => setActivity(activities.find((option) => getActivityKey(option, moduleNumber) === key)),
    });

  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        bottomBorder
        placeholder={t('SEARCH')}
        onChangeText={setQuery}
        icons={[
          {
            name: 'filter',
            badge: Boolean(activity),
            badgeColor: 'primary',
            'aria-label': t('TCG__SELECT_WORKOUT_TYPE'),
            disabled: activities.length === 0,
            onPress: chooseActivity,
          },
          { name: 'calendar', 'aria-label': t('SELECT_DATE'), onPress: () => setCalendarOpen(true) },
        ]}
      />
      <View style={gStyles.utils.flex1}>
        <Loaded from={days} loading={<View />}>
          <GymClassList
            ref={list}
            days={shown}
            moduleNumber={moduleNumber}
            didBook={refresh}
            refreshing={days.isRefreshing}
            onRefresh={refresh}
            empty={
              query ? (
                <PvEmptyData title={t('NO_BREAK_RESULT')} />
              ) : (
                <PvEmptyData title={t('NO_AVAILABLE_CLASSES')} subtitle={t('NO_AVAILABLE_CLASSES_LONG')} />
              )
            }
          />
        </Loaded>
        <PvSpinner visible={days.isLoading} />
      </View>
      <PvCalendarModal
        visible={isCalendarOpen}
        selectedDate={date}
        eventDates={markedDays}
        isLoading={days.data === undefined && days.isLoading}
        onDateChange={({ timestamp }) => {
          setDate(new Date(timestamp));
          setCalendarOpen(false);
        }}
        onMonthChange={({ timestamp }) => setDate(new Date(timestamp))}
        onClose={() => setCalendarOpen(false)}
      />
    </View>
  );
};
