import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { type ReactElement, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useMemo, useRef } from 'react';
import { Platform, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { PvRefreshControl } from '../PvRefreshControl';
import { RowBoundary } from '../RowBoundary';
import { useSheetScroll } from '../SlidingSheet/sheetScroll';
import { Frame } from './Frame';
import { StickyHeader } from './StickyHeader';
import { type CollapsingHeaderProps, useCollapsingHeader } from './useCollapsingHeader';
import type { RowListHandle } from './useDrawnList';

export { type RowListHandle, useDrawnList } from './useDrawnList';

type Decided = 'children' | 'data' | 'renderItem' | 'keyExtractor' | 'ref' | 'ListHeaderComponent' | 'onEndReached';

export interface RowListProps<Row> extends Omit<LegendListProps<Row>, Decided>, CollapsingHeaderProps {
  ref?: Ref<RowListHandle>;
  data: readonly Row[];
  /** A row is drawn again when its item changes, or `extraData`. */
  renderItem: (info: { item: Row; index: number }) => ReactElement | null;
  /** Different for every row, and the same wherever the row moves. */
  keyExtractor: (item: Row) => string;
  ListHeaderComponent?: ReactElement | null;
  onEndReached?: () => void;
  /** The first row is at the bottom, where the list also starts. */
  inverted?: boolean;
  /** There are fields in the rows: the one in use stays above the keyboard. */
  hasFields?: boolean;
  /** Differs when the list shows something else, so that a collapsed header opens again. */
  contentKey?: unknown;
}

/** In milliseconds: how long a list waits for a row to which it shall scroll. */
const patience = 5000;

/** The list stops at its top before it gets so far above the first row. */
const farAbove = 1_000_000;

/** In a browser the list is an element of the page, which doesn't know what only phones do. */
const isPhone = Platform.OS !== 'web';

const drawKeyboardScroller = (props: ScrollViewProps) => <KeyboardScrollView {...props} />;

/**
 * Draws only the rows in view, with a margin. When rows come above those in view, these stay where they are; at its top,
 * the list shows the new ones.
 */
export const RowList = <Row,>(allProps: RowListProps<Row>) => {
  const { ref, testID, inverted, onRefresh, refreshing = false, hasFields, ...headerAndList } = allProps;
  const { sticky, stickyHeight = 0, stickyStep, topReached, scrollStarted, contentKey, ...listProps } = headerAndList;
  const { bounces, keyboardShouldPersistTaps = 'handled', ...props } = listProps;
  const { data, renderItem, keyExtractor, ListHeaderComponent: header } = props;
  const list = useRef<LegendListRef>(null);
  const offset = useRef(0);
  const tallest = useRef(0);
  const tellSheet = useSheetScroll(!inverted);
  const { top, extent, follow } = useCollapsingHeader(
    { stickyHeight, stickyStep, topReached, scrollStarted },
    contentKey,
  );
  const rows = useMemo(() => (inverted ? [...data].reverse() : data), [data, inverted]);

  const scrollToTop = () => {
    if (inverted) void list.current?.scrollToEnd({ animated: canSlide() });
    // An offset would be corrected by the heights of the rows that are measured on the way.
    else void list.current?.scrollToIndex({ index: 0, viewOffset: farAbove, animated: canSlide() });
  };
  const goal = useRef<{ key: string; isAnimated: boolean; until: number }>(undefined);
  const scrollToGoal = () => {
    const { key, isAnimated = true, until = 0 } = goal.current ?? {};
    const index = key === undefined ? -1 : rows.findIndex((row) => keyExtractor(row) === key);
    if (index < 0 && Date.now() < until) return;
    goal.current = undefined;
    const animated = isAnimated && canSlide();
    if (index >= 0) void list.current?.scrollToIndex({ index, animated, viewPosition: 0.5 });
  };
  useEffect(scrollToGoal, [rows]);
  const scrollToRow = (key: string, isAnimated = true) => {
    goal.current = { key, isAnimated, until: Date.now() + patience };
    scrollToGoal();
  };
  useImperativeHandle(ref, () => ({ scrollToTop, scrollToRow }));

  const isNearTop = () => !inverted && offset.current <= tallest.current;
  const firstKey = data[0] && keyExtractor(data[0]);
  useLayoutEffect(() => {
    if (offset.current > 0 && isNearTop()) void list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [firstKey]);

  const ends = inverted
    ? {
        ListHeaderComponent: props.ListFooterComponent,
        ListFooterComponent: header,
        onStartReached: props.onEndReached,
        onEndReached: undefined,
        initialScrollAtEnd: true,
        maintainScrollAtEnd: true,
        alignItemsAtEnd: true,
      }
    : { ListHeaderComponent: sticky ? <View style={{ height: stickyHeight }} /> : header };

  return (
    <Frame testID={testID}>
      <LegendList
        refreshControl={
          onRefresh && (
            // Its sign turns below what lies over the list.
            <PvRefreshControl {...{ refreshing, onRefresh }} progressViewOffset={sticky ? stickyHeight : 0} />
          )
        }
        maintainVisibleContentPosition={{ data: true, size: true, shouldRestorePosition: () => !isNearTop() }}
        scrollEventThrottle={16}
        recycleItems={false}
        {...props}
        {...ends}
        {...(isPhone && { bounces, keyboardShouldPersistTaps })}
        {...(isPhone && hasFields && { renderScrollComponent: drawKeyboardScroller })}
        style={StyleSheet.flatten([styles.list, props.style])}
        contentContainerStyle={StyleSheet.flatten([data.length === 0 && styles.empty, props.contentContainerStyle])}
        ref={list}
        data={rows}
        renderItem={({ item, index }) => (
          <RowBoundary>{() => renderItem({ item, index: inverted ? data.length - 1 - index : index })}</RowBoundary>
        )}
        onItemSizeChanged={({ size }) => {
          tallest.current = Math.max(tallest.current, size);
        }}
        onScroll={(event) => {
          offset.current = event.nativeEvent.contentOffset.y;
          follow(offset.current);
          tellSheet(event);
          props.onScroll?.(event);
        }}
      />
      {sticky && <StickyHeader {...{ top, extent, height: stickyHeight }}>{header}</StickyHeader>}
    </Frame>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  // What stands there instead of rows fills the list.
  empty: { flexGrow: 1, display: 'flex', flexDirection: 'column' },
});
