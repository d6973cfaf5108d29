import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor, getTextColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';

interface GMBubblePickerProps {
  options: readonly { _id: string; label: string; isDisabled?: boolean }[];
  selected?: string | null;
  onSelect?: (id: string) => void;
}

/** A choice among a few, side by side. */
export const GMBubblePicker = ({ options, selected, onSelect }: GMBubblePickerProps) => {
  const { primary } = useCondoColors();
  return (
    <View role="radiogroup" style={styles.row}>
      {options.map((option) => {
        const isChosen = option._id === selected;
        return (
          <PvTouchable
            key={option._id}
            role="radio"
            aria-checked={isChosen}
            disabled={option.isDisabled}
            onPress={() => onSelect?.(option._id)}
            hitSlop={wx(4)}
            style={[styles.bubble, isChosen && { backgroundColor: applyOpacityColor(primary), borderWidth: 0 }]}
          >
            <PvText
              title={option.label}
              numberOfLines={1}
              style={[gStyles.text.regular14, { color: isChosen ? getTextColor(primary) : color.text.secondary }]}
            />
          </PvTouchable>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(8), marginHorizontal: wx(16), marginBottom: wx(8) },
  bubble: {
    ...gStyles.border.bordered,
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: wx(40),
    paddingHorizontal: wx(8),
    borderRadius: wx(20),
  },
});
