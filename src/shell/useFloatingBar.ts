import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '~/theme';

const hidden = -200;

/** The offset of a top bar that a screen shows and hides, and whether it is in sight as far as the status bar goes. */
export const useFloatingBar = (header: boolean) => {
  const [offset] = useState(() => new Animated.Value(hidden));
  const [isShown, setIsShown] = useState(header);
  useEffect(() => {
    Animated.timing(offset, {
      toValue: header ? 0 : hidden,
      duration: 175,
      useNativeDriver,
    }).start();
    const timer = setTimeout(() => setIsShown(header), 140);
    return () => clearTimeout(timer);
  }, [header, offset]);
  return { offset, isShown };
};
