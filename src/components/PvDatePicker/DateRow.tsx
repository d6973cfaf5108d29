import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { RequiredMark } from '../RequiredMark';

export interface DateRowLook {
  title?: string;
  /** Stands there until a date is chosen, in place of the usual hint. */
  placeholder?: string;
  titleStyle?: StyleProp<TextStyle>;
  isRequired?: boolean;
  withIcon?: boolean;
  hasArrowIcon?: boolean;
  /** Draws the value at the left. */
  alignLeftMsgError?: boolean;
  disabled?: boolean;
  borderBottom?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface DateRowProps extends DateRowLook {
  value?: string;
  isOpen?: boolean;
  onPress: () => void;
}

export const DateRow = ({
  value,
  isOpen,
  onPress,
  title,
  placeholder = t('ON_PRESS_SELECT'),
  disabled,
  ...look
}: DateRowProps) => (
  <PvTouchable
    disabled={disabled}
    aria-expanded={isOpen}
    onPress={onPress}
    style={[styles.row, look.borderBottom && gStyles.border.bottom, look.style]}
  >
    {look.withIcon && <PvImage name="calendar" size={wx(24)} />}
    {title ? (
      <Text style={[gStyles.text.regular14, gStyles.utils.flexShrink1, look.titleStyle, disabled && styles.dimmed]}>
        {title}
        {look.isRequired && <RequiredMark />}
      </Text>
    ) : null}
    <View style={styles.value}>
      <PvText
        title={value ?? placeholder}
        style={[
          gStyles.text.regular14,
          !look.alignLeftMsgError && gStyles.text.right,
          (disabled || value === undefined) && styles.dimmed,
        ]}
      />
    </View>
    {look.hasArrowIcon && <PvImage name="chevron" size={wx(24)} />}
  </PvTouchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: 44,
    marginLeft: wx(16),
    paddingVertical: wx(12),
    paddingRight: wx(16),
  },
  value: { flexGrow: 1, flexShrink: 1 },
  dimmed: { color: color.text.lightGray },
});
