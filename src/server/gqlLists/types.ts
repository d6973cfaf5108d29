/** An item of the server as a list holds it. */
export type ListItem<Item> = Item & { key: string; pin?: boolean };

/** What a paged list shows; every change makes a new one. */
export interface GqlListState<Item = unknown> {
  status: 'created' | 'loading' | 'ready';
  /** Nothing is there, and nothing more comes. */
  empty: boolean;
  hasMore: boolean;
  /** The server refused the latest page; the next call of `loadNextPage` asks for it again. */
  hasFailed: boolean;
  items: readonly ListItem<Item>[];
  /** Differs from list to list. */
  key: string;
}

/** What the list view needs of a list. */
export interface PagedListSource<Item = unknown> {
  readonly state: GqlListState<Item>;
  /** Calls with each new state until the answered function is called. */
  onChange(listener: () => void): () => void;
  loadNextPage(): Promise<unknown>;
  /** Begins again at the first page; what is shown stays until it is there. */
  refetch(): Promise<unknown>;
}

export interface ListSnapshot<Source extends PagedListSource = PagedListSource> {
  state: Source['state'];
  list: Source;
}
