import { asapScheduler, filter, firstValueFrom, observeOn } from 'rxjs';
import type { Connection } from '../connection/Connection';
import type { SubscriptionHandle } from '../connection/Publications';
import { log } from '../log';
import type { MeteorStore } from '../types';
import { SharedSubscription } from './SharedSubscription';
import { reportSubscription } from './state';

const keyOf = (name: string, args: unknown[]) => `${name}%%${JSON.stringify(args)}`;

/** The running subscriptions: whoever asks for the same publication with the same arguments shares one. */
export class Subscriptions {
  readonly #running = new Map<string, SharedSubscription>();
  readonly #connection: Connection;
  readonly #store: MeteorStore;

  constructor(connection: Connection, store: MeteorStore) {
    this.#connection = connection;
    this.#store = store;
  }

  /** Each call takes a reference, to be given back by `release`. */
  subscribe(name: string, ...args: unknown[]) {
    const subscription = this.#running.get(keyOf(name, args)) ?? this.#create(name, args);
    subscription.start();
    return subscription;
  }

  /** Reads what the server has now: it publishes it anew, also while the same publication runs. */
  async read<Result>(name: string, args: unknown[], getResult: () => Result) {
    const subscription = new SharedSubscription(keyOf(name, args), name, this.#connection.subscription(name, args));
    subscription.start();
    try {
      await subscription.wait();
      await firstValueFrom(this.#connection.isSettled.pipe(filter(Boolean)));
      return getResult();
    } finally {
      subscription.stop();
    }
  }

  #create(name: string, args: unknown[]) {
    const key = keyOf(name, args);
    const handle = this.#connection.subscription(name, args);
    const subscription = new SharedSubscription(key, name, handle);
    handle.state.subscribe(({ state }) => {
      if (state === 'waiting' || state === 'ready') {
        this.#running.set(key, subscription);
        return;
      }
      subscription.stop(); // also ends its rest
      if (this.#running.get(key) === subscription) this.#running.delete(key);
    });
    this.#report(name, args, handle);
    return subscription;
  }

  /** Later than the change itself, since a component may subscribe while it is drawn. */
  #report(name: string, args: unknown[], handle: SubscriptionHandle) {
    const began = Date.now();
    const subscription = `${name} (${args.map((argument) => JSON.stringify(argument)).join(', ')})`;
    handle.state.pipe(observeOn(asapScheduler)).subscribe(({ state, error }) => {
      if (error) log.failure(`subscription ${name}`, error);
      else log.info(`subscription ${name} ${state}`);
      if (state === 'stopped') return;
      const time = state === 'ready' ? Date.now() - began : 0;
      this.#store.dispatch(reportSubscription({ subscription, state: { name: state, time, error: error?.message } }));
    });
  }
}
