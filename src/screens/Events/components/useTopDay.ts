import type { SectionListRef } from '@legendapp/list/section-list';
import { type RefObject, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import type { EventDaySection } from '../eventList';

interface Layout {
  list: RefObject<SectionListRef | null>;
  days: readonly EventDaySection[];
  /** Of a day's heading. */
  height: number;
}

/**
 * The day whose events are at the top of the list, and how far the next heading has pushed its own away. The list's own
 * sticky headings are misplaced after its sections have changed.
 */
export const useTopDay = ({ list, days, height }: Layout) => {
  const [topKey, setTopKey] = useState<string>();
  const [shift] = useState(() => new Animated.Value(0));
  const scrolled = useRef(0);
  /** What stands above the first day. */
  const headerHeight = useRef(0);
  const update = () => {
    const top = scrolled.current - headerHeight.current;
    const getPosition = (day?: EventDaySection) =>
      list.current?.getState().positionByKey(`${day?.key}:header`) ?? Number.POSITIVE_INFINITY;
    const place = days.findLastIndex((day) => getPosition(day) <= top);
    setTopKey(days[place]?.key);
    shift.setValue(Math.min(0, getPosition(days[place + 1]) - top - height));
  };
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrolled.current = nativeEvent.contentOffset.y;
    update();
  };
  /** The list may have scrolled to its first day before it knew this. */
  const measureHeader = ({ nativeEvent }: LayoutChangeEvent) => {
    headerHeight.current = nativeEvent.layout.height;
    update();
  };
  return { topDay: days.find(({ key }) => key !== undefined && key === topKey), shift, follow, measureHeader };
};
