import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getMoveTime } from '../motion';
import type { CoveredProps, LayerProps } from './types';

// A browser lets the keyboard and screen readers reach what is covered, unless it is inert.
export const Covered = ({ isCovered, children }: CoveredProps) => (
  <View style={styles.layer} aria-hidden={isCovered} {...{ inert: isCovered }}>
    {children}
  </View>
);

/** Slides in from below, over the screen that stays in sight. */
const Sheet = ({ children }: { children: ReactNode }) => {
  const { height } = useWindowDimensions();
  const offset = useRef(new Animated.Value(height)).current;
  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: getMoveTime(250), useNativeDriver: false }).start();
  }, [offset]);
  return (
    <View style={styles.shade}>
      <Animated.View style={[styles.sheet, { transform: [{ translateY: offset }] }]}>{children}</Animated.View>
    </View>
  );
};

export const Layer = ({ isCovered, isSheet, children }: LayerProps) => (
  <Covered isCovered={isCovered}>{isSheet ? <Sheet>{children}</Sheet> : children}</Covered>
);

/** In milliseconds: how long the second half of a double tap is awaited. */
const doubleTap = 300;
let changedAt = -doubleTap;

// Screens change at once here, and it would press what has come up under the finger.
window.addEventListener(
  'click',
  (event) => {
    // By when it was pressed: a busy device comes to it later.
    if (event.detail < 2 || event.timeStamp - changedAt > doubleTap) return;
    event.stopPropagation();
    event.preventDefault();
  },
  { capture: true },
);

export const ignoreSecondTap = () => {
  changedAt = Number.POSITIVE_INFINITY;
  // From when it is seen: a busy device draws it much later.
  requestAnimationFrame(() =>
    setTimeout(() => {
      changedAt = performance.now();
    }),
  );
};

let pressed: MouseEvent | undefined;
window.addEventListener(
  'mousedown',
  (event) => {
    pressed = event;
  },
  { capture: true },
);

/** What is only covered by now is still there. */
const hasLeft = (element: Element, { clientX, clientY }: MouseEvent) => {
  const { left, top, right, bottom } = element.getBoundingClientRect();
  return clientX < left || clientX > right || clientY < top || clientY > bottom;
};

// A list may move while one of its rows is pressed. The browser then gives the click to what holds them all; on phones
// the row is pressed all the same.
window.addEventListener(
  'click',
  (event) => {
    const { target, clientX, clientY } = pressed ?? {};
    const isHeld = clientX === event.clientX && clientY === event.clientY;
    if (!event.isTrusted || !isHeld || !(target instanceof Element) || !hasLeft(target, event)) return;
    if (target === event.target || !(event.target as Element).contains(target)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
    target.dispatchEvent(new MouseEvent('click', event));
  },
  { capture: true },
);

/** The only presentation that leaves the screen below in sight here. */
export const sheetPresentation = 'transparentModal';

const styles = StyleSheet.create({
  layer: { flex: 1 },
  shade: { flex: 1, paddingTop: 28, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  sheet: { flex: 1, overflow: 'hidden', borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: 'white' },
});
