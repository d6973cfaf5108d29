import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable, touchArea } from './PvTouchable';
import { findLabel, type OptionId, type SelectOption } from './selectOptions';

interface ChipProps {
  label: string;
  onRemove: () => void;
  style?: StyleProp<ViewStyle>;
}

const Chip = ({ label, onRemove, style }: ChipProps) => {
  const { primary } = useCondoColors();
  const tone = getToneOn(primary);
  return (
    <View style={[styles.chip, { backgroundColor: primary }, style]}>
      <PvText title={label} numberOfLines={1} style={[styles.label, { color: tone }]} />
      <PvTouchable aria-label={`${t('DELETE')} ${label}`} onPress={onRemove} style={touchArea(crossSize)}>
        <PvImage name="close" size={crossSize} color={tone} />
      </PvTouchable>
    </View>
  );
};

interface ChoiceChipsProps<Id extends OptionId> {
  chosen: readonly Id[];
  options: readonly SelectOption<Id>[];
  onChange?: (chosen: Id[]) => void;
  /** Shows more than one value as their number. */
  displayCount?: boolean;
  chipStyle?: StyleProp<ViewStyle>;
}

/** The chosen entries, each with a cross that takes it back. */
export const ChoiceChips = <Id extends OptionId>({
  chosen,
  options,
  onChange,
  displayCount,
  chipStyle,
}: ChoiceChipsProps<Id>) => {
  if (displayCount && chosen.length > 1) {
    return (
      <Chip
        label={`${chosen.length} ${t('SELECTED', { count: chosen.length })}`}
        onRemove={() => onChange?.([])}
        style={chipStyle}
      />
    );
  }
  const chips = chosen.map((id) => ({ id, label: findLabel(options, id) })).filter(({ label }) => label);
  return (
    <View style={styles.chips}>
      {chips.map(({ id, label }) => (
        <Chip
          key={id}
          label={label}
          onRemove={() => onChange?.(chosen.filter((other) => other !== id))}
          style={chipStyle}
        />
      ))}
    </View>
  );
};

const crossSize = wx(12);

const styles = StyleSheet.create({
  chips: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', gap: wx(8) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    maxWidth: '100%',
    paddingVertical: wx(4),
    paddingHorizontal: wx(8),
    borderRadius: wx(20),
  },
  label: { ...gStyles.text.regular14, flexShrink: 1 },
});
