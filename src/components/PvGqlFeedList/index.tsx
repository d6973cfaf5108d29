import { type Ref, useImperativeHandle, useMemo, useState } from 'react';
import { color } from '~/theme';
import { EmptyList, type EmptyListProps } from '../EmptyList';
import { LoadFailure } from '../LoadFailure';
import { PvSpinner } from '../PvSpinner';
import { RowList, type RowListHandle, type RowListProps, useDrawnList } from '../RowList';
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
  'hasFields',
  'ListHeaderComponent',
  'sticky',
  'stickyHeight',
  'stickyStep',
  'topReached',
  'scrollStarted',
] as const;
type PassedOn = (typeof passedOn)[number];

export interface PagerHandle extends RowListHandle {
  /** Reads again what is shown; nobody loses their place. */
  refetch(): Promise<void>;
}

export interface PvGqlFeedListProps<Item extends { _id: string }>
  extends PagedQuery<Item>,
    EmptyListProps,
    Pick<RowListProps<Item>, 'renderItem' | PassedOn> {
  ref?: Ref<PagerHandle>;
  /** The pinned item stands first only when it has this id. */
  hideUserPin?: string;
  /** What was read last comes first. */
  isKesuComments?: boolean;
  /** Nothing to pull down for. */
  autoreload?: boolean;
  /** The first spinner takes its place in the layout. */
  relativeSpinner?: boolean;
}

/** The list over a paged query whose pages lie joined in the cache. */
export const PvGqlFeedList = <Item extends { _id: string }>(props: PvGqlFeedListProps<Item>) => {
  const { hideUserPin, filter, isKesuComments } = props;
  const { drawn, handle } = useDrawnList();
  const { list, isLoading, hasFailed, page, loadMore, refetch } = usePagedQuery(props, handle);
  useImperativeHandle(props.ref, () => ({ ...handle, refetch }));
  const [isRefreshing, setRefreshing] = useState(false);
  const isSearching = Boolean(props.searchBy?.text);
  const rows = useMemo(() => {
    const items = list ? findItems(list, { isSearching, hideUserPin, filter }) : [];
    return isKesuComments ? items.reverse() : items;
  }, [list, isSearching, hideUserPin, filter, isKesuComments]);

  const refresh = async () => {
    setRefreshing(true);
    await refetch();
    setRefreshing(false);
  };

  const failure = hasFailed && !isLoading ? <LoadFailure onRetry={refresh} /> : undefined;
  if (!list && !props.ListHeaderComponent) {
    return failure ?? <PvSpinner visible isRelative={props.relativeSpinner} />;
  }
  const isEmpty = !list?.page?.items?.length;
  const nothing =
    isLoading || !list ? <PvSpinner visible isRelative /> : <EmptyList {...props} isSearching={isSearching} />;
  return (
    <RowList
      {...(Object.fromEntries(passedOn.map((name) => [name, props[name]])) as Pick<RowListProps<Item>, PassedOn>)}
      ref={drawn}
      data={rows}
      renderItem={props.renderItem}
      keyExtractor={({ _id }) => _id}
      contentKey={props.extraData}
      style={{ backgroundColor: isEmpty ? color.background.white : color.background.gray }}
      onEndReached={page === 'failed' ? undefined : loadMore}
      onRefresh={props.autoreload ? undefined : refresh}
      refreshing={isRefreshing}
      ListEmptyComponent={isEmpty ? (failure ?? nothing) : undefined}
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
