import { Pager } from './Pager';
import type { PagerParameters } from './types';

/** A pager that somebody uses, to be given back by one `release`. */
export interface HeldPager {
  pager: Pager;
  /** Completes once the pager has stopped, if it has to; `force` stops it even while others use it. */
  release(force?: boolean): Promise<void>;
}

interface PooledPager {
  key: string;
  pager: Pager;
  /** How many lists hold it now. */
  handles: number;
  /** How many times it was handed out. */
  uses: number;
  lastUse: number;
}

/** Each use counts like so much later a last use. */
const useBonus = 30_000;
const rank = ({ lastUse, uses }: PooledPager) => lastUse + uses * useBonus;

const keyOf = ({ subscription, pageSize, filterCriteria, condoId, queryParam, queryParamName }: PagerParameters) =>
  JSON.stringify({ subscription, pageSize, filterCriteria, condoId, queryParam, queryParamName });

/** Lends one pager to all lists that ask for the same, and keeps some for lists that are opened again. */
export class PagerPool {
  readonly #size: number;
  #pool: PooledPager[] = [];

  constructor(size: number) {
    this.#size = size;
  }

  getPager(parameters: PagerParameters): HeldPager {
    const key = keyOf(parameters);
    const pooled = this.#pool.find((other) => other.key === key) ?? this.#create(key, parameters);
    pooled.handles++;
    pooled.uses++;
    pooled.lastUse = Date.now();
    this.#cleanPool();
    return { pager: pooled.pager, release: (force) => this.#releasePager(pooled, force) };
  }

  /** Forgets all pagers, so that the next login gets none of this one's. */
  reset() {
    const former = this.#pool;
    this.#pool = [];
    for (const pooled of former) if (pooled.handles === 0) this.#drop(pooled);
  }

  #create(key: string, parameters: PagerParameters) {
    const pooled = { key, pager: new Pager(parameters), handles: 0, uses: 0, lastUse: 0 };
    this.#pool.push(pooled);
    return pooled;
  }

  async #releasePager(pooled: PooledPager, force?: boolean) {
    pooled.handles--;
    const isKept = this.#pool.includes(pooled) && this.#pool.length <= this.#size;
    if (!force && (pooled.handles > 0 || isKept)) return;
    this.#pool = this.#pool.filter((other) => other !== pooled);
    await pooled.pager.stop();
  }

  #cleanPool() {
    const unheld = this.#pool.filter(({ handles }) => handles === 0).sort((a, b) => rank(a) - rank(b));
    const excess = Math.max(this.#pool.length - this.#size, 0);
    for (const pooled of unheld.slice(0, excess)) this.#drop(pooled);
  }

  #drop(pooled: PooledPager) {
    this.#pool = this.#pool.filter((other) => other !== pooled);
    pooled.pager.stop().catch(() => undefined); // nobody waits for it
  }
}
