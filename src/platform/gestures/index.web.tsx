import { type ComponentRef, useEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import { followPointers } from './followPointers.web';
import type { GestureAreaProps } from './types';

export type { Direction, PanMove, PinchMove } from './types';

// Without this, the browser scrolls or zooms the page with the same fingers.
const still = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

export const GestureArea = ({ children, style, ...gestures }: GestureAreaProps) => {
  const area = useRef<ComponentRef<typeof View>>(null);
  const latest = useRef(gestures);
  latest.current = gestures;
  useEffect(() => followPointers(area.current as unknown as HTMLElement, latest), []);
  return (
    <View ref={area} style={[!gestures.pan?.directions && still, style]}>
      {children}
    </View>
  );
};
