import { StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import type { SheetOption } from './types';

interface OptionsItemProps {
  option: SheetOption;
  isChosen: boolean;
  isMultiple?: boolean;
  locked?: boolean;
  /** Its place in the list. */
  position: number;
  onPress: () => void;
}

export const OptionsItem = ({ option, isChosen, isMultiple, locked, position, onPress }: OptionsItemProps) => {
  const { label, icon, iconComponent, unselectable } = option;
  const { primary } = useCondoColors();
  const tint = unselectable ? color.inactive : isChosen ? 'primary' : undefined;
  const markName = isMultiple ? (isChosen ? 'radioOn' : 'radioOff') : isChosen && 'tickWhite';
  const mark = markName && <PvImage name={markName} size={24} color={tint} />;
  return (
    <PvTouchable
      role={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      aria-label={label}
      disabled={unselectable || locked}
      onPress={onPress}
      testID={`bottom-select-option-btn-${position}`}
      style={[styles.row, isChosen && !isMultiple && { backgroundColor: applySolidOpacityColor(primary) }]}
    >
      {iconComponent}
      {icon ? <View style={styles.mark}>{mark}</View> : null}
      <PvText
        title={label}
        numberOfLines={1}
        testID={`bottom-select-option-txt-${position}`}
        style={[styles.label, unselectable && styles.dimmed]}
      />
      {!locked && (icon ? <PvImage name={icon} size={24} /> : mark)}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: wx(48),
    paddingHorizontal: wx(16),
  },
  mark: { width: wx(24) },
  label: { ...gStyles.text.regular14, flex: 1 },
  dimmed: { color: color.text.lightGray },
});
