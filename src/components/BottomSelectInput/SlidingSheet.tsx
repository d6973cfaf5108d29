import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import { KeyboardPlace } from '~/platform/keyboard';
import { color, IPHONE_X_BASEL, useNativeDriver, wx } from '~/theme';
import { Overlay } from '../Overlay';

interface SlidingSheetProps {
  isOpen: boolean;
  onClose: () => void;
  /** Called once the sheet has slid out, whatever closed it. */
  onHidden: () => void;
  children: ReactNode;
}

/** A panel that slides up over the whole screen, and makes room for the keyboard. */
export const SlidingSheet = ({ isOpen, onClose, onHidden, children }: SlidingSheetProps) => {
  const { height } = useWindowDimensions();
  const [isShown, setShown] = useState(false);
  const [position] = useState(() => new Animated.Value(0)); // 0 below the screen, 1 in place
  if (isOpen && !isShown) setShown(true);

  const hide = useEffectEvent(() => {
    setShown(false);
    onHidden();
  });
  useEffect(() => {
    if (!isShown) return;
    const slide = Animated.timing(position, { toValue: isOpen ? 1 : 0, duration: 250, useNativeDriver });
    slide.start(({ finished }) => finished && !isOpen && hide());
    return () => slide.stop();
  }, [isOpen, isShown, position]);

  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Overlay
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      visible={isShown}
      onRequestClose={onClose}
    >
      <Animated.View style={[styles.ground, { opacity: position }]} />
      <KeyboardPlace style={styles.screen}>
        <Pressable style={styles.outside} onPress={onClose} tabIndex={-1} accessible={false} />
        {/* What slides out can't be pressed again: the second half of a double tap would undo the choice. */}
        <Animated.View style={[styles.panel, { pointerEvents: isOpen ? 'auto' : 'none', transform: [{ translateY }] }]}>
          {children}
        </Animated.View>
      </KeyboardPlace>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: color.blackAlpha },
  outside: { flex: 1, minHeight: 44 },
  panel: {
    height: wx(420),
    flexShrink: 1,
    overflow: 'hidden',
    paddingBottom: IPHONE_X_BASEL,
    borderTopLeftRadius: wx(16),
    borderTopRightRadius: wx(16),
    backgroundColor: color.mainBackground,
  },
});
