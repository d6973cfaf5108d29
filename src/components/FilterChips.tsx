import { StyleSheet, View } from 'react-native';
import { color, wx } from '~/theme';
import { PvFilterOptions } from './PvFilterLine/PvFilterOptions';

interface FilterChipsProps<Value extends string | number> {
  options: readonly { label: string; value: Value; disabled?: boolean }[];
  isSelected: (value: Value) => boolean;
  onPress: (value: Value) => void;
}

/** Values of a filter side by side, each of which can be on or off. */
export const FilterChips = <Value extends string | number>({
  options,
  isSelected,
  onPress,
}: FilterChipsProps<Value>) => (
  <View style={styles.chips}>
    {options.map(({ label, value, disabled }) => (
      <PvFilterOptions
        key={value}
        label={label}
        selected={isSelected(value)}
        disabled={disabled}
        onPress={() => onPress(value)}
        containerStyle={disabled && styles.disabled}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(8) },
  disabled: { borderColor: color.inactive, backgroundColor: color.inactive },
});
