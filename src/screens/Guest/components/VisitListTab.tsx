import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvSpinner } from '~/components/PvSpinner';
import { RowList } from '~/components/RowList';
import { StatusFilter } from '~/components/StatusSelect';
import { cleanSearchText } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { filterOptionAll, filterOptions } from '../guestHelpers';
import { useListOfVisits } from '../useListOfVisits';
import type { VisitDay } from '../visitRules';
import { VisitListItem } from './VisitListItem';

interface VisitListTabProps {
  tabLabel?: string;
  /** "YYYY-MM-DD": the first day. */
  selectedDay: string;
  setSelectedDay: (day: string) => void;
  /** Only this guest's visits. */
  guestId?: string;
  /** Stands above the search, and scrolls away with it. */
  header?: ReactElement;
  /** What an empty list offers. */
  onInviteGuest?: () => void;
}

const allStatuses = filterOptionAll.value;
const statusOptions = [filterOptionAll, ...filterOptions];

const openVisit = (visit: VisitDay) =>
  void pushScreen({ screen: 'guest.visitDetails', passProps: { visit, initialTab: 1 } });

/** Who is expected from the chosen day on. */
export const VisitListTab = ({ selectedDay, setSelectedDay, guestId, header, onInviteGuest }: VisitListTabProps) => {
  const [text, setText] = useState('');
  const [status, setStatus] = useState<(typeof statusOptions)[number]['value']>(allStatuses);
  const [isCalendarOpen, setCalendarOpen] = useState(false);
  const visits = useListOfVisits({ selectedDay, status, text, guestId });

  const statusFilter = () => (
    <StatusFilter title={t('GUEST__FILTER_BY')} options={statusOptions} value={status} onChange={setStatus} />
  );
  const filterLine = (
    <PvFilterLine
      TopBorder={!header}
      bottomBorder
      placeholder={t('SEARCH')}
      onChangeText={(typed) => setText(cleanSearchText(typed).trim())}
      icons={[
        { name: 'filter', renderCustom: statusFilter },
        { name: 'calendar', 'aria-label': t('SELECT_DATE'), onPress: () => setCalendarOpen(true) },
      ]}
      style={styles.filterLine}
    />
  );
  const nothing = text ? (
    <PvEmptyData
      imageName="noWorkspace"
      title={t('VM__EMPTY_RESULT_TITLE')}
      subtitle={t('VM__EMPTY_RESULT_SUBTITLE')}
    />
  ) : (
    <PvEmptyData
      imageName="noWorkspace"
      title={t('GUEST__EMPTY_VISITS_TITLE')}
      subtitle={t('GUEST__EMPTY_VISITS_SUBTITLE')}
      buttonText={t('ROLE_RIGHT__GUEST_INVITE')}
      onPress={onInviteGuest}
    />
  );
  return (
    <View style={gStyles.utils.flex1}>
      {!header && filterLine}
      <RowList
        data={visits.data ?? []}
        keyExtractor={({ _id, startDate }) => _id + startDate}
        renderItem={({ item }) => (
          <VisitListItem visit={item} onPress={openVisit} isGuestNameDisabled={Boolean(guestId)} />
        )}
        ListHeaderComponent={
          header && (
            <>
              {header}
              {filterLine}
            </>
          )
        }
        ListEmptyComponent={
          <Loaded from={visits} loading={<PvSpinner visible isRelative />}>
            {nothing}
          </Loaded>
        }
      />
      <PvCalendarModal
        visible={isCalendarOpen}
        defaultIsToday={false}
        selectedDate={selectedDay}
        onDateChange={({ dateString }) => {
          setSelectedDay(dateString);
          setCalendarOpen(false);
        }}
        onMonthChange={(_, selected) => setSelectedDay(selected)}
        onClose={() => setCalendarOpen(false)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  filterLine: { backgroundColor: color.background.white },
});
