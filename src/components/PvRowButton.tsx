import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvTouchable } from './PvTouchable';
import { RequiredMark } from './RequiredMark';

export interface PvRowButtonProps {
  title?: string;
  onPress?: () => void;
  disabled?: boolean;
  required?: boolean;
  rightText?: string;
  rightTextStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
  hideArrow?: boolean;
  arrowColor?: string;
  borderBottom?: boolean;
  /** Of the title. */
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
  /** In place of the texts, where they don't say enough. */
  'aria-label'?: string;
}

/** A labelled row that opens something, with what was chosen there at its right; without `onPress` it only holds it. */
export const PvRowButton = ({
  title,
  onPress,
  disabled,
  required,
  rightText,
  rightTextStyle,
  children,
  hideArrow,
  arrowColor,
  borderBottom,
  numberOfLines = 1,
  style,
  'aria-label': label,
}: PvRowButtonProps) => {
  const rowStyle = [styles.row, borderBottom && gStyles.border.bottom, style];
  const content = (
    <>
      <Text
        numberOfLines={numberOfLines}
        style={[gStyles.text.regular14, rightText ? styles.title : gStyles.utils.flexShrink1]}
      >
        {title}
        {required && <RequiredMark />}
      </Text>
      <View style={styles.spacer} />
      {children}
      {rightText ? (
        <Text numberOfLines={1} style={[gStyles.text.regular14, styles.rightText, rightTextStyle]}>
          {rightText}
        </Text>
      ) : null}
      {!hideArrow && <PvImage name="chevron" size={wx(24)} color={arrowColor} />}
    </>
  );
  if (!onPress) return <View style={rowStyle}>{content}</View>;
  return (
    <PvTouchable disabled={disabled} onPress={onPress} aria-label={label} style={rowStyle}>
      {content}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingVertical: wx(12),
    marginLeft: wx(16),
    paddingRight: wx(8),
    backgroundColor: color.mainBackground,
  },
  spacer: { flexGrow: 1, minWidth: wx(8) },
  // A long answer is cut, not the name of the row.
  title: { flexShrink: 0, maxWidth: '75%' },
  rightText: { flexShrink: 1 },
});
