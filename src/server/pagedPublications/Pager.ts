import { filter, firstValueFrom, map, type Observable, timeout } from 'rxjs';
import { Meteor } from '../meteor';
import type { LazySubscription } from '../meteor/types';
import type { IndexEntry, PagerParameters } from './types';

/** How many pages are asked for ahead of those shown. */
const prefetchedPages = 5;
const stopTime = 5100;

/** Never used twice: what a former list leaves behind belongs to no other. */
let nextPagerId = 0;

/** A later word about an item, such as its removal, outdates the earlier ones; the latest comes first. */
const markOutdated = (entries: IndexEntry[]) => {
  const seen = new Set<string>();
  return entries.map((entry) => {
    const isOutdated = seen.has(entry.itemId);
    seen.add(entry.itemId);
    return isOutdated ? { ...entry, removed: true } : entry;
  });
};

/** Reads one publication page by page. The server puts the entries of all pages into one document, a field each. */
export class Pager {
  readonly pagerId = nextPagerId++;
  readonly queryParam: string | null;
  readonly collection: string;
  readonly collectionCounter: string;
  readonly #parameters: PagerParameters;
  readonly #subscriptions: LazySubscription[] = [];
  #shownPages = 0;
  #serverPage = 0;
  /** The server has no further page. */
  #isEnded = false;
  #isComplete = false;
  #hasFailed = false;
  #pageLoad?: Promise<number>;
  #serverRequest?: Promise<void>;

  constructor(parameters: PagerParameters) {
    this.#parameters = parameters;
    const { queryParam, condoId = 'all' } = parameters;
    this.queryParam = queryParam ?? condoId;
    this.collection = `${parameters.subscription}@${this.pagerId}`;
    this.collectionCounter = `${this.collection}-counter`;
  }

  /** The entries of the pages shown, from the top. */
  getIndexes() {
    const entries = this.#read(this.collection);
    // Beyond a list's end there is only what came while the connection was away.
    return this.#isComplete ? entries : entries.slice(0, this.#shownPages * this.#parameters.pageSize);
  }

  /** What has come and gone since the first page was asked for, the latest first. */
  getNewItemIndexes() {
    return markOutdated(this.#read(this.collectionCounter).reverse());
  }

  watchIndexes(): Observable<IndexEntry[]> {
    return Meteor.watchCollection(this.collection).pipe(map(() => this.getIndexes()));
  }

  watchNewItems(): Observable<IndexEntry[]> {
    return Meteor.watchCollection(this.collectionCounter).pipe(map(() => this.getNewItemIndexes()));
  }

  /** Whether a page was asked for that brought nothing more. */
  isComplete() {
    return this.#isComplete;
  }

  /** Whether the server refused the latest page; the next load asks for it again. */
  hasFailed() {
    return this.#hasFailed;
  }

  /** Shows one page more, and gives the number of entries shown. One page is loaded at a time. */
  async loadNextPage() {
    if (this.#pageLoad) throw new Error('page load in process');
    this.#pageLoad = this.#showNextPage().finally(() => {
      this.#pageLoad = undefined;
    });
    return this.#pageLoad;
  }

  /** Ends with the page that is being loaded. */
  async settle() {
    await this.#pageLoad;
  }

  /** Completes when the server has taken back the entries. */
  async stop() {
    for (const subscription of this.#subscriptions.splice(0)) subscription.stop();
    await firstValueFrom(
      Meteor.watchRawCollection(this.collection).pipe(
        filter(() => this.#read(this.collection).length === 0),
        timeout(stopTime),
      ),
    ).catch(() => {
      throw new Error('Could not stop subscriptions');
    });
  }

  async #showNextPage() {
    if (this.#isComplete) return this.getIndexes().length;
    const { pageSize } = this.#parameters;
    const shown = this.getIndexes().length;
    const wanted = (this.#shownPages + 1) * pageSize;
    const held = this.#count();
    if (held < wanted) await this.#loadNextServerPage();
    else if (held < wanted + prefetchedPages * pageSize) void this.#loadNextServerPage();
    if (this.#count() > shown) this.#shownPages++;
    else this.#isComplete = !this.#hasFailed;
    return this.getIndexes().length;
  }

  /** Everybody who asks meanwhile waits for the same page. */
  async #loadNextServerPage() {
    if (this.#isEnded) return;
    this.#serverRequest ??= this.#requestServerPage().finally(() => {
      this.#serverRequest = undefined;
    });
    await this.#serverRequest;
  }

  async #requestServerPage() {
    const { subscription: name, filterCriteria, queryParamName = 'condoId' } = this.#parameters;
    const held = this.#count();
    try {
      const subscription = Meteor.subscribe(name, {
        [queryParamName]: this.queryParam,
        pageNumber: this.#serverPage,
        filterCriteria,
        id: this.pagerId,
      });
      this.#subscriptions.push(subscription);
      await subscription.wait();
      this.#serverPage++;
      this.#hasFailed = false;
      this.#isEnded = this.#count() === held;
    } catch {
      // The realtime client has logged why; whoever shows the list tells the user.
      this.#hasFailed = true;
    }
  }

  #count() {
    return this.#read(this.collection).length;
  }

  /** Fields with whole numbers for names come first, in their order, then the others as they arrived. */
  #read(collection: string) {
    if (!Meteor.loaded) return [];
    const documents = Meteor.rawCollection(collection);
    // The server names the document after what it was asked for, which null doesn't do.
    const document = this.queryParam === null ? Object.values(documents)[0] : documents[this.queryParam];
    const { _id, ...entries } = document ?? {};
    return Object.values(entries) as IndexEntry[];
  }
}
