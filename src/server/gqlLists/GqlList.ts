import type { ApolloClient, ObservableQuery, OperationVariables, TypedDocumentNode } from '@apollo/client';
import type { PagedList } from '../graphql/pagedList';
import type { GqlListState, ListItem, PagedListSource } from './types';

export const DEFAULT_PAGE_SIZE = 20;

interface Identified {
  _id: string;
}
/** Most documents call their list `list`, a few `query`. */
interface Answer<Item extends Identified> {
  list?: PagedList<Item> | null;
  query?: PagedList<Item> | null;
}
export type ListDocument<Item extends Identified, Variables> = TypedDocumentNode<Answer<Item>, Variables>;
export type ListOptions<Variables> = Partial<Variables> & { pageSize?: number | null };

/** An item as a screen puts it into a list: it may be the pinned one. */
type NewItem<Item> = Item & { pin?: boolean };

const hold = <Item extends Identified>(item: NewItem<Item>): ListItem<Item> => ({ key: item._id, ...item });

let nextId = 0;

/** One paged query, read page by page into a list of its own: the pinned item first, and each item kept up to date. */
export class GqlList<Item extends Identified, Variables extends OperationVariables = OperationVariables>
  implements PagedListSource<Item>
{
  readonly #client: ApolloClient;
  readonly #document: ListDocument<Item, Variables>;
  readonly #options: ListOptions<Variables>;
  readonly #listeners = new Set<() => void>();
  #state: GqlListState<Item> = {
    status: 'created',
    empty: false,
    hasMore: true,
    hasFailed: false,
    items: [],
    key: `${nextId++}`,
  };
  /** None before the first page. */
  #cursor?: string | null;
  #pinnedId?: string;
  #firstPage?: ObservableQuery<Answer<Item>, Variables>;
  /** Of the pages read so far. */
  #watches: { unsubscribe(): void }[] = [];
  /** Changes when the list begins again: what an earlier reading still brings is no longer wanted. */
  #reading = 0;
  #isLoading = false;
  /** The end of the rows was reached while their first page was read again: only then it is known what follows them. */
  #isMoreWanted = false;

  constructor(client: ApolloClient, document: ListDocument<Item, Variables>, options: ListOptions<Variables>) {
    this.#client = client;
    this.#document = document;
    this.#options = options;
  }

  get state() {
    return this.#state;
  }

  readonly onChange = (listener: () => void) => {
    this.#listeners.add(listener);
    return () => {
      this.#listeners.delete(listener);
    };
  };

  /** Gives the items that the page has added. One page is read at a time. */
  async loadNextPage(): Promise<readonly ListItem<Item>[]> {
    if (this.#isLoading) this.#isMoreWanted = this.#cursor === undefined && this.#state.items.length > 0;
    return this.#isLoading || !this.#state.hasMore ? [] : this.#loadPage();
  }

  /** Reads as many items anew as there are, so that nobody loses their place. */
  async refetch() {
    this.destroy();
    this.#cursor = undefined;
    return this.#loadPage();
  }

  /** Above all others, the pinned one too. */
  prepend(items: readonly NewItem<Item>[]) {
    this.#change({ items: [...items.map(hold), ...this.#state.items] });
    this.#addToFirstPage(items);
  }

  append(items: readonly NewItem<Item>[]) {
    this.#change({ items: [...this.#state.items, ...items.map(hold)] });
  }

  update(id: string, fields: Partial<NewItem<Item>>) {
    this.#change({ items: this.#state.items.map((item) => (item._id === id ? { ...item, ...fields } : item)) });
  }

  remove(id: string) {
    this.#change({ items: this.#state.items.filter(({ _id }) => _id !== id) });
  }

  /** Follows the server no more. */
  destroy() {
    this.#reading++;
    this.#isLoading = false;
    for (const watch of this.#watches.splice(0)) watch.unsubscribe();
  }

  async #loadPage() {
    const reading = this.#reading;
    const isFirst = this.#cursor === undefined;
    const former = new Set(isFirst ? this.#state.items.map(({ _id }) => _id) : []);
    const pageSize = Math.max(this.#options.pageSize ?? DEFAULT_PAGE_SIZE, former.size);
    this.#isLoading = true;
    const showStored = (stored: PagedList<Item>) => {
      const { items, added } = this.#take(stored, isFirst, former);
      for (const item of [stored.pinned?.pinned, ...added]) if (item) former.add(item._id);
      this.#change({ items });
    };
    const isNew = this.#state.status === 'created';
    this.#change({ status: 'loading', hasFailed: false });
    const list = await this.#askPage(pageSize, isNew ? showStored : undefined);
    if (reading !== this.#reading) return [];
    this.#isLoading = false;
    const isMoreWanted = this.#isMoreWanted;
    this.#isMoreWanted = false;
    if (!list) {
      this.#change({ status: 'ready', hasFailed: true });
      return [];
    }
    this.#cursor = list.page?.data?.endCursor ?? null;
    const { items, added } = this.#take(list, isFirst, former);
    const hasMore = (list.page?.items?.length ?? 0) >= pageSize && Boolean(this.#cursor);
    this.#change({ status: 'ready', hasFailed: false, hasMore, items });
    if (isMoreWanted) void this.loadNextPage();
    return added;
  }

  /** The items with those of a page, which takes the place of the former ones. */
  #take(list: PagedList<Item>, isFirst: boolean, former: ReadonlySet<string>) {
    const pinned = isFirst ? list.pinned?.pinned : undefined;
    if (isFirst) this.#pinnedId = pinned?._id;
    const held = this.#state.items.filter(({ _id }) => !former.has(_id) && _id !== pinned?._id);
    const heldIds = new Set([this.#pinnedId, ...held.map(({ _id }) => _id)]);
    const added = (list.page?.items ?? []).filter(({ _id }) => !heldIds.has(_id)).map(hold);
    return { items: [...(pinned ? [{ ...pinned, key: pinned._id, pin: true }] : []), ...held, ...added], added };
  }

  /** Nothing when the server refuses. What it says of the page later on changes the items held. */
  #askPage(pageSize: number, onStored?: (list: PagedList<Item>) => void) {
    const query = this.#client.watchQuery({
      query: this.#document,
      variables: { ...this.#options, pageSize, cursor: this.#cursor } as unknown as Variables,
      errorPolicy: 'all',
      fetchPolicy: onStored ? 'cache-and-network' : 'network-only',
      nextFetchPolicy: 'cache-and-network',
    });
    if (this.#cursor === undefined) this.#firstPage = query;
    return new Promise<PagedList<Item> | undefined>((resolve) => {
      let isAnswered = false;
      const watch = query.subscribe(({ loading, data, error }) => {
        const answer = (data ?? {}) as Answer<Item>;
        const list = answer.list ?? answer.query;
        if (loading) {
          if (!isAnswered && list?.page) onStored?.(list);
          return;
        }
        if (isAnswered) this.#follow(list?.page?.items ?? []);
        isAnswered = true;
        const isRefused = list ? list.error && !list.page : error;
        resolve(isRefused ? undefined : (list ?? {}));
      });
      this.#watches.push({
        unsubscribe() {
          watch.unsubscribe();
          resolve(undefined); // whoever waits for the page goes on
        },
      });
    });
  }

  /** Only what stands on a page is kept up to date. */
  #addToFirstPage(items: readonly Item[]) {
    this.#firstPage?.updateQuery((_, { complete, previousData }) => {
      if (!complete) return;
      const { list, query } = previousData as Answer<Item>;
      const addTo = ({ page, ...rest }: PagedList<Item>) => {
        const ids = new Set(items.map(({ _id }) => _id));
        const others = (page?.items ?? []).filter(({ _id }) => !ids.has(_id));
        return { ...rest, page: page && { ...page, items: [...items, ...others] } };
      };
      return { ...(list && { list: addTo(list) }), ...(query && { query: addTo(query) }) };
    });
  }

  #follow(items: readonly Item[]) {
    const changed = new Map(items.map((item) => [item._id, item]));
    if (!this.#state.items.some(({ _id }) => changed.has(_id))) return;
    this.#change({
      items: this.#state.items.map((item) => {
        const { key, pin } = item;
        const change = changed.get(item._id);
        return change ? { ...change, key, ...(pin && { pin }) } : item;
      }),
    });
  }

  #change(change: Partial<GqlListState<Item>>) {
    const next = { ...this.#state, ...change };
    this.#state = { ...next, empty: next.items.length === 0 && !next.hasMore };
    for (const listener of this.#listeners) listener();
  }
}
