import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { RowBoundary } from '~/components/RowBoundary';
import { getAddressFromCondoId, useCondoColors, useUser } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type CondoEntry, getNumberedName, searchCondos } from './condoEntries';
import { RegionRow } from './RegionRow';
import { type CondoPickerProps, useCondoPicker } from './useCondoPicker';

interface Props extends CondoPickerProps {
  displayArrow?: boolean;
}

interface RowProps {
  entry: CondoEntry;
  /** How many buildings "all" are. */
  total: number;
  isChosen: boolean;
  multiple?: boolean;
  disabled?: boolean;
  displayArrow?: boolean;
  onPress: () => void;
}

const CondoRow = ({ entry, total, isChosen, multiple, disabled, displayArrow, onPress }: RowProps) => {
  const { primary } = useCondoColors();
  const isManager = useUser().role === 'manager';
  const subtitle = entry._id ? getAddressFromCondoId(entry._id) : t('NUMBER_OF_BUILDINGS', { count: total });
  return (
    <PvTouchable
      role={multiple ? 'checkbox' : 'button'}
      aria-checked={multiple ? isChosen : undefined}
      aria-selected={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, isChosen && !multiple && { backgroundColor: applyOpacityColor(primary) }]}
    >
      <View style={styles.content}>
        <View style={styles.texts}>
          <PvText
            title={isManager ? getNumberedName(entry) : entry.name}
            style={isManager ? gStyles.text.bold18 : gStyles.text.regular14}
          />
          <PvText
            title={subtitle}
            numberOfLines={2}
            style={isChosen && !multiple ? gStyles.text.regular12 : gStyles.text.gray12}
          />
        </View>
        {multiple && <PvImage name={isChosen ? 'radioOn' : 'radioOff'} size={wx(22)} style={gStyles.ml16} />}
        {displayArrow && <PvImage name="chevron" size={24} />}
      </View>
    </PvTouchable>
  );
};

/** The list from which the user chooses a building, or several. */
export const CondoPicker = (props: Props) => {
  const { multiple, disabled, displayArrow } = props;
  const { entries, total, isAllowed, isChosen, choose } = useCondoPicker(props, { getName: ({ name }) => name });
  const [query, setQuery] = useState('');

  const found = searchCondos(entries.filter(isAllowed), query, ({ name, info }) => [name, String(info?.id ?? '')]);
  // A list that can't be changed only shows the choice.
  const shown = found.filter((entry) => !disabled || (multiple && isChosen(entry)));
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      {props.displayEntities && <RegionRow />}
      <View style={styles.search}>
        <PvSearchBar placeholder={t('SEARCH')} onChangeText={setQuery} />
      </View>
      {found.length === 0 ? (
        <PvEmptyData title={t('NO_BREAK_RESULT')} />
      ) : (
        <FlatList
          data={shown}
          keyExtractor={({ _id }) => _id ?? ''}
          keyboardShouldPersistTaps="handled"
          style={{ backgroundColor: disabled ? color.inactive : color.background.white }}
          renderItem={({ item }) => (
            <RowBoundary>
              {() => (
                <CondoRow
                  entry={item}
                  total={total}
                  isChosen={isChosen(item)}
                  onPress={() => choose(item._id)}
                  {...{ multiple, disabled, displayArrow }}
                />
              )}
            </RowBoundary>
          )}
        />
      )}
    </PvPageContent>
  );
};
export default CondoPicker;

const styles = StyleSheet.create({
  search: { ...gStyles.border.bottom, paddingVertical: wx(8) },
  row: { ...gStyles.border.bottom, minHeight: wx(72), justifyContent: 'center', paddingLeft: wx(16) },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingRight: wx(16) },
  texts: { flex: 1, paddingVertical: wx(8) },
});
