import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { followScroll, type HeaderState, openHeader, shiftOf } from './headerRules';

export interface CollapsingHeaderProps {
  /** The header lies over the list, leaves while it is scrolled on and comes back when it is scrolled back. */
  sticky?: boolean;
  stickyHeight?: number;
  /** How much of the header comes back far from the top; all of it unless told otherwise. */
  stickyStep?: number;
  /** The list is back at its top. */
  topReached?: () => void;
  /** The list has left its top. */
  scrollStarted?: () => void;
}

/** Moves the header as the list is scrolled; it opens again when `content` changes. */
export const useCollapsingHeader = (props: CollapsingHeaderProps, content: unknown) => {
  const { stickyHeight: height = 0, stickyStep: step = height, topReached, scrollStarted } = props;
  const [top] = useState(() => new Animated.Value(0));
  const [extent, setExtent] = useState(height);
  const state = useRef<HeaderState>(openHeader({ height, step }));

  const move = (next: HeaderState) => {
    state.current = next;
    top.setValue(-shiftOf(next));
    setExtent(next.extent);
  };
  useEffect(() => move(openHeader({ height, step })), [height, step, content]);

  const follow = (offset: number) => {
    const former = state.current;
    const next = followScroll(former, offset, { height, step });
    move(next);
    if (next.offset === 0 && former.offset !== 0) topReached?.();
    if (next.offset !== 0 && former.offset === 0) scrollStarted?.();
  };
  return { top, extent, follow };
};
