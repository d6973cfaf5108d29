/*
 * Answers one query over a collection's documents and keeps its result stable. A change first
 * passes a cheap check of the documents it names; only if one of them matters is the query run
 * again. The streams then drop results that are the same object, so watchers hear only of real
 * differences.
 */
import { distinctUntilChanged, map, type Observable, startWith, tap } from 'rxjs';
import type { CollectionCursor, FindOptions } from '../types';
import type { Change, Documents } from './Documents';
import { compileSelector } from './selector';
import { compare, type Fields } from './values';

/**
 * Later names count only while earlier ones tie: with { rank: -1, title: 1 }, equal ranks are
 * ordered by title.
 */
const compileOrder = (sort: Record<string, 1 | -1>) => (a: Fields, b: Fields) => {
  for (const [name, direction] of Object.entries(sort)) {
    const order = compare(a[name], b[name]);
    if (order !== 0) return order * direction;
  }
  return 0;
};

/** One query. Its list stays the same object until another document enters, leaves or changes. */
export class Cursor<D> implements CollectionCursor<D> {
  readonly key: string;
  readonly first: Observable<D | undefined>;
  isInUse = true;
  #list: D[] = [];
  /** The documents that the list was made from. */
  #source?: Documents;
  readonly #stream: Observable<D[]>;
  readonly #getDocuments: () => Documents;
  readonly #id: unknown;
  readonly #matches: (document: Fields) => boolean;
  readonly #order?: (a: Fields, b: Fields) => number;

  constructor(
    key: string,
    selector: Fields,
    { sort }: FindOptions,
    getDocuments: () => Documents,
    changes: Observable<Change>,
  ) {
    this.key = key;
    this.#id = selector._id;
    this.#matches = compileSelector(selector);
    this.#order = sort && compileOrder(sort);
    this.#getDocuments = getDocuments;
    // The check must run before fetch, which it may spare the search. The initial value enters
    // after it, as there is no change to follow yet.
    this.#stream = changes.pipe(
      tap((change) => this.#follow(change)),
      startWith(undefined),
      map(() => this.fetch()),
      distinctUntilChanged(),
    );
    this.first = this.#stream.pipe(
      map(([document]) => document),
      distinctUntilChanged(),
    );
  }

  fetch() {
    this.isInUse = true;
    const documents = this.#getDocuments();
    if (documents === this.#source) return this.#list;
    this.#source = documents;
    const list = this.#select(documents);
    // A new search that finds the same documents in the same order keeps the old array, which
    // silences distinctUntilChanged.
    const isSame = list.length === this.#list.length && list.every((document, index) => document === this.#list[index]);
    if (!isSame) this.#list = list;
    return this.#list;
  }

  watch() {
    return this.#stream;
  }

  #select(documents: Documents) {
    // A string id is looked up directly, and a missing document becomes an empty list. The
    // selector's other conditions still apply.
    const candidates = typeof this.#id === 'string' ? [documents[this.#id] ?? []].flat() : Object.values(documents);
    const found = candidates.filter(this.#matches);
    // Sorting in place is fine, since filter has made a new array.
    return (this.#order ? found.sort(this.#order) : found) as D[];
  }

  /** Spares the whole search when none of the changed documents was or is in the list. */
  #follow({ before, after, ids }: Change) {
    // A list made from other documents may have missed changes, so fetch must search again.
    if (this.#source !== before) return;
    const concerns = (document?: Fields) => document !== undefined && this.#matches(document);
    // The old version shows a document that leaves, the new one a document that enters. Returning
    // keeps the source outdated, which makes fetch search.
    for (const id of ids) if (concerns(before[id]) || concerns(after[id])) return;
    this.#source = after;
  }
}
