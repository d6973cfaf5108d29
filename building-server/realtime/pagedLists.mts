import type { Row } from '../building/building.mts';
import { checkCondo } from '../building/rights.mts';
import { type Caller, type Login, type Publication, publication } from './feature.mts';
import type { Documents } from './sentDocuments.mts';
import { ServerError } from './serverError.mts';
import { number, record } from './shapes.mts';

/** What a device reads of a row beside the documents that it shows. */
interface Entry {
  itemId: string;
  [field: string]: unknown;
}

export interface PagedList {
  /** All of them, from the top. */
  entries: Entry[];
  /** What the rows with these ids show. */
  documents(isShown: (id: string) => boolean): Documents;
}

interface Source {
  /** The name under which the device says whose list it wants; a building's unless told otherwise. */
  param?: string;
  /** `value` is "all" for a device that names no building. A search for a bare text comes as `searchText`. */
  list(caller: Caller, value: string, criteria: Record<string, unknown>): PagedList;
}

/** A list of rows, from the top; `describe` gives what a device needs to show some of them. */
export const listOf = <R extends Row>(
  rows: R[],
  describe: (shown: R[]) => Documents,
  fieldsOf?: (row: R) => Record<string, unknown>,
): PagedList => ({
  entries: rows.map((row) => ({ itemId: row._id, ...fieldsOf?.(row) })),
  documents: (isShown) => describe(rows.filter(({ _id }) => isShown(_id))),
});

const serverPageSize = 10;

/** One list as one device sees it: the order of the moment when it was opened, and what came and went since. */
class OpenedList {
  readonly #order: string[];
  #present: Map<string, Entry>;
  readonly news: Entry[] = [];

  constructor(entries: Entry[]) {
    this.#present = new Map(entries.map((entry) => [entry.itemId, entry]));
    this.#order = [...this.#present.keys()];
  }

  /** What has come, and what has moved up, is news alike; the topmost comes last. */
  follow(entries: Entry[]) {
    const before = this.#present;
    this.#present = new Map(entries.map((entry) => [entry.itemId, entry]));
    const gone = [...before.values()].filter(({ itemId }) => !this.#present.has(itemId));
    const formerPlaces = new Map([...before.keys()].map((itemId, place) => [itemId, place]));
    let highestBelow = Number.POSITIVE_INFINITY;
    const risen = entries.toReversed().filter(({ itemId }) => {
      const place = formerPlaces.get(itemId);
      if (place === undefined || place > highestBelow) return true;
      highestBelow = place;
      return false;
    });
    this.news.push(...gone.map((entry) => ({ ...entry, removed: true })), ...risen);
  }

  page(number: number) {
    const start = number * serverPageSize;
    return this.#order
      .slice(start, start + serverPageSize)
      .map((itemId, index) => [start + index, this.#present.get(itemId) ?? { itemId, removed: true }] as const);
  }
}

const openedLists = new WeakMap<Login, Map<string, OpenedList>>();

const followList = ({ device, user }: Caller, name: string, entries: Entry[]) => {
  const lists = openedLists.get(device) ?? new Map<string, OpenedList>();
  openedLists.set(device, lists);
  const key = `${name} ${user._id}`;
  const opened = lists.get(key) ?? new OpenedList(entries);
  lists.set(key, opened);
  opened.follow(entries);
  return opened;
};

const isRequest = record({ pageNumber: number });

const readCriteria = (given: unknown) =>
  (typeof given === 'string' ? { searchText: given } : (given ?? {})) as Record<string, unknown>;

/**
 * Lists that a device asks for page by page. All pages of a list fill one document, a field an entry; a second document
 * tells what has come and gone since the first page was asked for.
 */
export const pagedPublications = (sources: Record<string, Source>): Record<string, Publication> =>
  Object.fromEntries(
    Object.entries(sources).map(([name, { param = 'condoId', list }]) => [
      name,
      publication([isRequest], (caller, request) => {
        const { [param]: value, filterCriteria, pageNumber, id } = request as typeof request & Record<string, unknown>;
        if (typeof value !== 'string' && value !== null) throw new ServerError(400, 'Match failed');
        const { entries, documents } = list(caller, value ?? 'all', readCriteria(filterCriteria));
        const collection = `${name}@${id ?? ''}`;
        // Only a number stands for one list on one screen; under other ids a device asks for what there is now.
        const opened = typeof id === 'number' ? followList(caller, collection, entries) : new OpenedList(entries);
        const _id = value ?? 'all';
        const page = opened.page(pageNumber);
        const news = pageNumber === 0 ? opened.news : [];
        const shown = new Set([...page.map(([, entry]) => entry), ...news].map(({ itemId }) => itemId));
        return {
          ...documents((itemId) => shown.has(itemId)),
          [collection]: page.length > 0 ? [{ _id, ...Object.fromEntries(page) }] : [],
          [`${collection}-counter`]: news.length > 0 ? [{ _id, ...news }] : [],
        };
      }),
    ]),
  );

/** The buildings that a list is about: one of the user's, or "all". */
export const condosOf = (caller: Caller, condoId: string) => {
  if (condoId === 'all') return caller.user.condos;
  checkCondo(caller, condoId);
  return [condoId];
};
