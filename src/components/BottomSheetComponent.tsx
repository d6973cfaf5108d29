import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, gStyles, ifIphoneX, useNativeDriver, wx } from '~/theme';

export interface BottomSheetHandle {
  open(): void;
  close(): void;
}

interface BottomSheetProps {
  ref?: Ref<BottomSheetHandle>;
  children?: ReactNode;
  /** Dims what lies behind the open sheet. */
  blurredBackground?: boolean;
  /** A touch on the dimmed ground. */
  onTouchOutside?: () => void;
  /** Something else lies between the panel and the home indicator: it doesn't reach down behind that. */
  paddingBottom?: boolean;
}

/** A panel that springs up from the bottom of its parent. */
export const BottomSheetComponent = ({
  ref,
  children,
  blurredBackground,
  onTouchOutside,
  paddingBottom,
}: BottomSheetProps) => {
  const { height } = useWindowDimensions();
  const [isOpen, setOpen] = useState(false);
  const [position] = useState(() => new Animated.Value(0)); // 0 below the screen, 1 in place
  const [dimming] = useState(() => new Animated.Value(0));

  const moveTo = (toValue: 0 | 1) => {
    setOpen(toValue === 1);
    Animated.spring(position, { toValue, tension: 20, useNativeDriver }).start();
    Animated.timing(dimming, { toValue, duration: 400, useNativeDriver }).start();
  };
  useImperativeHandle(ref, () => ({ open: () => moveTo(1), close: () => moveTo(0) }), []);

  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View style={[styles.frame, !paddingBottom && styles.overIndicator]}>
      {blurredBackground && (
        <Animated.View style={[styles.ground, { opacity: dimming, pointerEvents: isOpen ? 'auto' : 'none' }]}>
          <Pressable accessible={false} tabIndex={-1} style={gStyles.utils.flex1} onPressIn={onTouchOutside} />
        </Animated.View>
      )}
      <Animated.View
        aria-hidden={!isOpen}
        style={[styles.panel, !paddingBottom && styles.clear, { transform: [{ translateY }] }]}
      >
        {children}
      </Animated.View>
    </View>
  );
};

const indicatorRoom = ifIphoneX(30, 0);

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: color.blackAlpha },
  panel: {
    ...gStyles.border.roundBorderWithShadow,
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    padding: wx(16),
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: color.cardBorder,
    borderRadius: 0,
    borderTopLeftRadius: wx(12),
    borderTopRightRadius: wx(12),
    backgroundColor: color.background.white,
  },
  overIndicator: { bottom: -indicatorRoom },
  clear: { paddingBottom: wx(16) + indicatorRoom },
});
