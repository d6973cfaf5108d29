import { StyleSheet } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, wx } from '~/theme';

interface ChoiceLineProps {
  title: string;
  isChosen: boolean;
  onPress: () => void;
}

/** One of a few units to choose from. */
export const ChoiceLine = ({ title, isChosen, onPress }: ChoiceLineProps) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.line, isChosen && { borderLeftColor: primary }]}
    >
      <PvText title={title} style={isChosen ? gStyles.text.bold14 : gStyles.text.regular14} />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  line: {
    ...gStyles.border.bottom,
    justifyContent: 'center',
    minHeight: wx(48),
    paddingHorizontal: wx(12),
    borderLeftWidth: 4,
    borderLeftColor: color.transparent,
  },
});
