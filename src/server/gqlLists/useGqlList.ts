import type { OperationVariables } from '@apollo/client';
import { useEffect, useMemo, useSyncExternalStore } from 'react';
import type { ListDocument, ListOptions } from './GqlList';
import { shareList } from './sharedLists';
import type { ListSnapshot, PagedListSource } from './types';

/** The list with its state of the moment: a new pair after each change. */
export const useList = <Source extends PagedListSource>(list: Source): ListSnapshot<Source> => {
  const state: Source['state'] = useSyncExternalStore(list.onChange, () => list.state);
  return useMemo(() => ({ state, list }), [state, list]);
};

/** The list of a paged query. Equal options share one list, with the pages that are read already. */
export const useGqlList = <Item extends { _id: string }, Variables extends OperationVariables>(
  document: ListDocument<Item, Variables>,
  options: ListOptions<Variables>,
) => {
  const key = JSON.stringify(options);
  const shared = useMemo(() => shareList(document, options), [document, key]);
  useEffect(() => shared.hold(), [shared]);
  return useList(shared.list);
};
