import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import type { MotionValue, MovingViewProps, Place } from './types';

export { canSlide, getMoveTime } from './moveTime';
export type { Place } from './types';

class WatchedValue<Value> implements MotionValue<Value> {
  #value: Value;
  watcher?: (value: Value) => void;

  constructor(initial: Value) {
    this.#value = initial;
  }
  get() {
    return this.#value;
  }
  set(value: Value) {
    this.#value = value;
    this.watcher?.(value);
  }
}

export const useMotionValue = <Value,>(initial: Value): MotionValue<Value> =>
  useState(() => new WatchedValue(initial))[0];

/** Follows a place without being drawn again. */
export const MovingView = ({ place, ...view }: MovingViewProps) => {
  const moving = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    const { style } = moving.current as unknown as HTMLElement;
    const value = place as WatchedValue<Place>;
    value.watcher = ({ x, y, scale }) => {
      style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
    };
    value.watcher(value.get());
    return () => {
      value.watcher = undefined;
    };
  }, [place]);
  return <View ref={moving} {...view} />;
};

// By styles: `Animated` would draw a view again for every frame here, just while the page has most to do.
const fading = { animationKeyframes: { from: { opacity: 0 }, to: { opacity: 1 } } };
const styles = StyleSheet.create({
  appearing: { ...fading, animationDuration: '500ms' } as ViewStyle,
  pulsing: {
    ...fading,
    animationDuration: '1s',
    animationDirection: 'alternate',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  } as ViewStyle,
});

/** Fades in and out for as long as it is there, a second each way, and costs nothing once it has begun. */
export const PulsingView = ({ style, ...view }: ViewProps) => <View {...view} style={[style, styles.pulsing]} />;

/** Fades in when it comes. */
export const AppearingView = ({ style, ...view }: ViewProps) => <View {...view} style={[style, styles.appearing]} />;
