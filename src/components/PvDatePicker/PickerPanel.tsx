import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { gStyles } from '~/theme';

interface PickerPanelProps {
  isOpen: boolean;
  /** When open. */
  height: number;
  onOpened: () => void;
  children: ReactNode;
}

/** Folds out under a row; what it holds is only there while it can be seen. */
export const PickerPanel = ({ isOpen, height, onOpened, children }: PickerPanelProps) => {
  const [isShown, setShown] = useState(false);
  const [shownHeight] = useState(() => new Animated.Value(0));
  if (isOpen && !isShown) setShown(true);

  const settle = useEffectEvent(() => (isOpen ? onOpened() : setShown(false)));
  useEffect(() => {
    const movement = { toValue: isOpen ? height : 0, duration: 100, easing: Easing.exp, useNativeDriver: false };
    const fold = Animated.timing(shownHeight, movement);
    fold.start(({ finished }) => finished && settle());
    return () => fold.stop();
  }, [isOpen, height, shownHeight]);

  return (
    <Animated.View style={[gStyles.utils.overflowHidden, { height: shownHeight }]}>{isShown && children}</Animated.View>
  );
};
