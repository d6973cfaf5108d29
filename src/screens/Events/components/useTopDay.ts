import type { SectionListRef } from '@legendapp/list/section-list';
import { type RefObject, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import type { EventDaySection } from '../eventList';

interface Layout {
  list: RefObject<SectionListRef | null>;
  days: readonly EventDaySection[];
  /** Of a day's heading. */
  height: number;
  /** How far the first day lies below the top of the list's content. */
  offset: RefObject<number>;
}

/**
 * The day whose events are at the top of the list, and how far the next heading has pushed its own away. The list's own
 * sticky headings are misplaced after its sections have changed.
 */
export const useTopDay = ({ list, days, height, offset }: Layout) => {
  const [topKey, setTopKey] = useState<string>();
  const [shift] = useState(() => new Animated.Value(0));
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const top = nativeEvent.contentOffset.y - offset.current;
    const getPosition = (day?: EventDaySection) =>
      list.current?.getState().positionByKey(`${day?.key}:header`) ?? Number.POSITIVE_INFINITY;
    const place = days.findLastIndex((day) => getPosition(day) <= top);
    setTopKey(days[place]?.key);
    shift.setValue(Math.min(0, getPosition(days[place + 1]) - top - height));
  };
  return { topDay: days.find(({ key }) => key !== undefined && key === topKey), shift, follow };
};
