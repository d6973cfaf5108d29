import { distinctUntilChanged, map, type Observable, Subject, startWith } from 'rxjs';
import type { ClientCollection, CollectionChange, FindOptions, OneQuery, Selector } from '../types';
import { Cursor } from './Cursor';
import type { Change, Documents } from './Documents';

/** One client collection, over the documents that the state store holds for it. */
export class LiveCollection<D> implements ClientCollection<D> {
  readonly documents: Observable<Documents>;
  readonly changes: Observable<CollectionChange>;
  readonly #drafts = new Subject<Change>();
  /** Equal queries share one cursor, so that they give the very same list. */
  readonly #cursors = new Map<string, Cursor<D>>();
  readonly #name: string;
  readonly #getDocuments: () => Documents;

  constructor(name: string, getDocuments: () => Documents) {
    this.#name = name;
    this.#getDocuments = getDocuments;
    this.documents = this.#drafts.pipe(startWith(undefined), map(getDocuments), distinctUntilChanged());
    this.changes = this.#drafts.pipe(
      map(({ ids }) => ({ type: 'changed', collection: Array.from(ids, (id) => ({ id })) })),
    );
  }

  find(selector: Selector = {}, options: FindOptions = {}) {
    const fields = typeof selector === 'string' ? { _id: selector } : selector;
    // A missing value means the same as null.
    const key = JSON.stringify([this.#name, fields, options.sort], (_name, value) => value ?? null);
    const known = this.#cursors.get(key);
    if (known) return known;
    const cursor = new Cursor<D>(key, fields, options, this.#getDocuments, this.#drafts);
    this.#cursors.set(key, cursor);
    return cursor;
  }

  findOne(...query: OneQuery) {
    return this.#findFirst(query).fetch()[0];
  }

  watchOne(...query: OneQuery) {
    return this.#findFirst(query).first;
  }

  #findFirst(query: OneQuery) {
    const [selector, options] = query;
    return this.find(query.length > 0 ? (selector ?? { _id: undefined }) : {}, options);
  }

  announce(change: Change) {
    for (const [key, cursor] of this.#cursors) {
      // Whoever watches a cursor uses it at every change.
      if (!cursor.isInUse) this.#cursors.delete(key);
      cursor.isInUse = false;
    }
    this.#drafts.next(change);
  }
}
