import type { UnknownAction } from '@reduxjs/toolkit';
import type { Observable } from 'rxjs';
import type { CollectionDocument, CollectionName, Collections, ResidentDocument, UserDocument } from './documents';

export interface MeteorStatus {
  status: 'offline' | 'waiting' | 'connection' | 'connected';
  connected: boolean;
  connecting: boolean;
  error?: 'update_required';
}

/** What a refused method or publication gives; callers compare `reason` and `error` with exact texts. */
export interface ServerError {
  error?: string | number;
  reason?: string;
  details?: unknown;
  message: string;
}

/** The login session, in the state store and, as JSON, on the device. */
export interface MeteorSession {
  id?: string;
  token: string | null;
  type?: string;
  rememberMe?: boolean;
  tokenExpires?: number;
  tokenExpiresOffset?: number;
  expirationDate: null;
}

export interface MeteorLoginResult {
  id: string;
  token: string;
  /** Null where the server names no end. */
  tokenExpires: Date | null;
  type?: string;
}

/** The signed-in user: the `users` document with its resident record; an empty record when nobody is signed in. */
export type MeteorUser = Partial<UserDocument> & { resident?: ResidentDocument };

export interface LoginEvent {
  loggedIn: boolean;
  /** The server refused to resume the login over a new connection: nobody asked to sign out. */
  isRefused?: boolean;
}

/**
 * A Mongo-style selector: equality, dotted paths, `$in`, `$exists`, `$ne`, `$eq`, `$gt`, `$gte`, `$lt`, `$lte`, `$or`,
 * `$and`. A text alone is an `_id`.
 */
export type Selector = Record<string, unknown> | string;
export interface FindOptions {
  sort?: Record<string, 1 | -1>;
}

/** Which document is meant: the only one there is, or the first that matches. None matches a selector without a value. */
export type OneQuery = [] | [selector: Selector | undefined, options?: FindOptions];

export interface CollectionCursor<D> {
  fetch(): D[];
  /** Gives the current list at once, and again when the result changes. */
  watch(): Observable<D[]>;
  /** Equal for equal queries. */
  readonly key: string;
}

export interface ClientCollection<D> {
  find(selector?: Selector, options?: FindOptions): CollectionCursor<D>;
  findOne(...query: OneQuery): D | undefined;
  watchOne(...query: OneQuery): Observable<D | undefined>;
}

export interface CollectionChange {
  type: string;
  collection?: { id: string }[];
}

export interface SubscriptionState {
  state: 'waiting' | 'ready' | 'error' | 'stopped';
  error?: ServerError;
}

/** One publication with its arguments, shared by all who ask for it. */
export interface LazySubscription {
  readonly key: string;
  /** Takes a reference; every call is given back by one `release`. */
  start(): void;
  release(): boolean;
  stop(): void;
  wait(): Promise<void>;
  watch(): Observable<boolean>;
  watchStatus(): Observable<SubscriptionState>;
  ready(): boolean;
}

export type UntypedDocument = CollectionDocument & Record<string, unknown>;
export type DocumentOf<N extends string> = N extends CollectionName ? Collections[N] : UntypedDocument;
export type DocumentMap<N extends string> = Record<string, DocumentOf<N>>;

/** What a connection needs of its state store, which mounts `reducer` as `meteor`. */
export interface MeteorStore {
  getState(): {
    meteor: { session: MeteorSession; collection: Record<string, { items: Record<string, UntypedDocument> }> };
  };
  dispatch(action: UnknownAction): unknown;
}

/** What the application uses of the realtime client. */
export interface MeteorClient {
  /** Completes once the first attempt has ended, well or badly; the client goes on trying. */
  connect(url: string, options: Record<string, unknown>, store: MeteorStore): Promise<void>;
  reconnect(url?: string): void;
  disconnect(): Promise<void>;
  retryConnection(): void;
  readonly loaded: boolean;
  watchStatus(): Observable<MeteorStatus>;
  getStatus(): MeteorStatus;

  call<Result = unknown>(method: string, ...args: unknown[]): Promise<Result>;
  subscribe(publication: string, ...args: unknown[]): LazySubscription;
  /** Gives what `getResult` reads once the server has published everything anew. */
  readPublication<Result>(publication: string, args: unknown[], getResult: () => Result): Promise<Result>;
  collection<N extends string>(name: N): ClientCollection<DocumentOf<N>>;
  /** The documents by id, now. */
  rawCollection<N extends string>(name: N): DocumentMap<N>;
  watchRawCollection<N extends string>(name: N): Observable<DocumentMap<N>>;
  watchCollection(name: string): Observable<CollectionChange>;
  listenToEvent(event: string): Observable<unknown>;

  readonly user: MeteorUser;
  watchUser(): Observable<MeteorUser>;
  readonly userId: string | undefined;
  readonly token: string | undefined;
  readonly sessionData: MeteorSession;
  setAccountSession(session: MeteorSession): void;
  /** Only events after the subscription. */
  watchLoginStatusChange(): Observable<LoginEvent>;
  tryAutoLogin(keepSession?: boolean, token?: string): Promise<boolean>;
  loginWithPassword(user: string, password: string, remember: boolean): Promise<void>;
  loginWith(module: string, ...args: unknown[]): Promise<void>;
  loginWithAzure(accessToken: string, subdomain: string): Promise<void>;
  loginWithOkta(token: string): Promise<void>;
  loginWithSAML(userExternalId: string, condoId: string): Promise<void>;
  logout(): Promise<boolean>;
  softLogout(): Promise<boolean>;
  deleteAccount(): Promise<boolean>;
  changePassword(oldPassword: string, newPassword: string): Promise<void>;
  forgotPassword(options: { email: string }): Promise<unknown>;
  resetPassword(token: string, newPassword: string): Promise<unknown>;
  resetPasswordVlx(token: string, newPassword: string): Promise<unknown>;

  setLogLevel(level: number): void;
  getThrottler(): { delay: number; watchDelay: Observable<number> };
}
