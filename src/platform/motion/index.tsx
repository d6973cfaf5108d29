import { useEffect, useState } from 'react';
import { Animated, type ViewProps } from 'react-native';
import Reanimated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { MotionValue, MovingViewProps } from './types';

export { canSlide, getMoveTime } from './moveTime';
export type { Place } from './types';

export const useMotionValue = <Value,>(initial: Value): MotionValue<Value> => useSharedValue(initial);

/** Follows a place without being drawn again. */
export const MovingView = ({ place, style, ...view }: MovingViewProps) => {
  const moved = useAnimatedStyle(() => {
    const { x, y, scale } = place.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });
  return <Reanimated.View {...view} style={[style, moved]} />;
};

/** Fades in and out for as long as it is there, a second each way, and costs nothing once it has begun. */
export const PulsingView = ({ style, ...view }: ViewProps) => {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fadeTo = (toValue: number) => Animated.timing(opacity, { toValue, duration: 1000, useNativeDriver: true });
    const pulse = Animated.loop(Animated.sequence([fadeTo(1), fadeTo(0)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return <Animated.View {...view} style={[style, { opacity }]} />;
};

/** Fades in when it comes. */
export const AppearingView = ({ style, ...view }: ViewProps) => {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => Animated.timing(opacity, { toValue: 1, duration: 500, useNativeDriver: true }).start(), [opacity]);
  return <Animated.View {...view} style={[style, { opacity }]} />;
};
