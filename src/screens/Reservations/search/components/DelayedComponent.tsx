import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { useNativeDriver } from '~/theme';

interface DelayedComponentProps {
  /** In milliseconds. */
  delay: number;
  /** Stands there until then. */
  fallback?: ReactNode;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Lets a screen open before it draws all that it has: the content fades in a little later. */
export const DelayedComponent = ({ delay, fallback, children, style }: DelayedComponentProps) => {
  const [isShown, setShown] = useState(delay === 0);
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timer = setTimeout(() => {
      setShown(true);
      Animated.timing(opacity, { toValue: 1, duration: 500, useNativeDriver }).start();
    }, delay);
    return () => clearTimeout(timer);
  }, []);
  return isShown ? <Animated.View style={[style, { opacity }]}>{children}</Animated.View> : fallback;
};
