import type { FieldFunctionOptions, StoreObject, TypePolicy } from '@apollo/client';

interface Item {
  _id: string;
}
interface Page<I> {
  items?: readonly I[] | null;
  data?: { endCursor?: string | null; startCursor?: string | null } | null;
}
interface Pin<I> {
  _id?: string;
  pinned?: I | null;
  unpinned?: I | null;
}

/** What a paged query answers under the alias `list`. */
export interface PagedList<I extends Item = Item> {
  _id?: string;
  /** The number of items on the server. */
  count?: number | null;
  error?: { code?: string | null; message?: string | null } | null;
  pinned?: Pin<I> | null;
  page?: Page<I> | null;
}

/** One live change of a list. */
export interface ListUpdateItem<I extends Item = Item> {
  added?: I | null;
  removed?: string | null;
  /** The new start of the list. */
  cursor?: string | null;
}

type ListResult<I extends Item> = { list?: PagedList<I> | null };
interface Update<I extends Item> {
  subscriptionData: { data?: { item?: ListUpdateItem<I> | null } | null };
}

/** Gives the function that folds a live change into a list's query result; `filter` refuses added items. */
export const processUpdateSub =
  <I extends Item>(filter: (item: I) => boolean = () => true) =>
  <R extends ListResult<I>>(previous: R | undefined, { subscriptionData }: Update<I>): R => {
    const { added, removed, cursor } = subscriptionData.data?.item ?? {};
    const list = previous?.list ?? {};
    let count = list.count ?? 0;
    let items = list.page?.items ?? [];
    let data = list.page?.data;
    let { pinned } = list;
    if (added && items.every(({ _id }) => _id !== added._id) && filter(added)) {
      count += 1;
      items = [added, ...items];
      if (cursor) data = { ...data, startCursor: cursor };
    }
    if (removed) {
      count -= 1;
      items = items.filter(({ _id }) => _id !== removed);
      if (pinned?.pinned?._id === removed) pinned = null;
    }
    return {
      ...previous,
      list: { ...list, count: Math.max(count, 0), pinned, page: { ...list.page, items, data } },
    } as R;
  };

const mergePin = <I>(stored: Pin<I> | null | undefined, incoming: Pin<I> | null) =>
  stored?.pinned && incoming?.pinned ? { ...incoming, unpinned: stored.pinned } : incoming;

const mergePage = <I>(
  stored: Page<I> | null | undefined,
  incoming: Page<I> | null,
  { variables, readField }: FieldFunctionOptions,
) => {
  if (!variables?.cursor || !stored) return incoming;
  // A page asked for twice, or one that belongs to a list since replaced.
  if (variables.cursor !== stored.data?.endCursor) return stored;
  const items = stored.items ?? [];
  const idOf = (item: I) => readField('_id', item as StoreObject);
  const known = new Set(items.map(idOf));
  return {
    ...stored,
    // What has changed its place on the server meanwhile may come again.
    items: [...items, ...(incoming?.items ?? []).filter((item) => !known.has(idOf(item)))],
    data: { ...stored.data, endCursor: incoming?.data?.endCursor ?? null },
  };
};

/** Joins the pages of one list in the cache. */
export const listStylePagination: TypePolicy = {
  fields: { pinned: { merge: mergePin }, page: { merge: mergePage } },
};
