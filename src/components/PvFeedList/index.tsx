import { type ReactElement, type Ref, useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { View } from 'react-native';
import type { IndexEntry } from '~/server/pagedPublications';
import { gStyles } from '~/theme';
import { EmptyList, type EmptyListProps } from '../EmptyList';
import { LoadFailure } from '../LoadFailure';
import { PvSpinner } from '../PvSpinner';
import { RowList, type RowListHandle, useDrawnList } from '../RowList';
import type { CollapsingHeaderProps } from '../RowList/useCollapsingHeader';
import { composeRows, type FeedItem, type FeedRow, findEntries, type PrependedGroup } from './feedRows';
import { NewItemsBadge } from './NewItemsBadge';
import { PvListSection } from './PvListSection';
import { type FeedSource, useFeed } from './useFeed';
import { useRedraw } from './useRedraw';

export type { FeedItem } from './feedRows';

export interface PvFeedListProps extends FeedSource, EmptyListProps, CollapsingHeaderProps {
  ref?: Ref<RowListHandle>;
  /** Draws an entry, or an item of `prependItems`. Rows are drawn again when `extraData` or a watched collection changes. */
  renderItem: (info: { item: FeedItem }) => ReactElement | null;
  prependItems?: readonly PrependedGroup[];
  header?: ReactElement | null;
  footer?: ReactElement | null;
  /** An empty list says so even though it has a header or a footer. */
  noDataWithHeader?: boolean;
  /** What comes anew enters the list at once: without a badge, and nothing to pull down for. */
  autoreload?: boolean;
  /** What the badge counts: one, and several. Without texts there is no badge. */
  newUpdatesText?: readonly [one: string, several: string];
  /** How far below the list's upper edge the badge stands: a floating top bar would cover it. */
  badgeTop?: number;
  watchCollections?: readonly string[];
  extraData?: unknown;
  /** Called with the entries that have rows, whenever they change. */
  getCollectionIndexArray?: (entries: readonly IndexEntry[]) => void;
  /** The first entry is at the bottom. */
  inverted?: boolean;
  bounces?: boolean;
  testID?: string;
}

const isSearch = (criteria: string | { searchText?: unknown; name?: unknown } = '') =>
  Boolean(typeof criteria === 'string' ? criteria : criteria.searchText || criteria.name);

/** The live list over a publication that the server gives page by page. */
export const PvFeedList = (props: PvFeedListProps) => {
  const { prependItems, autoreload, header, footer, extraData } = props;
  const { testID, bounces, inverted, sticky, stickyHeight, stickyStep, topReached, scrollStarted } = props;
  const { drawn, handle } = useDrawnList(props.ref);
  const { state, refresh, retry, loadMore, reveal } = useFeed(props);
  const { isLoading, hasFailed, isComplete } = state;
  const redraws = useRedraw(props.watchCollections);
  const { entries, waiting } = useMemo(() => findEntries(state, autoreload), [state, autoreload]);
  const rows = useMemo(() => composeRows(entries, isComplete, prependItems), [entries, isComplete, prependItems]);
  const drawnFrom = useMemo(() => ({ redraws, extraData }), [redraws, extraData]);

  const tell = useEffectEvent((shown: readonly IndexEntry[]) => props.getCollectionIndexArray?.(shown));
  useEffect(() => tell(entries), [entries]);

  // Once the news are drawn: the list keeps what is in view in its place when rows come above it.
  const isRevealing = useRef(false);
  useEffect(() => {
    if (isRevealing.current) handle.scrollToTop();
    isRevealing.current = false;
  }, [rows, handle]);

  if (rows.length === 0) {
    const isBare = !(header || footer);
    if (isLoading && !header) return <PvSpinner visible />;
    if (hasFailed && isBare) return <LoadFailure onRetry={retry} />;
    if (!isLoading && !hasFailed && (isBare || props.noDataWithHeader)) {
      return <EmptyList {...props} isSearching={isSearch(props.filterCriteria)} />;
    }
  }

  const hasEntries = entries.length > 0;
  const getFooter = () => {
    if (hasFailed) return <LoadFailure isFooter onRetry={hasEntries ? loadMore : retry} />;
    return isLoading && !hasEntries ? <PvSpinner visible isRelative /> : footer;
  };
  const renderRow = ({ item: row }: { item: FeedRow }) =>
    'title' in row ? <PvListSection label={row.title} /> : props.renderItem({ item: row.item as FeedItem });

  return (
    <View style={gStyles.utils.flex1}>
      <RowList
        ref={drawn}
        {...{ testID, bounces, inverted, sticky, stickyHeight, stickyStep, topReached, scrollStarted }}
        data={rows}
        renderItem={renderRow}
        keyExtractor={({ key }) => key}
        extraData={drawnFrom}
        contentKey={extraData}
        ListHeaderComponent={header}
        ListFooterComponent={getFooter()}
        onEndReached={hasFailed || (isLoading && !hasEntries) ? undefined : loadMore}
        onRefresh={autoreload ? undefined : refresh}
        refreshing={state.isRefreshing}
      />
      {props.newUpdatesText && !autoreload && (
        <NewItemsBadge
          count={waiting}
          texts={props.newUpdatesText}
          top={props.badgeTop}
          onPress={() => {
            isRevealing.current = true;
            reveal();
          }}
        />
      )}
    </View>
  );
};
