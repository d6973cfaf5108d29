import { type ComponentType, type ReactElement, useEffect, useMemo, useState } from 'react';
import type { ListItem, ListSnapshot, PagedListSource } from '~/server/gqlLists';
import { useContentReporter } from '~/server/usersService';
import { color } from '~/theme';
import { LoadFailure } from './LoadFailure';
import { PvSpinner } from './PvSpinner';
import { RowList, type RowListProps } from './RowList';

type Decided = 'data' | 'renderItem' | 'keyExtractor' | 'contentKey' | 'ListFooterComponent';

interface PvListProps<Item> extends Omit<RowListProps<ListItem<Item>>, Decided> {
  /** What `useGqlList` gives, or `useList` for any other paged list. */
  source: ListSnapshot<PagedListSource<Item>>;
  ItemTemplate: ComponentType<{ value: ListItem<Item>; index: number }>;
  emptyState?: ReactElement;
  /** Shapes of what will come, in place of the spinner, while the first items load. */
  loadingState?: ReactElement;
}

/** Draws a paged list without what the user has reported; it reads on whenever its end comes near. */
export const PvList = <Item,>({ source, ItemTemplate, emptyState, loadingState, ...props }: PvListProps<Item>) => {
  const { state, list } = source;
  const { items, hasMore, hasFailed, empty, status } = state;
  const reported = useContentReporter();
  const rows = useMemo(() => items.filter(({ key }) => !reported.includes(key)), [items, reported]);
  const [isRefreshing, setRefreshing] = useState(false);
  const readOn = () => void list.loadNextPage();

  const isShort = rows.length === 0 && hasMore && !hasFailed;
  useEffect(() => {
    if (isShort) void list.loadNextPage();
  }, [isShort, list, items]);

  const refresh = async () => {
    setRefreshing(true);
    await list.refetch();
    setRefreshing(false);
  };

  if (rows.length === 0 && !props.ListHeaderComponent) {
    if (isShort) return <PvSpinner visible />;
    if (hasFailed) return <LoadFailure onRetry={readOn} />;
  }
  const stateWithoutRows = isShort ? loadingState : emptyState;
  const isShapeShown = isShort && Boolean(loadingState);
  return (
    <RowList
      key={state.key}
      onRefresh={refresh}
      {...props}
      data={rows}
      keyExtractor={({ key }) => key}
      renderItem={({ item, index }) => <ItemTemplate value={item} index={index} />}
      contentKey={props.extraData}
      style={[{ backgroundColor: empty ? color.background.white : color.background.gray }, props.style]}
      onEndReached={hasFailed ? undefined : readOn}
      refreshing={isRefreshing}
      ListEmptyComponent={hasFailed ? undefined : stateWithoutRows}
      ListFooterComponent={
        hasFailed ? (
          <LoadFailure isFooter onRetry={readOn} />
        ) : (
          // Not below rows at rest: it would turn out of sight, and keep the device drawing.
          <PvSpinner visible={hasMore && status !== 'ready' && !isShapeShown} isRelative />
        )
      }
    />
  );
};
