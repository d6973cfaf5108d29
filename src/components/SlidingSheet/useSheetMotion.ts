import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated } from 'react-native';
import type { PanMove } from '~/platform/gestures';
import { getMoveTime } from '~/platform/motion';
import { useNativeDriver } from '~/theme';
import { chooseRest } from './restRules';

interface SheetMotion {
  isOpen: boolean;
  /** In points, the lowest first. */
  heights: readonly number[];
  /** Which of them the owner wants. */
  position: number;
  onPositionChange?: (position: number) => void;
  /** What is open from the start is simply there, instead of sliding in. */
  isPartOfScreen: boolean;
  onClose?: () => void;
  onHidden?: () => void;
}

/** Moves a sheet between its heights: by the finger, and by itself once that has let go. */
export const useSheetMotion = ({
  isOpen,
  heights,
  position,
  onPositionChange,
  isPartOfScreen,
  onClose,
  onHidden,
}: SheetMotion) => {
  const tallest = heights.at(-1) ?? 0;
  const [isShown, setShown] = useState(isOpen);
  const [isMoving, setMoving] = useState(false);
  const [rest, setRest] = useState(position);
  const [wanted, setWanted] = useState({ position, isOpen });
  if (wanted.position !== position || wanted.isOpen !== isOpen) {
    setWanted({ position, isOpen });
    if (isOpen) {
      setRest(position);
      setShown(true);
    }
  }

  const restHeight = heights[Math.min(rest, heights.length - 1)] ?? 0;
  const [shown] = useState(() => new Animated.Value(0)); // how much of the sheet, in points
  const current = useRef(0);
  const start = useRef(0);
  const isThere = useRef(isPartOfScreen && isOpen);
  useEffect(() => {
    const listener = shown.addListener(({ value }) => {
      current.current = value;
    });
    return () => shown.removeListener(listener);
  }, [shown]);

  const arrive = useEffectEvent(() => {
    setMoving(false);
    if (isOpen) return;
    setShown(false);
    onHidden?.();
  });
  const slideTo = (height: number) => {
    setMoving(true);
    Animated.timing(shown, { toValue: height, duration: getMoveTime(250), useNativeDriver }).start(
      ({ finished }) => finished && arrive(),
    );
  };
  useEffect(() => {
    if (isThere.current) shown.setValue(restHeight);
    else if (isShown) slideTo(isOpen ? restHeight : 0);
    if (restHeight) isThere.current = false;
  }, [isOpen, isShown, restHeight]);

  const goTo = (next: number) => {
    slideTo(heights[Math.max(next, 0)] ?? 0); // unless the owner closes it
    if (next < 0) return onClose?.();
    setRest(next);
    if (next !== rest) onPositionChange?.(next);
  };

  return {
    shown,
    isShown,
    /** Meanwhile the content has room for the tallest height. */
    isMoving,
    rest,
    restHeight,
    goTo,
    pan: {
      onStart() {
        shown.stopAnimation();
        start.current = current.current;
        setMoving(true);
      },
      onMove({ translationY }: PanMove) {
        const lowest = onClose ? 0 : (heights[0] ?? 0);
        shown.setValue(Math.min(Math.max(start.current - translationY, lowest), tallest));
      },
      onEnd({ velocityY }: PanMove) {
        goTo(chooseRest({ shown: current.current, speed: -velocityY, heights, canClose: Boolean(onClose) }));
      },
    },
  };
};
