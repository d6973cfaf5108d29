import { BehaviorSubject, filter, firstValueFrom, type Observable, race, type Subscription, timer } from 'rxjs';
import { watchForeground } from '~/platform/appState';
import { watchNetwork } from '~/platform/network';
import { Accounts } from './accounts/Accounts';
import type { LoginModules } from './accounts/loginModules';
import { passwordOperations } from './accounts/passwords';
import { Collections } from './collections/Collections';
import { Connection } from './connection/Connection';
import { log, setLogLevel } from './log';
import { Subscriptions } from './subscriptions/Subscriptions';
import { throttler } from './throttler';
import type {
  ClientCollection,
  DocumentMap,
  DocumentOf,
  MeteorClient,
  MeteorSession,
  MeteorStatus,
  MeteorStore,
} from './types';

const firstAttemptTime = 5000;

/** Before the first connection nothing is lost yet. */
const unconnected: MeteorStatus = { status: 'offline', connected: true, connecting: false };

const openServices = (url: string, store: MeteorStore, modules: LoginModules) => {
  const collections = new Collections(store);
  const connection = new Connection(url, collections);
  return {
    connection,
    collections,
    accounts: new Accounts(connection, store, collections, modules),
    passwords: passwordOperations(connection),
    subscriptions: new Subscriptions(connection, store),
  };
};

/** The door to the realtime server. */
export class Meteor implements MeteorClient {
  readonly #status = new BehaviorSubject(unconnected);
  readonly #modules: LoginModules;
  #services?: ReturnType<typeof openServices>;
  #relay?: Subscription;

  constructor(modules: LoginModules) {
    this.#modules = modules;
  }

  async connect(url: string, _options: Record<string, unknown>, store: MeteorStore) {
    await this.disconnect();
    const services = openServices(url, store, this.#modules);
    this.#services = services;
    const { status } = services.connection;
    this.#relay = status.subscribe((value) => this.#status.next(value));
    this.#relay.add(watchForeground(() => services.connection.probe()));
    this.#relay.add(watchNetwork((isOnline) => isOnline && services.connection.probe()));
    const firstAttempt = status.pipe(filter((value) => value.status !== 'connection'));
    await firstValueFrom(race(firstAttempt, timer(firstAttemptTime)));
  }

  async disconnect() {
    if (!this.#services) return;
    this.#relay?.unsubscribe();
    this.#services.connection.close();
    this.#status.next(this.#services.connection.status.value);
    this.#services = undefined;
  }

  reconnect(url?: string) {
    this.#services?.connection.reconnect(url);
  }

  retryConnection() {
    this.#connected.connection.probe();
  }

  get loaded() {
    return this.#services !== undefined;
  }

  watchStatus() {
    return this.#status.asObservable();
  }

  getStatus() {
    return this.#connected.connection.status.value;
  }

  async call<Result = unknown>(method: string, ...args: unknown[]) {
    const { connection } = this.#connected;
    const began = Date.now();
    try {
      const result = await connection.call(method, args);
      log.info(`${method} answered after ${Date.now() - began} ms`);
      return result as Result;
    } catch (error) {
      log.failure(`${method} failed after ${Date.now() - began} ms`, error);
      throw error;
    }
  }

  subscribe(publication: string, ...args: unknown[]) {
    return this.#connected.subscriptions.subscribe(publication, ...args);
  }

  async readPublication<Result>(publication: string, args: unknown[], getResult: () => Result) {
    return this.#connected.subscriptions.read(publication, args, getResult);
  }

  collection<N extends string>(name: N) {
    return this.#connected.collections.get(name) as ClientCollection<unknown> as ClientCollection<DocumentOf<N>>;
  }

  rawCollection<N extends string>(name: N) {
    return this.#connected.collections.documents(name) as DocumentMap<N>;
  }

  watchRawCollection<N extends string>(name: N) {
    return this.#connected.collections.get(name).documents as Observable<DocumentMap<N>>;
  }

  watchCollection(name: string) {
    return this.#connected.collections.get(name).changes;
  }

  listenToEvent(event: string) {
    return this.#connected.connection.listen(event);
  }

  get user() {
    return this.#connected.accounts.user.read();
  }

  watchUser() {
    return this.#connected.accounts.user.changes;
  }

  get userId() {
    return this.#connected.accounts.user.id;
  }

  get token() {
    return this.#connected.accounts.token;
  }

  get sessionData() {
    return this.#connected.accounts.session;
  }

  setAccountSession(session: MeteorSession) {
    this.#connected.accounts.setSession(session);
  }

  watchLoginStatusChange() {
    return this.#connected.accounts.events;
  }

  async tryAutoLogin(keepSession?: boolean, token?: string) {
    return this.#connected.accounts.tryAutoLogin(keepSession, token);
  }

  async loginWithPassword(user: string, password: string, remember: boolean) {
    await this.#connected.accounts.loginWithPassword(user, password, remember);
  }

  async loginWith(module: string, credentials: string, detail?: string) {
    await this.#connected.accounts.loginWith(module, credentials, detail);
  }

  loginWithAzure(accessToken: string, subdomain: string) {
    return this.loginWith('azure', accessToken, subdomain);
  }

  loginWithOkta(token: string) {
    return this.loginWith('okta', token);
  }

  loginWithSAML(userExternalId: string, condoId: string) {
    return this.loginWith('saml', userExternalId, condoId);
  }

  /** The next session is a new one, so that nothing of this login's reaches the next user. */
  async logout() {
    try {
      return await this.#connected.accounts.logout();
    } finally {
      this.reconnect();
    }
  }

  async softLogout() {
    return this.#connected.accounts.logout(true);
  }

  async deleteAccount() {
    return this.#connected.accounts.deleteAccount();
  }

  async changePassword(oldPassword: string, newPassword: string) {
    await this.#connected.passwords.changePassword(oldPassword, newPassword);
  }

  async forgotPassword(options: { email: string }) {
    return this.#connected.passwords.forgotPassword(options);
  }

  async resetPassword(token: string, newPassword: string) {
    return this.#connected.passwords.resetPassword(token, newPassword);
  }

  resetPasswordVlx(token: string, newPassword: string) {
    return this.resetPassword(token, newPassword);
  }

  setLogLevel(level: number) {
    setLogLevel(level);
  }

  getThrottler() {
    return throttler;
  }

  get #connected() {
    if (!this.#services) throw new Error('Meteor not connected');
    return this.#services;
  }
}
