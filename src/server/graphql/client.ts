import {
  ApolloLink,
  ApolloClient as Client,
  CombinedGraphQLErrors,
  InMemoryCache,
  ServerError,
  ServerParseError,
} from '@apollo/client';
import { ErrorLink } from '@apollo/client/link/error';
import { LocalState } from '@apollo/client/local-state';
import {
  BehaviorSubject,
  defer,
  dematerialize,
  finalize,
  materialize,
  ReplaySubject,
  race,
  retry,
  skip,
  switchMap,
  take,
  throwError,
  timer,
} from 'rxjs';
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

/** They do something, as mutations do: check somebody in, order a card, send a notification, validate an address. */
const actingQueries = [
  'dataFromQrCode',
  'getHidCardNumber',
  'getHidInvitationCode',
  'sendTestNotification',
  'ValidateEmail',
];

// A lost answer doesn't tell whether the server did what a mutation asked: sent again, it books a room twice.
const maySendAgain = ({ operationType, operationName = '' }: ApolloLink.Operation) =>
  operationType !== 'mutation' && !actingQueries.includes(operationName);

/** In milliseconds, before a query that found no server is asked again. */
const longestPause = 20_000;

class ApolloClientClass {
  /** One for the whole run: screens and services keep it. */
  readonly Client: Client;
  /** How many queries found no server so far, and are asked again. */
  readonly unanswered = new BehaviorSubject(0);
  readonly #transports = new ReplaySubject<ApolloLink>(1);
  #cacheOwner: string | undefined;

  constructor() {
    // Each attempt takes the newest transport. What may be sent again moves to the next one while it runs: the phone may
    // have slept, and the former transport may never answer.
    const link = new ApolloLink((operation, forward) => {
      const ask = (transport: ApolloLink) => transport.request(operation, forward);
      if (operation.operationType === 'subscription') return this.#transports.pipe(switchMap(ask));
      if (!maySendAgain(operation)) return this.#transports.pipe(take(1), switchMap(ask));
      const askToTheEnd = (transport: ApolloLink) => ask(transport).pipe(materialize());
      return this.#transports.pipe(switchMap(askToTheEnd), dematerialize());
    });
    this.Client = new Client({
      cache: new InMemoryCache({ typePolicies }),
      link: ApolloLink.from([errorLink, this.#retryLink(), link]),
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

  /** Asks until there is an answer: after pauses that grow, and at once over a new transport. */
  #retryLink() {
    return new ApolloLink((operation, forward) =>
      defer(() => {
        let isCounted = false;
        const count = (isUnanswered: boolean) => {
          if (isUnanswered !== isCounted) this.unanswered.next(this.unanswered.value + (isUnanswered ? 1 : -1));
          isCounted = isUnanswered;
        };
        const delay = (error: unknown, attempts: number) => {
          if (!maySendAgain(operation)) return throwError(() => error);
          if (operation.operationType === 'query') count(!ServerError.is(error) && !ServerParseError.is(error));
          const pause = Math.min(attempts * 1000, longestPause) * Math.random();
          return race(timer(pause), this.#transports.pipe(skip(1)));
        };
        return defer(() => forward(operation)).pipe(
          retry({ delay, resetOnSuccess: true }),
          finalize(() => count(false)),
        );
      }),
    );
  }

  #askAgain(ask: () => Promise<unknown>) {
    ask().catch(() => undefined); // each screen shows the failure of its own query
  }
}

export const ApolloClient = new ApolloClientClass();
