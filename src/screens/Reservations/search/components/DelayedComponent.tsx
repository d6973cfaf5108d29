import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AppearingView } from '~/platform/motion';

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
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), delay);
    return () => clearTimeout(timer);
  }, []);
  return isShown ? <AppearingView style={style}>{children}</AppearingView> : fallback;
};
