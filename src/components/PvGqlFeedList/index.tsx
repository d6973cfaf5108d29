import { type ReactElement, useMemo, useRef, useState } from 'react';
import { color } from '~/theme';
import { LoadFailure } from '../LoadFailure';
import { PvEmptyData, type PvEmptyDataProps } from '../PvEmptyData';
import { PvSpinner } from '../PvSpinner';
import { RowList, type RowListHandle, type RowListProps } from '../RowList';
import { findItems } from './pageRules';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';

export { pagerRef, updateQuery } from './liveLists';

/** What goes to the drawn list as it is. */
const passedOn = [
  'testID',
  'extraData',
  'contentContainerStyle',
  'onViewableItemsChanged',
  'viewabilityConfig',
  'bounces',
  'ItemSeparatorComponent',
  'keyboardShouldPersistTaps',
  'ListHeaderComponent',
  'sticky',
  'stickyHeight',
  'stickyStep',
  'topReached',
  'scrollStarted',
] as const;
type PassedOn = (typeof passedOn)[number];

interface EmptyProps {
  noDataText?: PvEmptyDataProps;
  /** The title while a search is on. */
  noFilterResultsText?: string;
  noDataButton?: PvEmptyDataProps;
  noDataButtonList?: PvEmptyDataProps['buttonList'];
  renderNoData?: () => ReactElement | null;
}

export interface PvGqlFeedListProps<Item extends { _id: string }>
  extends PagedQuery<Item>,
    EmptyProps,
    Pick<RowListProps<Item>, 'renderItem' | PassedOn> {
  /** The pinned item stands first only when it has this id. */
  hideUserPin?: string;
  /** What was read last comes first. */
  isKesuComments?: boolean;
  /** Nothing to pull down for. */
  autoreload?: boolean;
  /** The first spinner takes its place in the layout. */
  relativeSpinner?: boolean;
}

const EmptyList = ({ isSearching, ...props }: EmptyProps & { isSearching: boolean }) => {
  const { noDataText, noFilterResultsText, noDataButton, noDataButtonList: buttonList, renderNoData } = props;
  const text = isSearching && noFilterResultsText ? { title: noFilterResultsText } : noDataText;
  if (!text?.title) return renderNoData?.() ?? null;
  return <PvEmptyData {...text} {...noDataButton} buttonList={buttonList} />;
};

/** The list over a paged query whose pages lie joined in the cache. */
export const PvGqlFeedList = <Item extends { _id: string }>(props: PvGqlFeedListProps<Item>) => {
  const { hideUserPin, filter, isKesuComments } = props;
  const drawn = useRef<RowListHandle>(null);
  const { list, isLoading, hasFailed, page, loadMore, refetch } = usePagedQuery(props, () =>
    drawn.current?.scrollToTop(),
  );
  const [isRefreshing, setRefreshing] = useState(false);
  const isSearching = Boolean(props.searchBy?.text);
  const rows = useMemo(() => {
    const items = list ? findItems(list, { isSearching, hideUserPin, filter }) : [];
    return isKesuComments ? items.reverse() : items;
  }, [list, isSearching, hideUserPin, filter, isKesuComments]);

  const refresh = async () => {
    setRefreshing(true);
    await refetch().catch(() => undefined); // the list says so itself
    setRefreshing(false);
  };

  const isEmpty = !list?.page?.items?.length;
  if (isEmpty && hasFailed && !isLoading) return <LoadFailure onRetry={refresh} />;
  if (!list || (isEmpty && isLoading)) return <PvSpinner visible isRelative={props.relativeSpinner} />;
  return (
    <RowList
      {...(Object.fromEntries(passedOn.map((name) => [name, props[name]])) as Pick<RowListProps<Item>, PassedOn>)}
      ref={drawn}
      data={rows}
      renderItem={props.renderItem}
      keyExtractor={({ _id }) => _id}
      contentKey={props.extraData}
      style={{ backgroundColor: isEmpty ? color.background.white : color.background.gray }}
      onEndReached={loadMore}
      onRefresh={props.autoreload ? undefined : refresh}
      refreshing={isRefreshing}
      ListEmptyComponent={isEmpty ? <EmptyList {...props} isSearching={isSearching} /> : undefined}
      ListFooterComponent={
        page === 'failed' ? (
          <LoadFailure isFooter onRetry={loadMore} />
        ) : (
          <PvSpinner visible={page === 'loading'} isRelative />
        )
      }
    />
  );
};
