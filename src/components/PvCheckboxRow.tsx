import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';
import { CheckMark } from './PvCheckbox';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

interface PvCheckboxRowProps {
  checked?: boolean;
  onSelect?: (checked: boolean) => void;
  label?: string | ReactElement;
  subLabel?: string;
  /** A mark at the end of the row that can be pressed by itself. */
  actionIcon?: ReactElement;
  onAction?: () => void;
  /** The mark stands behind its label. */
  reverseRow?: boolean;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
}

export const PvCheckboxRow = ({
  checked,
  onSelect,
  label,
  subLabel,
  actionIcon,
  onAction,
  reverseRow,
  style,
  disabled,
}: PvCheckboxRowProps) => (
  <View style={[styles.row, reverseRow && styles.reversed, style]}>
    <PvTouchable
      role="checkbox"
      aria-checked={Boolean(checked)}
      disabled={disabled}
      onPress={() => onSelect?.(!checked)}
      style={[styles.choice, reverseRow && [styles.reversed, gStyles.utils.flex1]]}
    >
      <CheckMark checked={checked} />
      <View style={reverseRow ? gStyles.utils.flex1 : gStyles.utils.flexShrink1}>
        {typeof label === 'string' ? <PvText title={label} style={[gStyles.text.regular14, gStyles.pl8]} /> : label}
        {subLabel ? <PvText title={subLabel} style={[gStyles.text.gray14, gStyles.ph8, styles.subLabel]} /> : null}
      </View>
    </PvTouchable>
    {actionIcon && (
      <PvTouchable disabled={disabled} onPress={onAction} style={styles.action}>
        {actionIcon}
      </PvTouchable>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: wx(16), paddingRight: wx(16) },
  reversed: { flexDirection: 'row-reverse' },
  choice: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: wx(8) },
  subLabel: { maxWidth: wx(300) },
  action: { flexGrow: 1, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
