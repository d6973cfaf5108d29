import { SectionList, type SectionListRef } from '@legendapp/list/section-list';
import { type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { getCalendarDay } from '~/components/PvCalendar';
import { PvListSection } from '~/components/PvFeedList/PvListSection';
import { RowBoundary } from '~/components/RowBoundary';
import { capitalize } from '~/core/texts';
import { canSlide } from '~/platform/motion';
import { color, gStyles, wx } from '~/theme';
import type { EventDaySection, EventRow } from '../eventList';
import { EventLine } from './EventLine';
import { useTopDay } from './useTopDay';

export interface EventListHandle {
  /** Does nothing for a day without events. */
  scrollToDay(dateString: string): void;
}

interface EventListProps {
  ref?: Ref<EventListHandle>;
  pinned: EventRow[];
  days: EventDaySection[];
  /** "YYYY-MM-DD"; the list opens there. */
  selectedDay: string;
  onOpen: (eventId: string) => void;
}

const getKey = (dateString: string) => {
  const { day, month, year } = getCalendarDay(dateString);
  return `${day}/${month}/${year}`;
};

const renderHeading = ({ section }: { section: EventDaySection }) =>
  section.start ? (
    <View style={styles.heading}>
      <PvListSection label={capitalize(section.title)} />
    </View>
  ) : null;

/** The events of a month under their days, below those that are pinned. */
export const EventList = ({ ref, pinned, days, selectedDay, onOpen }: EventListProps) => {
  const list = useRef<SectionListRef>(null);
  const { topDay, shift, follow, measureHeader } = useTopDay({ list, days, height: headingHeight });

  const findSection = (dateString: string) => days.findIndex(({ key }) => key === getKey(dateString));
  const scrollToDay = (dateString: string, animated = canSlide()) => {
    const sectionIndex = findSection(dateString);
    // To its heading; the first event is under it.
    if (sectionIndex >= 0) list.current?.scrollToLocation({ sectionIndex, itemIndex: -1, animated });
  };
  useImperativeHandle(ref, () => ({ scrollToDay }));

  const height = useRef(0);
  const place = useRef({ now: 0, whenCovered: 0 });
  const keepPlace = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height: newHeight } = nativeEvent.layout;
    if (!newHeight) {
      // Another screen covers the list, which then forgets where it was if an event changes.
      place.current.whenCovered = place.current.now;
    } else if (newHeight === height.current) {
      void list.current?.scrollToOffset({ offset: place.current.whenCovered, animated: false });
    } else {
      if (height.current) scrollToDay(selectedDay, false);
      height.current = newHeight;
    }
  };
  const selectedKey = getKey(selectedDay);
  // The same while another day comes to the top.
  const renderEvent = useCallback(
    ({ item: row, section }: { item: EventRow; section: EventDaySection }) => (
      <RowBoundary>
        {() => (
          <View style={gStyles.border.bottom}>
            <EventLine row={row} isSelected={section.key === selectedKey} onOpen={section.start ? onOpen : undefined} />
          </View>
        )}
      </RowBoundary>
    ),
    [selectedKey, onOpen],
  );
  return (
    <View style={styles.frame} onLayout={keepPlace}>
      <SectionList<EventRow, EventDaySection>
        ref={list}
        sections={days}
        extraData={selectedDay}
        keyExtractor={({ key }) => key}
        getFixedItemSize={({ type, section }) => (type === 'header' && section.start ? headingHeight : undefined)}
        estimatedItemSize={wx(56) + 1}
        onLoad={() => scrollToDay(selectedDay, false)}
        recycleItems={false}
        stickySectionHeadersEnabled={false}
        onScroll={(event) => {
          place.current.now = event.nativeEvent.contentOffset.y;
          follow(event);
        }}
        scrollEventThrottle={16}
        style={styles.list}
        ListHeaderComponent={
          <View onLayout={measureHeader}>
            {pinned.map((row) => (
              <RowBoundary key={row.key}>
                {() => (
                  <View style={gStyles.border.bottom}>
                    <EventLine row={row} onOpen={onOpen} />
                  </View>
                )}
              </RowBoundary>
            ))}
          </View>
        }
        renderSectionHeader={renderHeading}
        renderItem={renderEvent}
      />
      {topDay && (
        <Animated.View aria-hidden style={[styles.top, { transform: [{ translateY: shift }] }]}>
          {renderHeading({ section: topDay })}
        </Animated.View>
      )}
    </View>
  );
};

const headingHeight = wx(48);

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  list: { flex: 1 },
  heading: { height: headingHeight, backgroundColor: color.mainBackground },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
});
