/** What a list asks for. Equal parameters share one pager. */
export interface PagerParameters {
  /** The publication's name. */
  subscription: string;
  /** How many entries each page adds to the list. */
  pageSize: number;
  /** What the server should choose by; each publication has its own criteria, or takes a bare text. */
  filterCriteria?: object | string;
  /** A building, or "all", which is also meant without one. Null goes to the server as it is: the home feed wants it. */
  condoId?: string | null;
  /** What the list belongs to when that isn't a building, with the name under which the publication takes it. */
  queryParam?: string;
  queryParamName?: string;
}

/** An item of a paged publication. Its document lies in a collection of the feature. */
export interface IndexEntry {
  itemId: string;
  /** The item is gone from the list. */
  removed?: boolean;
  [field: string]: unknown;
}
