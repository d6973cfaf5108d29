import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';

interface ChoiceRowProps {
  isChosen: boolean;
  multiple?: boolean;
  /** A mark at the end shows the choice too; rows of which several can be chosen always have it. */
  hasMark?: boolean;
  disabled?: boolean;
  /** As high as its content. */
  isFlat?: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** An entry of a list from which the user chooses. */
export const ChoiceRow = ({
  isChosen,
  multiple,
  hasMark = multiple,
  disabled,
  isFlat,
  onPress,
  children,
}: ChoiceRowProps) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.row,
        !isFlat && styles.high,
        isChosen && { backgroundColor: applyOpacityColor(primary) },
        disabled && styles.disabled,
      ]}
    >
      {children}
      {hasMark &&
        (disabled ? <View style={styles.disc} /> : <PvImage name={isChosen ? 'radioOn' : 'radioOff'} size={wx(22)} />)}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wx(8),
    minHeight: 44,
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
  high: { minHeight: wx(68) },
  disabled: { opacity: 0.6 },
  disc: { width: wx(22), height: wx(22), borderRadius: 20, backgroundColor: color.inactive },
});
