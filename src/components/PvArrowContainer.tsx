import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvSpinner } from './PvSpinner';
import { PvTouchable } from './PvTouchable';

interface PvArrowContainerProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** In design points. */
  paddingVertical?: number;
  paddingHorizontal?: number;
  badge?: ReactNode;
  hideBorder?: boolean;
  borderTop?: boolean;
  hideArrow?: boolean;
  endText?: ReactNode;
  isLoading?: boolean;
  arrowColor?: string;
  disabled?: boolean;
  onPress?: () => void;
  testID?: string;
  'aria-label'?: string;
}

/** A row that leads somewhere: it ends in a chevron while it can be pressed. */
export const PvArrowContainer = ({
  children,
  style,
  paddingVertical = 8,
  paddingHorizontal = 8,
  badge,
  hideBorder,
  borderTop,
  hideArrow,
  endText,
  isLoading,
  arrowColor = color.text.primary,
  disabled,
  onPress,
  testID,
  'aria-label': label,
}: PvArrowContainerProps) => {
  const rowProps = {
    testID,
    'aria-label': label,
    'aria-busy': isLoading,
    style: [
      styles.row,
      style,
      { paddingVertical: wx(paddingVertical), paddingHorizontal: wx(paddingHorizontal) },
      !hideBorder && gStyles.border.bottom,
      borderTop && gStyles.border.top,
    ],
  };
  const content = (
    <>
      <View style={styles.start}>{children}</View>
      {badge && <View style={styles.badge}>{badge}</View>}
      <View style={[styles.end, endText ? gStyles.utils.flex1 : null]}>
        {isLoading ? (
          <View style={styles.spinner}>
            <PvSpinner visible isRelative size="small" />
          </View>
        ) : (
          <>
            {endText}
            {onPress && !disabled && !hideArrow && <PvImage name="chevron" size={24} color={arrowColor} />}
          </>
        )}
      </View>
    </>
  );
  if (!onPress) return <View {...rowProps}>{content}</View>;
  return (
    <PvTouchable {...rowProps} disabled={disabled} onPress={onPress}>
      {content}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 44 },
  start: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: wx(8) },
  badge: { position: 'absolute', top: wx(16), right: 0, paddingRight: wx(8) },
  end: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  spinner: { paddingRight: wx(16) },
});
