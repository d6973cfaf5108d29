import { type ReactElement, useEffect, useMemo, useRef } from 'react';
import { View } from 'react-native';
import type { IndexEntry } from '~/server/pagedPublications';
import { gStyles } from '~/theme';
import { LoadFailure } from '../LoadFailure';
import { PvSpinner } from '../PvSpinner';
import { RowList, type RowListHandle } from '../RowList';
import type { CollapsingHeaderProps } from '../RowList/useCollapsingHeader';
import { EmptyFeed, type EmptyFeedProps } from './EmptyFeed';
import { composeRows, describeEntry, type FeedItem, type FeedRow, findEntries, type PrependedGroup } from './feedRows';
import { NewItemsBadge } from './NewItemsBadge';
import { PvListSection } from './PvListSection';
import { type FeedSource, useFeed } from './useFeed';
import { useRedraw } from './useRedraw';

export type { FeedItem, PrependedGroup } from './feedRows';

export interface PvFeedListProps extends FeedSource, EmptyFeedProps, CollapsingHeaderProps {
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
  watchCollections?: readonly string[];
  extraData?: unknown;
  /** Called with the entries of the pages shown, whenever they change. */
  getCollectionIndexArray?: (entries: readonly IndexEntry[]) => void;
  /** The first entry is at the bottom. */
  inverted?: boolean;
  bounces?: boolean;
  testID?: string;
}

/** The live list over a publication that the server gives page by page. */
export const PvFeedList = (props: PvFeedListProps) => {
  const { prependItems, autoreload, header, footer, extraData, getCollectionIndexArray } = props;
  const { testID, bounces, inverted, sticky, stickyHeight, stickyStep, topReached, scrollStarted } = props;
  const list = useRef<RowListHandle>(null);
  const { state, refresh, retry, loadMore, reveal } = useFeed(props);
  const redraws = useRedraw(props.watchCollections);
  const entries = useMemo(() => findEntries(state, autoreload), [state, autoreload]);
  const rows = useMemo(() => composeRows(entries, prependItems), [entries, prependItems]);
  const drawnFrom = useMemo(() => ({ redraws, extraData }), [redraws, extraData]);

  useEffect(() => getCollectionIndexArray?.(state.current), [state.current, getCollectionIndexArray]);

  if (rows.length === 0) {
    if (state.isLoading) return <PvSpinner visible />;
    if (state.hasFailed) return <LoadFailure onRetry={retry} />;
    if (props.noDataWithHeader || !(header || footer)) return <EmptyFeed {...props} />;
  }

  const renderRow = ({ item: row }: { item: FeedRow }) => {
    if ('title' in row) return <PvListSection label={row.title} />;
    if ('item' in row) return props.renderItem({ item: row.item as FeedItem });
    return props.renderItem({ item: describeEntry(row.entry, row.index, entries.current, state.isComplete) });
  };

  return (
    <View style={gStyles.utils.flex1}>
      <RowList
        ref={list}
        {...{ testID, bounces, inverted, sticky, stickyHeight, stickyStep, topReached, scrollStarted }}
        data={rows}
        renderItem={renderRow}
        keyExtractor={({ key }) => key}
        extraData={drawnFrom}
        contentKey={extraData}
        ListHeaderComponent={header}
        ListFooterComponent={footer}
        onEndReached={loadMore}
        onRefresh={autoreload ? undefined : refresh}
        refreshing={state.isRefreshing}
      />
      {props.newUpdatesText && !autoreload && (
        <NewItemsBadge
          count={entries.waiting}
          texts={props.newUpdatesText}
          onPress={() => {
            reveal();
            list.current?.scrollToTop();
          }}
        />
      )}
    </View>
  );
};
