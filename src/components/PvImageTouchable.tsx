import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color as colors, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvTouchable, touchArea } from './PvTouchable';

export interface PvImageTouchableProps {
  name: string;
  size?: number;
  color?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** Anything but nothing draws a dot on the icon's corner. */
  badge?: unknown;
  badgeColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  'aria-label'?: string;
}

/** An icon that can be pressed if it has something to do. */
export const PvImageTouchable = ({
  name,
  size = wx(24),
  color,
  onPress,
  disabled,
  badge,
  badgeColor,
  containerStyle,
  testID,
  'aria-label': label,
}: PvImageTouchableProps) => {
  const icon = (
    <PvImage
      name={name}
      size={size}
      color={disabled ? colors.inactive : color}
      aria-label={onPress ? undefined : label}
    />
  );
  return (
    <View style={[{ width: size, height: size }, containerStyle]}>
      {onPress ? (
        <PvTouchable {...{ disabled, onPress, testID }} aria-label={label} style={touchArea(size)}>
          {icon}
        </PvTouchable>
      ) : (
        icon
      )}
      {badge ? <PvImage name="badgeNotification" size={wx(14)} color={badgeColor} style={styles.badge} /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  badge: { position: 'absolute', top: wx(-5), right: wx(-5), pointerEvents: 'none' },
});
