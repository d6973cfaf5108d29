import { type Ref, useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { PvText } from '~/components/PvText';
import { DateFormat, getLocalDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PlannedClass, PlannedDay } from '../classFilter';
import { findDayAt, findTopOfDay, layOutDays, type PlanningLine } from '../planningLayout';
import { PlanningCard } from './PlanningCard';

export interface PlanningListHandle {
  /** Goes to the day, or to the next one that has classes. */
  scrollToDay(day: string): void;
}

interface PlanningListProps {
  ref: Ref<PlanningListHandle>;
  days: readonly PlannedDay[];
  selectedDay: string;
  /** The user has scrolled to another day. */
  onDayReached: (day: string) => void;
  onPressClass: (session: PlannedClass) => void;
  isRefreshing: boolean;
  onRefresh: () => void;
}

/** In milliseconds without a movement, after which a scroll has ended. */
const rest = 200;
/** The same before the first movement. */
const patience = 600;

/** The classes of a month, day by day. */
export const PlanningList = ({ ref, days, selectedDay, ...props }: PlanningListProps) => {
  const { fontScale } = useWindowDimensions();
  const scale = Math.max(fontScale, 1);
  const heights = useMemo(() => ({ head: wx(40) * scale, row: wx(64) * scale }), [scale]);
  const lines = useMemo(() => layOutDays(days, heights), [days, heights]);
  const list = useRef<FlatList<PlanningLine>>(null);
  const position = useRef(0);
  /** Of the list; none while the list is hidden. */
  const height = useRef(0);

  /** While the list moves by itself, the days that pass by aren't chosen. */
  const ownScroll = useRef<ReturnType<typeof setTimeout>>(undefined);
  const expectOwnScroll = (time: number) => {
    clearTimeout(ownScroll.current);
    ownScroll.current = setTimeout(() => {
      ownScroll.current = undefined;
    }, time);
  };
  useEffect(() => () => clearTimeout(ownScroll.current), []);

  const scrollTo = (offset: number, animated: boolean) => {
    expectOwnScroll(patience);
    list.current?.scrollToOffset({ offset, animated });
  };
  const scrollToDay = (day: string, animated = true) => {
    const top = findTopOfDay(lines, day);
    if (top !== undefined) scrollTo(top, animated);
  };
  useImperativeHandle(ref, () => ({ scrollToDay }));

  /** Differs when other lines are shown, and not when a class was booked. */
  const content = lines.map(({ key }) => key).join();
  useEffect(() => {
    if (height.current > 0) scrollToDay(selectedDay, false);
    else position.current = 0; // it meant other lines
  }, [content]);

  /** Under another screen a browser gives the list no room, and forgets how far it was scrolled. */
  const measure = (room: number) => {
    const wasHidden = height.current === 0;
    height.current = room;
    if (room === 0 || !wasHidden) return;
    if (position.current > 0) scrollTo(position.current, false);
    else scrollToDay(selectedDay, false);
  };
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (height.current === 0) return;
    position.current = nativeEvent.contentOffset.y;
    if (ownScroll.current !== undefined) return expectOwnScroll(rest);
    const day = findDayAt(lines, position.current, heights);
    if (day && day !== selectedDay) props.onDayReached(day);
  };

  const renderLine = ({ item: { day, session } }: { item: PlanningLine }) =>
    session ? (
      <PlanningCard session={session} height={heights.row} onPress={props.onPressClass} />
    ) : (
      <View style={[styles.head, { height: heights.head }]}>
        <PvText
          role="heading"
          title={getLocalDate(day, DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG)}
          numberOfLines={1}
          style={gStyles.text.bold14}
        />
      </View>
    );
  return (
    <FlatList
      ref={list}
      testID="tcg-planning"
      data={lines}
      keyExtractor={({ key }) => key}
      renderItem={renderLine}
      getItemLayout={(data, index) => {
        const { top: offset = 0, height: length = 0 } = data?.[index] ?? {};
        return { index, offset, length };
      }}
      stickyHeaderIndices={lines.flatMap(({ session }, index) => (session ? [] : [index]))}
      onLayout={({ nativeEvent }) => measure(nativeEvent.layout.height)}
      onScroll={follow}
      // A browser tells the end of a scroll so late that the list may be hidden by then, and believe itself at its top.
      renderScrollComponent={(scroller) => (
        <ScrollView
          {...scroller}
          onScroll={(event) => event.nativeEvent.layoutMeasurement.height > 0 && scroller.onScroll?.(event)}
        />
      )}
      onScrollBeginDrag={() => {
        clearTimeout(ownScroll.current);
        ownScroll.current = undefined;
      }}
      scrollEventThrottle={16}
      contentContainerStyle={gStyles.utils.flexGrow1}
      refreshControl={<PvRefreshControl refreshing={props.isRefreshing} onRefresh={props.onRefresh} />}
      ListEmptyComponent={
        <PvEmptyData title={t('TCG__NO_BOOKINGS_RESULTS_TITLE')} subtitle={t('TCG__NO_BOOKINGS_RESULTS_SUBTITLE')} />
      }
    />
  );
};

const styles = StyleSheet.create({
  head: {
    ...gStyles.border.bottom,
    justifyContent: 'center',
    paddingHorizontal: wx(16),
    backgroundColor: color.mainBackground,
  },
});
