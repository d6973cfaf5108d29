import type { ApolloClient } from '@apollo/client';
import { BehaviorSubject, type Observable } from 'rxjs';

const nameOf = (key: string, id: string) => `${key}-${id}`;

/**
 * Base of the services that ask the GraphQL server for many screens at once: one stream an item, shared by all who watch
 * it, into which the service puts each new value.
 */
export class GQLBaseClass {
  protected readonly client: ApolloClient;
  readonly #streams = new Map<string, { values: BehaviorSubject<unknown>; view: Observable<unknown> }>();

  constructor(client: ApolloClient) {
    this.client = client;
  }

  /** Those who watch a former stream of that name get nothing more. */
  createCache(key: string, id: string, initialValue: unknown) {
    const values = new BehaviorSubject(initialValue);
    this.#streams.set(nameOf(key, id), { values, view: values.asObservable() });
  }

  updateCache(key: string, id: string, value: unknown) {
    this.#streams.get(nameOf(key, id))?.values.next(value);
  }

  checkCacheExists(key: string, id: string) {
    return this.#streams.has(nameOf(key, id));
  }

  getObservable<Value>(key: string, id: string) {
    return this.#streams.get(nameOf(key, id))?.view as Observable<Value> | undefined;
  }

  /** Ends the streams whose names begin with one of these, in any mix of cases. */
  _unload(prefixes: string[]) {
    for (const [name, { values }] of this.#streams) {
      if (!prefixes.some((prefix) => name.toLowerCase().startsWith(prefix.toLowerCase()))) continue;
      this.#streams.delete(name);
      values.complete();
    }
  }
}
