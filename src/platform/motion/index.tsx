import Reanimated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { MotionValue, MovingViewProps } from './types';

export type { MotionValue, Place } from './types';

export const useMotionValue = <Value,>(initial: Value): MotionValue<Value> => useSharedValue(initial);

/** Follows a place without being drawn again. */
export const MovingView = ({ place, style, ...view }: MovingViewProps) => {
  const moved = useAnimatedStyle(() => {
    const { x, y, scale } = place.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });
  return <Reanimated.View {...view} style={[style, moved]} />;
};
