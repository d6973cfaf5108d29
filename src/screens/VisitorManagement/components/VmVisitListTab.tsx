import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvList } from '~/components/PvList';
import { StatusFilter } from '~/components/StatusSelect';
import { useCondo } from '~/core/buildings';
import { getBuildingDay } from '~/core/dates';
import type { VmVisitorFragment } from '~/graphql';
import { showModal } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useVMContext } from '../context/VMContext';
import { useDayVisitList } from '../useDayVisitList';
import { filterOptionAll, getFilterOptions } from '../visitStatus';
import { VmVisitListItem } from './VmVisitListItem';

interface VmVisitListTabProps {
  tabLabel?: string;
  /** Only this visitor's visits. */
  visitor?: VmVisitorFragment;
  /** Plans another one, with a button below the list. */
  onNewVisit?: () => void;
}

const allStatuses = filterOptionAll.value;
const statusOptions = [filterOptionAll, ...getFilterOptions(undefined, true, true)];

/** Who comes from the chosen day on. */
export const VmVisitListTab = ({ visitor, onNewVisit }: VmVisitListTabProps) => {
  const { id: condoId } = useCondo();
  const { selectedDay, setSelectedDay } = useVMContext();
  const [text, setText] = useState('');
  const [status, setStatus] = useState(allStatuses);
  const [isCalendarOpen, setCalendarOpen] = useState(false);
  const source = useDayVisitList(condoId ?? '', {
    startDate: selectedDay,
    text,
    status: status === allStatuses ? undefined : status,
    visitorId: visitor?._id,
  });
  const today = getBuildingDay();

  const emptyState = text ? (
    <PvEmptyData
      imageName="noWorkspace"
      title={t('VM__EMPTY_RESULT_TITLE')}
      subtitle={t('VM__EMPTY_RESULT_SUBTITLE')}
    />
  ) : (
    <PvEmptyData
      imageName="noWorkspace"
      title={t('VM__EMPTY_VISITS_TITLE')}
      subtitle={t('VM__EMPTY_VISITS_SUBTITLE')}
      buttonText={visitor ? undefined : t('VM__NEW_VISIT')}
      onPress={() => void showModal({ screen: 'visitorManagement.visitorList' })}
    />
  );
  const statusFilter = () => (
    <StatusFilter title={t('VM__FILTER_BY_STATUS')} options={statusOptions} value={status} onChange={setStatus} />
  );

  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        TopBorder
        bottomBorder
        placeholder={t('SEARCH')}
        onChangeText={setText}
        icons={[
          { name: 'filter', renderCustom: statusFilter },
          {
            name: 'calendar',
            'aria-label': t('SELECT_DATE'),
            badge: selectedDay === today ? undefined : true,
            badgeColor: 'primary',
            onPress: () => setCalendarOpen(true),
          },
        ]}
      />
      <PvList source={source} ItemTemplate={VmVisitListItem} emptyState={emptyState} />
      {onNewVisit && (
        <View style={styles.bar}>
          <PvButton title={t('VM__NEW_VISIT')} onPress={onNewVisit} />
        </View>
      )}
      <PvCalendarModal
        visible={isCalendarOpen}
        defaultIsToday={false}
        selectedDate={selectedDay}
        onDateChange={({ dateString }) => {
          setSelectedDay(dateString);
          setCalendarOpen(false);
        }}
        // This device may have another day than the building.
        onMonthChange={(_, first) => setSelectedDay(first.slice(0, 7) === today.slice(0, 7) ? today : first)}
        onClose={() => setCalendarOpen(false)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { ...gStyles.border.top, padding: wx(16), backgroundColor: color.background.white },
});
