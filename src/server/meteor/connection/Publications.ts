import { BehaviorSubject, type Observable } from 'rxjs';
import type { ServerError, SubscriptionState } from '../types';
import { MeteorError } from './Calls';

/** A subscription on the server; it outlives the socket. */
export interface SubscriptionHandle {
  readonly isReady: boolean;
  readonly state: Observable<SubscriptionState>;
  /** Does nothing while it runs. */
  start(): void;
  stop(): void;
}

interface Running {
  name: string;
  params: unknown[];
  state: BehaviorSubject<SubscriptionState>;
}

/** What the server is asked to publish. */
export class Publications {
  readonly #running = new Map<string, Running>();
  /** Those that had given their documents to the former session and have yet to do so in this one. */
  readonly #awaited = new Set<string>();
  #lastId = 0;
  readonly #send: (message: object) => void;
  readonly #onSettled: () => void;

  /** `send` drops what can't be sent now: `sendAgain` follows once it can. */
  constructor(send: (message: object) => void, onSettled: () => void) {
    this.#send = send;
    this.#onSettled = onSettled;
  }

  handle(name: string, params: unknown[]): SubscriptionHandle {
    const state = new BehaviorSubject<SubscriptionState>({ state: 'waiting' });
    let id = '';
    return {
      get isReady() {
        return state.value.state === 'ready';
      },
      state,
      start: () => {
        if (this.#running.has(id)) return;
        id = String(++this.#lastId);
        this.#running.set(id, { name, params, state });
        if (state.value.state !== 'waiting') state.next({ state: 'waiting' });
        this.#send({ msg: 'sub', id, name, params });
      },
      stop: () => {
        if (!this.#running.has(id)) return;
        this.#send({ msg: 'unsub', id });
        this.#end(id, { state: 'stopped' });
      },
    };
  }

  sendAgain() {
    this.#awaited.clear();
    for (const [id, { name, params, state }] of this.#running) {
      if (state.value.state === 'ready') this.#awaited.add(id);
      this.#send({ msg: 'sub', id, name, params });
    }
    if (this.#awaited.size === 0) this.#onSettled();
  }

  /** What they gave belongs to somebody else. */
  forget() {
    for (const { state } of this.#running.values()) {
      if (state.value.state !== 'waiting') state.next({ state: 'waiting' });
    }
  }

  stop() {
    for (const id of this.#running.keys()) this.#end(id, { state: 'stopped' });
  }

  markReady(ids: string[]) {
    for (const id of ids) {
      const state = this.#running.get(id)?.state;
      if (state && state.value.state !== 'ready') state.next({ state: 'ready' });
      this.#settle(id);
    }
  }

  /** The server refused it, or stopped it by itself. */
  markEnded(id: string, error?: Partial<ServerError>) {
    this.#end(id, error ? { state: 'error', error: new MeteorError(error) } : { state: 'stopped' });
  }

  #end(id: string, state: SubscriptionState) {
    const running = this.#running.get(id);
    this.#running.delete(id);
    running?.state.next(state);
    this.#settle(id);
  }

  #settle(id: string) {
    if (this.#awaited.delete(id) && this.#awaited.size === 0) this.#onSettled();
  }
}
