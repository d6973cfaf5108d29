import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { MotionValue, MovingViewProps, Place } from './types';

export type { MotionValue, Place } from './types';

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
