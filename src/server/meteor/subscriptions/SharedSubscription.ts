import { distinctUntilChanged, filter, firstValueFrom, map, type Observable } from 'rxjs';
import type { SubscriptionHandle } from '../connection/Publications';
import type { LazySubscription } from '../types';

/** A screen that is opened again within this time finds its documents still here. */
const restTime = 30_000;

export class SharedSubscription implements LazySubscription {
  readonly key: string;
  #references = 0;
  #stopTimer?: ReturnType<typeof setTimeout>;
  readonly #name: string;
  readonly #handle: SubscriptionHandle;
  readonly #readiness: Observable<boolean>;

  constructor(key: string, name: string, handle: SubscriptionHandle) {
    this.key = key;
    this.#name = name;
    this.#handle = handle;
    this.#readiness = handle.state.pipe(
      map(({ state }) => state === 'ready'),
      distinctUntilChanged(),
    );
  }

  start() {
    clearTimeout(this.#stopTimer);
    this.#references++;
    this.#handle.start();
  }

  release() {
    this.#references--;
    if (this.#references > 0) return false;
    clearTimeout(this.#stopTimer);
    this.#stopTimer = setTimeout(() => this.stop(), restTime);
    return true;
  }

  stop() {
    clearTimeout(this.#stopTimer);
    this.#handle.stop();
  }

  async wait() {
    const { state, error } = await firstValueFrom(this.#handle.state.pipe(filter(({ state }) => state !== 'waiting')));
    if (state === 'error') throw error;
    if (state === 'stopped') throw new Error(`Subscription ${this.#name} is stopped`);
  }

  watch() {
    return this.#readiness;
  }

  watchStatus() {
    return this.#handle.state;
  }

  ready() {
    return this.#handle.isReady;
  }
}
