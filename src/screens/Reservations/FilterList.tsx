import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { matchesSearch } from '~/components/matchesSearch';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { RowList } from '~/components/RowList';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { useLoadable } from '~/core/hooks';
import { toggleValue } from '~/core/values';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type FilterValue, getFilterValues, type ManagerFilterType } from './managerFilters';

interface FilterListProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  type: ManagerFilterType;
  condoId: string;
  selectedKeys: string[];
  /** At most one can be chosen. */
  selectUniqueValue?: boolean;
  /** Receives the chosen ids, and all that could be chosen. */
  onDone: (selectedKeys: string[], values: FilterValue[]) => void;
}

/** Chooses what the bookings of a building are narrowed to. */
const FilterList = ({ type, condoId, selectUniqueValue = false, onDone, ...props }: FilterListProps) => {
  const { componentId, setButtons } = props;
  const { primary } = useCondoColors();
  const [selectedKeys, setSelectedKeys] = useState(props.selectedKeys);
  const [typed, setTyped] = useState('');
  const load = useLoadable(() => getFilterValues(type, condoId));
  const done = () => {
    onDone(selectedKeys, load.data ?? []);
    return dismissModal(componentId);
  };
  // Without its names the former choice would look like none.
  useDoneButton(setButtons, done, { disabled: !load.data });

  const choose = (id: string) =>
    setSelectedKeys((chosen) => (selectUniqueValue && !chosen.includes(id) ? [id] : toggleValue(chosen, id)));
  const renderValue = ({ item: { _id, name } }: { item: FilterValue }) => {
    const isChosen = selectedKeys.includes(_id);
    return (
      <PvTouchable
        role={selectUniqueValue ? 'radio' : 'checkbox'}
        aria-checked={isChosen}
        onPress={() => choose(_id)}
        style={[styles.row, isChosen && { backgroundColor: applyOpacityColor(primary) }]}
      >
        <PvText title={name} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
        {!selectUniqueValue && <PvImage name={isChosen ? 'radioOn' : 'radioOff'} size={24} />}
      </PvTouchable>
    );
  };

  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <PvFilterLine bottomBorder placeholder={t('SEARCH')} onChangeText={setTyped} />
      <Loaded from={load}>
        {(values) => {
          const found = values.filter(({ name }) => matchesSearch(name, typed));
          if (typed && found.length === 0) {
            return <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />;
          }
          // Everything belongs to the only one.
          if (!typed && values.length === 1) {
            return <PvEmptyData title={t('NO_COMPANY_IN_FILTER_TITLE')} subtitle={t('NO_DATA_IN_FILTER_SUBTITLE')} />;
          }
          return (
            <RowList data={found} extraData={selectedKeys} keyExtractor={({ _id }) => _id} renderItem={renderValue} />
          );
        }}
      </Loaded>
    </PvPageContent>
  );
};
export default FilterList;

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: 44,
    paddingVertical: wx(12),
    paddingHorizontal: wx(16),
  },
});
