import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import type { SelectOption } from '~/components/selectOptions';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';

interface SelectRowProps {
  option: SelectOption;
  isChosen: boolean;
  multiple?: boolean;
  disabled: boolean;
  /** Draws the entry in place of its pictures and texts. */
  ItemComponent?: ComponentType<{ item: SelectOption }>;
  onPress: () => void;
}

const Texts = ({ option: { label, icon, image, subText, subTextLines = 1 } }: { option: SelectOption }) => (
  <>
    {icon ? <PvImage name={icon} size={wx(22)} /> : null}
    {image ? <PvImage name={image.name} size={wx(image.size ?? 22)} style={gStyles.utils.borderRadius8} /> : null}
    <View style={gStyles.utils.flex1}>
      <PvText title={label} numberOfLines={1} style={gStyles.text.regular18} />
      {subText ? <PvText title={subText} numberOfLines={subTextLines} style={gStyles.text.gray16} /> : null}
    </View>
  </>
);

export const SelectRow = ({ option, isChosen, multiple, disabled, ItemComponent, onPress }: SelectRowProps) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.row,
        !ItemComponent && styles.high,
        isChosen && { backgroundColor: applyOpacityColor(primary) },
        disabled && styles.disabled,
      ]}
    >
      {ItemComponent ? <ItemComponent item={option} /> : <Texts option={option} />}
      {multiple &&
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
