import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { gStyles, useNativeDriver } from '~/theme';

interface SlidingBarProps {
  height: number;
  /** Nothing while the bar is away. */
  children: ReactNode;
  /** Something lies under the bar. */
  hasShadow: boolean;
}

/** A bar that comes up over the bottom of its screen, and takes its last content along when it goes. */
export const SlidingBar = ({ height, children, hasShadow }: SlidingBarProps) => {
  const isShown = Boolean(children);
  const [position] = useState(() => new Animated.Value(0)); // 0 below the screen, 1 in place
  const latest = useRef(children);
  if (children) latest.current = children;
  useEffect(() => {
    const movement = isShown
      ? { toValue: 1, duration: 500, easing: Easing.out(Easing.exp) }
      : { toValue: 0, duration: 300, easing: Easing.in(Easing.exp) };
    const slide = Animated.timing(position, { ...movement, useNativeDriver });
    slide.start();
    return () => slide.stop();
  }, [isShown, position]);
  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Animated.View
      aria-hidden={!isShown}
      style={[
        styles.bar,
        !isShown && styles.leaving,
        hasShadow && gStyles.utils.shadowMedium,
        { transform: [{ translateY }] },
      ]}
    >
      {latest.current}
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  leaving: { pointerEvents: 'none' },
});
