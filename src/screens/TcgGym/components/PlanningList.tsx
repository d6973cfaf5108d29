import { type Ref, useImperativeHandle, useMemo } from 'react';
import { FlatList, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { PvText } from '~/components/PvText';
import { RowBoundary } from '~/components/RowBoundary';
import { DateFormat, getLocalDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PlannedClass, PlannedDay } from '../classFilter';
import { layOutDays, type PlanningLine } from '../planningLayout';
import { usePlanningScroll } from '../usePlanningScroll';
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

/** The classes of a month, day by day. */
export const PlanningList = ({ ref, days, selectedDay, onDayReached, ...props }: PlanningListProps) => {
  const { fontScale } = useWindowDimensions();
  const scale = Math.max(fontScale, 1);
  const heights = useMemo(() => ({ head: wx(40) * scale, row: wx(64) * scale }), [scale]);
  const lines = useMemo(() => layOutDays(days, heights), [days, heights]);
  const { scrollToDay, scrolling } = usePlanningScroll({ lines, heights, selectedDay, onDayReached });
  useImperativeHandle(ref, () => ({ scrollToDay }));

  const renderLine = ({ item: { day, session } }: { item: PlanningLine }) =>
    session ? (
      <RowBoundary>
        {() => <PlanningCard session={session} height={heights.row} onPress={props.onPressClass} />}
      </RowBoundary>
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
      {...scrolling}
      testID="tcg-planning"
      data={lines}
      keyExtractor={({ key }) => key}
      renderItem={renderLine}
      getItemLayout={(data, index) => {
        const { top: offset = 0, height: length = 0 } = data?.[index] ?? {};
        return { index, offset, length };
      }}
      stickyHeaderIndices={lines.flatMap(({ session }, index) => (session ? [] : [index]))}
      // A browser tells the end of a scroll so late that the list may be hidden by then, and believe itself at its top.
      renderScrollComponent={(scroller) => (
        <ScrollView
          {...scroller}
          onScroll={(event) => event.nativeEvent.layoutMeasurement.height > 0 && scroller.onScroll?.(event)}
        />
      )}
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
