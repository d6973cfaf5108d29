import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { useCondo, usePermission } from '~/core/buildings';
import { dayStringToDate } from '~/core/dates';
import { cleanSearchText } from '~/core/texts';
import { hasFloorMap } from '~/navigation/shortcuts/hasFloorMap';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import type { AttendanceStatusId } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { goToReservation } from '../goToReservation';
import { AttendanceDetails, type AttendanceDetailsProps } from './AttendanceDetails';
import { AttendanceList } from './AttendanceList';
import { AttendanceListFilter } from './AttendanceListFilter';
import { PvAttendanceBottomSheet } from './PvAttendanceBottomSheet';

const openFloorPlan = (date: string) => {
  const startDate = dayStringToDate(date);
  const endDate = dayStringToDate(date, '23:59');
  const filterCriteria = { startDate, endDate, wholeDay: true, criteriaType: 'later' as const, duration: 0 };
  void goToReservation({ filterCriteria });
};

/** The selected day: what the user does on it, and where the colleagues are. */
export const AttendanceTabContainer = (details: AttendanceDetailsProps) => {
  const { date } = useAttendanceContext();
  const canSeeBookings = usePermission('reservation.see');
  const hasPlan = hasFloorMap(useCondo()) && canSeeBookings;
  const [tab, setTab] = useState(0);
  const [query, setQuery] = useState('');
  const [onlyFavorites, setOnlyFavorites] = useState(false);
  const [selectedStatus, setSelectedStatus] = useState<AttendanceStatusId | null>(null);
  const [isFiltering, setFiltering] = useState(false);

  // Another day begins with the user's own.
  const [askedPage, setAskedPage] = useState<number | null>(null);
  useEffect(() => {
    setAskedPage(0);
    const frame = requestAnimationFrame(() => setAskedPage(null));
    return () => cancelAnimationFrame(frame);
  }, [date]);

  return (
    <View style={gStyles.utils.flex1}>
      <PvScrollableTabBarView
        setPage={askedPage}
        onChangeTab={({ i }) => requestAnimationFrame(() => setTab(i))}
        testIds={['my-presence-tab', 'colleagues-tab']}
      >
        <TabPage tabLabel={t('ATTENDANCE__MY_PRESENCE')}>
          <AttendanceDetails {...details} />
        </TabPage>
        <TabPage tabLabel={t('ATTENDANCE__COLLEAGUES')}>
          {tab === 1 && (
            <>
              <PvFilterLine
                placeholder={t('SEARCH')}
                value={query}
                onChangeText={(text) => setQuery(cleanSearchText(text))}
                icons={[
                  {
                    name: onlyFavorites ? 'starFull' : 'starEmpty',
                    color: onlyFavorites ? undefined : color.text.primary,
                    'aria-label': t('FAVORITE_ONLY'),
                    onPress: () => setOnlyFavorites(!onlyFavorites),
                  },
                  {
                    name: 'filter',
                    badge: selectedStatus,
                    badgeColor: 'primary',
                    'aria-label': t('FILTER_BY'),
                    onPress: () => setFiltering(true),
                  },
                  hasPlan && {
                    name: 'tabbarPlanVelmor',
                    'aria-label': t('FLOOR_PLAN'),
                    onPress: () => openFloorPlan(date),
                  },
                ]}
              />
              <AttendanceList {...{ query, date, onlyFavorites, selectedStatus }} />
            </>
          )}
        </TabPage>
      </PvScrollableTabBarView>
      <PvAttendanceBottomSheet visible={isFiltering} onTouchOutside={() => setFiltering(false)} noPaddingBottom>
        <AttendanceListFilter
          enableAll
          selected={selectedStatus}
          onSelect={(status) => {
            setSelectedStatus(status);
            setFiltering(false);
          }}
          onClose={() => setFiltering(false)}
        />
      </PvAttendanceBottomSheet>
    </View>
  );
};
