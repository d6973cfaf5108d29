import { useRef, useState } from 'react';
import { type KeyDownEvent, PanResponder, type ViewStyle } from 'react-native';

type OnSwipe = (direction: 'left' | 'right') => void;

/** How far a swipe may stray up or down. */
const maximumDrift = 80;

// A browser scrolls the page up and down with the same finger, and leaves the rest to the swipe. A mouse marks no text.
const style = { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle;

const keys: Record<string, Parameters<OnSwipe>[0] | undefined> = { PageDown: 'left', PageUp: 'right' };

/**
 * Properties for a view that can be swiped, or turned with the page keys. Slower movements, in points a millisecond,
 * aren't swipes.
 */
export const useHorizontalSwipe = (onSwipe: OnSwipe, minimumVelocity = 0.3) => {
  const latest = useRef({ onSwipe, minimumVelocity });
  latest.current = { onSwipe, minimumVelocity };
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > 10 && Math.abs(dx) > Math.abs(dy),
      onPanResponderRelease(_, { dx, dy, vx }) {
        const isSwipe = Math.abs(vx) > latest.current.minimumVelocity && Math.abs(dy) < maximumDrift;
        if (isSwipe) latest.current.onSwipe(dx < 0 ? 'left' : 'right');
      },
    }),
  );
  const onKeyDown = (event: KeyDownEvent) => {
    const direction = keys[event.nativeEvent.key];
    if (!direction) return;
    event.preventDefault(); // would scroll the page
    if (typeof event.currentTarget !== 'number') event.currentTarget?.focus(); // the day that has the focus may go
    onSwipe(direction);
  };
  return { ...panHandlers, onKeyDown, style };
};
