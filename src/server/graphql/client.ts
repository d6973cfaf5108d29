import { ApolloLink, ApolloClient as Client, CombinedGraphQLErrors, InMemoryCache } from '@apollo/client';
import { ErrorLink } from '@apollo/client/link/error';
import { RetryLink } from '@apollo/client/link/retry';
import { LocalState } from '@apollo/client/local-state';
import { ReplaySubject, switchMap, take } from 'rxjs';
import { appConfig } from '~/core/config';
import { Meteor } from '../meteor';
import { createTransport } from './transport';
import { typePolicies } from './typePolicies';

const errorLink = new ErrorLink(({ error }) => {
  if (!CombinedGraphQLErrors.is(error)) return console.warn('[Network error]:', error);
  for (const { message, path, locations } of error.errors) {
    console.warn(`[GraphQL error]: Message: ${message}`, JSON.stringify({ path, locations }));
  }
});

/** They do something, as mutations do: check somebody in, send a notification. */
const actingQueries = ['dataFromQrCode', 'getHidInvitationCode', 'sendTestNotification'];

// A lost answer doesn't tell whether the server did what a mutation asked: sent again, it books a room twice.
const retryLink = new RetryLink({
  attempts: (_, { operationType, operationName = '' }) =>
    operationType !== 'mutation' && !actingQueries.includes(operationName),
  delay: (count) => count * 1000 * Math.random(),
});

class ApolloClientClass {
  /** One for the whole run: screens and services keep it. */
  readonly Client: Client;
  readonly #transports = new ReplaySubject<ApolloLink>(1);
  #cacheOwner: string | undefined;

  constructor() {
    // Each attempt takes the newest transport, and a running subscription moves to it.
    const link = new ApolloLink((operation, forward) => {
      const isSubscription = operation.operationType === 'subscription';
      const transports = isSubscription ? this.#transports : this.#transports.pipe(take(1));
      return transports.pipe(switchMap((transport) => transport.request(operation, forward)));
    });
    this.Client = new Client({
      cache: new InMemoryCache({ typePolicies }),
      link: ApolloLink.from([errorLink, retryLink, link]),
      localState: new LocalState(),
      enhancedClientAwareness: { transport: false }, // the server is told nothing but the operation
    });
  }

  /** Turns to the selected region's server, with the login of the moment. Until the first time, operations wait. */
  init() {
    this.#transports.next(createTransport());
  }

  /**
   * After a login or a change of region: nothing of the previous user stays in the cache, and what the screens watch
   * is asked again. Somebody who is only back after a lost connection keeps the cache.
   */
  async resetLink() {
    this.init();
    const owner = JSON.stringify([appConfig().graphql, Meteor.loaded ? Meteor.userId : null]);
    const isBack = owner === this.#cacheOwner;
    this.#cacheOwner = owner;
    if (isBack) this.#askAgain(() => this.Client.refetchObservableQueries());
    else await this.reset();
  }

  /** Empties the cache and asks again what is watched, without waiting for the answers. */
  reset() {
    return new Promise<void>((resolve) => {
      const forget = this.Client.onResetStore(async () => {
        forget();
        resolve();
      });
      this.#askAgain(() => this.Client.resetStore());
    });
  }

  #askAgain(ask: () => Promise<unknown>) {
    ask().catch(() => undefined); // each screen shows the failure of its own query
  }
}

export const ApolloClient = new ApolloClientClass();
