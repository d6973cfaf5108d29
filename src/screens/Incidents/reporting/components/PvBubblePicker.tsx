import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { isIncidentIcon, isRawUrl } from '~/core/files';
import { color, gStyles, wx } from '~/theme';
import type { BubbleOption } from '../incidentFormHelpers';

interface PvBubblePickerProps {
  /** What is chosen here. */
  label: string;
  options: readonly BubbleOption[];
  selected?: string;
  onSelect: (option: BubbleOption) => void;
}

/** A choice between a few things, each with its picture. */
export const PvBubblePicker = ({ label, options, selected, onSelect }: PvBubblePickerProps) => {
  const { primary } = useCondoColors();
  return (
    <View role="radiogroup" aria-label={label} style={styles.options}>
      {options.map((option) => {
        const { _id, label: name, img, isDisabled } = option;
        const isSelected = _id === selected;
        return (
          <PvTouchable
            key={_id}
            role="radio"
            aria-checked={isSelected}
            disabled={isDisabled}
            onPress={() => onSelect(option)}
            style={[
              styles.bubble,
              isSelected && { backgroundColor: primary, borderColor: primary },
              isDisabled && !isSelected && styles.disabled,
            ]}
          >
            {img ? (
              <PvImage
                name={img}
                isRawUrl={isRawUrl(img)}
                size={wx(24)}
                color={isSelected && isIncidentIcon(img) ? getToneOn(primary) : undefined}
              />
            ) : null}
            <PvText title={name} style={[styles.name, isSelected && { color: getToneOn(primary) }]} />
          </PvTouchable>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  options: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: wx(8) },
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    width: '48.5%',
    minHeight: 44,
    padding: wx(8),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(10),
  },
  disabled: { opacity: 0.5 },
  name: { ...gStyles.text.regular12, flex: 1, minWidth: 0 },
});
