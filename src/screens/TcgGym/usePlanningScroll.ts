import { useEffect, useLayoutEffect, useRef } from 'react';
import type { FlatList, LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { canSlide } from '~/platform/motion';
import { findDayAt, findTopOfDay, type Heights, type PlanningLine } from './planningLayout';

interface PlanningScroll {
  lines: readonly PlanningLine[];
  heights: Heights;
  selectedDay: string;
  /** The user has scrolled to another day. */
  onDayReached: (day: string) => void;
}

/**
 * Keeps a planning and its selected day together. The list also moves by itself, and when it gets shorter: the days that
 * pass by then aren't chosen.
 */
export const usePlanningScroll = ({ lines, heights, selectedDay, onDayReached }: PlanningScroll) => {
  const list = useRef<FlatList<PlanningLine>>(null);
  const position = useRef(0);
  /** Of the list; none while the list is hidden. */
  const height = useRef(0);
  const isMovedByHand = useRef(false);
  const takeByHand = () => {
    isMovedByHand.current = true;
  };

  const scrollTo = (offset: number, animated: boolean) => {
    isMovedByHand.current = false;
    list.current?.scrollToOffset({ offset, animated });
  };
  const scrollToDay = (day: string, animated = canSlide()) => {
    const top = findTopOfDay(lines, day);
    if (top !== undefined) scrollTo(top, animated);
  };

  /** Differs when other lines are shown, and not when a class was booked. */
  const content = lines.map(({ key }) => key).join();
  useLayoutEffect(() => {
    isMovedByHand.current = false;
  }, [content]);
  useEffect(() => {
    if (height.current > 0) scrollToDay(selectedDay, false);
    else position.current = 0; // it meant other lines
  }, [content]);

  /** Under another screen a browser gives the list no room, and forgets how far it was scrolled. */
  const measure = (room: number) => {
    const wasHidden = height.current === 0;
    height.current = room;
    isMovedByHand.current = false;
    if (room === 0 || !wasHidden) return;
    if (position.current > 0) scrollTo(position.current, false);
    else scrollToDay(selectedDay, false);
  };
  const follow = (offset: number) => {
    if (height.current === 0) return;
    position.current = offset;
    if (!isMovedByHand.current) return;
    const day = findDayAt(lines, offset, heights);
    if (day && day !== selectedDay) onDayReached(day);
  };

  return {
    scrollToDay,
    /** For the list. */
    scrolling: {
      ref: list,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => measure(nativeEvent.layout.height),
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => follow(nativeEvent.contentOffset.y),
      onScrollBeginDrag: takeByHand,
      // A browser doesn't tell of dragging, but of what begins it.
      onPointerDown: takeByHand,
      onWheel: takeByHand,
      onKeyDown: takeByHand,
    },
  };
};
