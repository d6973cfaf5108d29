import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { useNativeDriver } from '~/theme';

interface PoppingProps {
  isShown: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Grows a little too large before it settles. */
const scales = { inputRange: [0, 0.25, 0.5, 0.75, 0.85, 0.95, 1], outputRange: [0.01, 0.5, 0.75, 0.9, 1, 1.2, 1] };

/** Pops up, and shrinks away again. */
export const Popping = ({ isShown, style, children }: PoppingProps) => {
  const [progress] = useState(() => new Animated.Value(0));
  const [isThere, setThere] = useState(isShown);
  useEffect(() => {
    if (isShown) setThere(true);
    const movement = Animated.timing(progress, { toValue: isShown ? 1 : 0, duration: 200, useNativeDriver });
    movement.start(({ finished }) => finished && !isShown && setThere(false));
    return () => movement.stop();
  }, [isShown, progress]);
  if (!isThere) return null;
  return (
    <Animated.View style={[style, { transform: [{ scale: progress.interpolate(scales) }] }]}>{children}</Animated.View>
  );
};
