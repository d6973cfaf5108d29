import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

export interface PvFilterOptionsProps {
  label: string;
  onPress?: () => void;
  disabled?: boolean;
  selected?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A filter that is on or off. */
export const PvFilterOptions = ({ label, onPress, disabled, selected, containerStyle }: PvFilterOptionsProps) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable
      disabled={disabled}
      onPress={onPress}
      aria-selected={Boolean(selected)}
      style={[styles.chip, selected && { backgroundColor: primary, borderColor: primary }, containerStyle]}
    >
      <PvText title={label} numberOfLines={1} style={[styles.label, selected && { color: getToneOn(primary) }]} />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  chip: {
    minWidth: 44,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: wx(16),
    borderWidth: 1,
    borderColor: color.outline.iconSecondaryGray,
    borderRadius: 50,
  },
  label: { ...gStyles.text.regular14, color: color.text.primary, textAlign: 'center' },
});
