import type { DocumentNode } from 'graphql';
import { useEffect, useRef, useState } from 'react';
import { useCondo } from '~/core/buildings';
import { type ListUpdateItem, type PagedList, processUpdateSub, readIntoCache } from '~/server/graphql';
import type { RowListHandle } from '../RowList';
import { isLeading, keepLive, type LiveList } from './liveLists';
import { findNextCursor } from './pageRules';

interface Identified {
  _id: string;
}
interface Answer<Item extends Identified> {
  list?: (PagedList<Item> & { __typename?: string }) | null;
}

/** What a server says that has no list at all. */
const nothing: PagedList<never> & { __typename?: string } = { page: { items: [] } };

/** What a generated query hook gives, as far as a list needs it. Its functions take the types of their own query only. */
interface QueryResult<Item extends Identified> {
  data?: unknown;
  /** Also tells what a complete answer looks like. */
  previousData?: Answer<Item>;
  loading: boolean;
  error?: unknown;
  observable: { query: DocumentNode; variables: object };
  refetch(): Promise<unknown>;
  updateQuery(change: never): void;
  subscribeToMore(options: never): () => void;
}

export interface PagedQuery<Item extends Identified> {
  /** The generated hook of a query that answers a paged list under the alias `list`. */
  // biome-ignore lint/suspicious/noExplicitAny: each hook takes the variables of its own query
  pager: (options: any) => QueryResult<Item>;
  /** Variables of the query, over those that every list sends. */
  params: { pageSize?: number | null; [name: string]: unknown };
  searchBy?: { text?: string | null; [name: string]: unknown };
  /** Asks for the number of all items. */
  count?: boolean;
  /** Asks for the pinned item. */
  orderPins?: boolean;
  fetchPolicy?: 'cache-and-network' | 'cache-first' | 'network-only';
  /** Items that it refuses are neither shown nor added. */
  filter?: (item: Item) => boolean;
  /** A subscription to what comes and goes; it gets the `params` too. */
  newItemsSub?: DocumentNode;
}

/** Runs the query. The cache joins its pages, and every live change goes into the list that the cache holds. */
export const usePagedQuery = <Item extends Identified>(props: PagedQuery<Item>, drawn: RowListHandle) => {
  const { pager: usePager, params, searchBy, count, orderPins, fetchPolicy, filter, newItemsSub } = props;
  const { id: condoId } = useCondo();
  const query = usePager({
    variables: {
      withCount: Boolean(count),
      withPinned: Boolean(orderPins),
      cursor: null,
      searchBy,
      condoId,
      ...params,
    },
    fetchPolicy: fetchPolicy ?? 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  });
  const asked = JSON.stringify([condoId, searchBy, params]);
  const latestAsked = useRef(asked);
  latestAsked.current = asked;
  /** What is shown while the list is read again. */
  const [kept, setKept] = useState<{ asked: string; list: Answer<Item>['list'] }>();
  const isReadAgain = kept?.asked === asked;
  const answer = query.data as Answer<Item> | undefined;
  const list = (isReadAgain ? kept.list : answer?.list) ?? (answer?.list === null ? nothing : undefined);
  /** What becomes of the next page of the list that was asked for then; another one reads on by itself. */
  const [next, setNext] = useState<{ asked: string; page: 'idle' | 'loading' | 'failed' }>();
  const page = next?.asked === asked ? next.page : 'idle';

  const pageSize = params.pageSize ?? undefined;
  /** The cache joins the page with those that it has; the first one begins the list anew. */
  const readPage = async (cursor: string | null) => {
    const { observable } = query;
    const place = cursor ? { withCount: false, withPinned: false, cursor } : { cursor };
    const answer = await readIntoCache<Answer<Item>>(observable.query, { ...observable.variables, ...place });
    return answer?.list;
  };
  /** Reads as many rows as there were, so that nobody loses their place. */
  const readAgain = async (length: number) => {
    let cursor: string | null | undefined = null;
    let read = 0;
    while (cursor !== undefined && read < length && latestAsked.current === asked) {
      const next: Answer<Item>['list'] = await readPage(cursor);
      const count = next?.page?.items?.length;
      read += count ?? 0;
      cursor = next && count ? findNextCursor(next, pageSize) : undefined;
    }
  };
  const refetch = async () => {
    if (isReadAgain) return;
    setNext(undefined);
    const length = list?.page?.items?.length;
    if (length) setKept({ asked, list });
    try {
      await (length ? readAgain(length) : query.refetch());
    } catch {
      // The rows stay; where there are none, the list says that its query has failed.
    }
    setKept(undefined);
  };

  type Change = Parameters<ReturnType<typeof processUpdateSub<Item>>>[1];
  // Only the server knows what a search finds, so nothing is added to one.
  const accepts = searchBy?.text ? () => false : filter;
  const merge = (previous: Answer<Item>, change: Change) => processUpdateSub(accepts)(previous, change);
  const [live] = useState<LiveList>(() => ({ update() {}, refetch() {}, drawn }));
  // At each drawing, since the list that was drawn last is the one in front.
  useEffect(() => {
    live.typename = list?.__typename;
    live.id = list?._id;
    live.refetch = refetch;
    live.update = (item) => {
      const data = { item: item as ListUpdateItem<Item> };
      query.updateQuery(((previous: Answer<Item>) => merge(previous, { subscriptionData: { data } })) as never);
    };
    return keepLive(live);
  });

  const latestMerge = useRef(merge);
  latestMerge.current = merge;
  const { subscribeToMore } = query;
  const variables = JSON.stringify(params);
  useEffect(() => {
    if (!newItemsSub) return;
    const updateQuery = (previous: Answer<Item>, change: Change) =>
      isLeading(live) ? latestMerge.current(previous, change) : previous;
    return subscribeToMore({ document: newItemsSub, variables: JSON.parse(variables), updateQuery } as never);
  }, [newItemsSub, variables, subscribeToMore, live]);

  const cursor = list && findNextCursor(list, pageSize);
  const loadMore = async () => {
    if (!cursor || page === 'loading' || isReadAgain) return;
    const loading = { asked, page: 'loading' } as const;
    setNext(loading);
    const end = (page: 'idle' | 'failed') => setNext((latest) => (latest === loading ? { asked, page } : latest));
    try {
      await readPage(cursor);
      end('idle');
    } catch {
      end('failed');
    }
  };
  return { list, isLoading: query.loading, hasFailed: Boolean(query.error), page, loadMore, refetch };
};
