import { BehaviorSubject, type Subscription } from 'rxjs';
import { type HeldPager, type IndexEntry, type PagerParameters, pagerPool } from '~/server/pagedPublications';

export interface FeedState {
  /** The list is being read anew. */
  isLoading: boolean;
  /** The user has pulled the list down. */
  isRefreshing: boolean;
  /** The server refused the latest page. */
  hasFailed: boolean;
  isComplete: boolean;
  current: readonly IndexEntry[];
  /** What has come and gone since the list was first read, the latest first. */
  news: readonly IndexEntry[];
  /** The news that stand above the list. */
  revealedIds: ReadonlySet<string>;
}

const noRows = { current: [], news: [], revealedIds: new Set<string>() };

interface LoadOptions {
  /** Even what other lists have read is read again. */
  isForced?: boolean;
  /** The rows stay until the new ones are there. */
  keepsRows?: boolean;
}

/** What a list over a paged publication knows. */
export class Feed {
  readonly state = new BehaviorSubject<FeedState>({
    isLoading: true,
    isRefreshing: false,
    hasFailed: false,
    isComplete: false,
    ...noRows,
  });
  #held?: HeldPager;
  #changes?: Subscription;
  /** The latest reading: an earlier one that ends later is no longer wanted. */
  #reading = 0;
  readonly #onNews: () => void;

  constructor(onNews: () => void) {
    this.#onNews = onNews;
  }

  async load(parameters: PagerParameters, { isForced, keepsRows }: LoadOptions = {}) {
    const reading = ++this.#reading;
    this.#update({ isLoading: true, isRefreshing: false, ...(!keepsRows && noRows) });
    await this.#letGo(isForced);
    if (reading !== this.#reading) return;
    this.#hold(pagerPool.getPager(parameters));
    if (this.#held?.pager.getIndexes().length) this.#show({ isLoading: false });
    await this.#readPage();
    if (reading === this.#reading) this.#show({ isLoading: false, revealedIds: this.#newsIds() });
  }

  /** Reads on, and shows all news. */
  async refresh(parameters: PagerParameters) {
    if (this.state.value.isLoading || this.state.value.isRefreshing) return;
    const reading = ++this.#reading;
    this.#update({ isRefreshing: true });
    const former = this.#held;
    this.#hold(pagerPool.getPager(parameters));
    former?.release().catch(() => undefined);
    await this.#readPage();
    if (reading === this.#reading) this.#show({ isRefreshing: false, revealedIds: this.#newsIds() });
  }

  async loadMore() {
    const { pager } = this.#held ?? {};
    if (!pager || pager.isComplete()) return;
    this.#update({ hasFailed: false });
    await this.#readPage();
    if (pager === this.#held?.pager) this.#show();
  }

  /** Puts the news above the list. */
  reveal() {
    this.#update({ revealedIds: this.#newsIds() });
  }

  close() {
    this.#reading++;
    void this.#letGo();
  }

  #newsIds() {
    return new Set(this.#held?.pager.getNewItemIndexes().map(({ itemId }) => itemId));
  }

  #hold(held: HeldPager) {
    this.#changes?.unsubscribe();
    this.#held = held;
    this.#changes = held.pager.watchIndexes().subscribe(() => this.#show());
    this.#changes.add(
      held.pager.watchNewItems().subscribe(() => {
        this.#show();
        this.#onNews();
      }),
    );
  }

  async #letGo(isForced?: boolean) {
    const held = this.#held;
    this.#changes?.unsubscribe();
    this.#held = undefined;
    await held?.release(isForced).catch(() => undefined); // it has left the pool whatever the server says
  }

  /** A page that another list is reading is this one's too. */
  async #readPage() {
    const pager = this.#held?.pager;
    await pager?.loadNextPage().catch(() => pager.settle());
  }

  #show(change: Partial<FeedState> = {}) {
    if (!this.#held) return;
    const { pager } = this.#held;
    this.#update({
      current: pager.getIndexes(),
      news: pager.getNewItemIndexes(),
      isComplete: pager.isComplete(),
      hasFailed: pager.hasFailed(),
      ...change,
    });
  }

  #update(change: Partial<FeedState>) {
    this.state.next({ ...this.state.value, ...change });
  }
}
