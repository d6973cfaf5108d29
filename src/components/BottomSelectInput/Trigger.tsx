import { StyleSheet, Text, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { RequiredMark } from '../RequiredMark';
import { RoundedVariant } from './RoundedVariant';
import type { SheetOption, TriggerLook } from './types';

interface TriggerProps<Value> extends TriggerLook<Value> {
  /** The options that match the value. */
  chosen: SheetOption<Value>[];
  count: number;
  onPress: () => void;
}

/** What stands in the form: a row with the current choice, a chip, or an element of the caller's. */
export const Trigger = <Value,>({ chosen, count, onPress, ...look }: TriggerProps<Value>) => {
  const { modalTitle, required, placeholderIcon, disabled, disabledStyle = true } = look;
  const [first] = chosen;
  const label = first ? (look.renderValue?.(chosen) ?? first.label) : look.placeholder;
  const isDimmed = disabled && disabledStyle;
  const dimmed = isDimmed && styles.dimmed;

  const renderRow = () => (
    <View style={[styles.row, look.style]}>
      {placeholderIcon ? (
        <PvImage name={placeholderIcon} size={wx(18)} color={isDimmed ? color.text.lightGray : undefined} />
      ) : null}
      <Text numberOfLines={1} style={[gStyles.text.regular14, gStyles.utils.flexShrink1, dimmed]}>
        {modalTitle}
        {required && <RequiredMark />}
      </Text>
      <View style={[styles.value, look.placeHolderViewStyle]}>
        <PvText
          title={label}
          numberOfLines={look.numberOfLines ?? 1}
          style={[
            gStyles.text.regular14,
            gStyles.text.right,
            !first && styles.dimmed,
            look.placeholderTextStyle,
            dimmed,
          ]}
        />
      </View>
      {look.isChevronEnabled && <PvImage name="chevron" size={wx(24)} color={color.text.lightGray} />}
    </View>
  );

  return (
    <PvTouchable disabled={disabled} onPress={onPress} testID={look.testID} aria-haspopup="dialog">
      {look.renderTrigger?.() ??
        (look.variant === 'rounded' ? <RoundedVariant title={modalTitle} label={label} count={count} /> : renderRow())}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
  value: { flexGrow: 1, flexShrink: 1, alignItems: 'flex-end' },
  dimmed: { color: color.text.lightGray },
});
