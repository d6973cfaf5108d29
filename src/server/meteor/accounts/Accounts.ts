import type { UnknownAction } from '@reduxjs/toolkit';
import { filter, firstValueFrom, map, merge, race, Subject, timer } from 'rxjs';
import { isRefusal } from '../../failures';
import type { Collections } from '../collections/Collections';
import type { Connection } from '../connection/Connection';
import { log } from '../log';
import type { LoginEvent, MeteorSession, MeteorStore } from '../types';
import { CurrentUser, isComplete } from './CurrentUser';
import { digestPassword } from './digest';
import type { CallLogin, LoginModules } from './loginModules';
import { cleanSession, getValidToken, setSession, startSession } from './session';

/** How long signing out waits for the server. */
const farewellTime = 500;

/** The login of one connection. */
export class Accounts {
  readonly user: CurrentUser;
  readonly #events = new Subject<LoginEvent>();
  readonly #sessionChanges = new Subject<void>();
  readonly #connection: Connection;
  readonly #store: MeteorStore;
  readonly #modules: LoginModules;
  /** Tells a login that is under way that it comes too late. */
  #logouts = 0;
  /** How often in a row the server couldn't decide about the session. */
  #undecided = 0;

  constructor(connection: Connection, store: MeteorStore, collections: Collections, modules: LoginModules) {
    this.#connection = connection;
    this.#store = store;
    this.#modules = modules;
    this.user = new CurrentUser(store, collections, this.#sessionChanges);
  }

  get session() {
    return this.#store.getState().meteor.session;
  }

  get token() {
    return getValidToken(this.session);
  }

  get events() {
    return this.#events.asObservable();
  }

  setSession(session: MeteorSession) {
    this.#change(setSession(session));
  }

  async loginWithPassword(user: string, password: string, rememberMe: boolean) {
    const name = user.includes('@') ? { email: user } : { username: user };
    await this.#signIn(this.#call('login', { user: name, password: digestPassword(password) }), rememberMe);
    await this.#waitForUser();
  }

  async loginWith(key: string, credentials: string, detail?: string) {
    const login = this.#modules[key];
    if (!login) throw new Error(`Module ${key} not loaded`);
    await this.#signIn(login(this.#call, credentials, detail), true);
    await this.#waitForUser();
  }

  /**
   * Resumes the session that is held; one that isn't to be remembered only with `keepSession`. A session that is still
   * there after a failure wasn't refused, and can be tried again over the next connection.
   */
  async tryAutoLogin(keepSession = true, token?: string) {
    if (!(await this.#resume(keepSession, token))) return false;
    return this.#waitForUser().then(
      () => true,
      () => false,
    );
  }

  /** A soft logout only forgets the login on this device. */
  async logout(isSoft = false) {
    this.#leave();
    if (isSoft) return true;
    await firstValueFrom(race(this.#call('logout'), timer(farewellTime)));
    return true;
  }

  /** A refusal leaves the user signed in; after a lost answer the next resumption tells whether the account is gone. */
  async deleteAccount() {
    await this.#connection.call('delete-user-account', []);
    this.#leave();
    return true;
  }

  readonly #call: CallLogin = (method, ...payload) =>
    this.#connection.callForLogin(method, payload) as ReturnType<CallLogin>;

  #change(action: UnknownAction) {
    this.#store.dispatch(action);
    this.#sessionChanges.next();
  }

  async #signIn(request: ReturnType<CallLogin>, rememberMe?: boolean) {
    const logouts = this.#logouts;
    const result = await request;
    const { sessionId } = this.#connection;
    if (!result?.token) throw new Error('The server gave no login token');
    const known = await this.#connection.callForLogin('me', []).catch(() => undefined);
    if (logouts !== this.#logouts) throw new Error('Signed out meanwhile');
    // The login belonged to a session that is over, and the next one knows nothing of it.
    if (!sessionId || sessionId !== this.#connection.sessionId) throw new Error('Disconnected');
    this.user.known = known as CurrentUser['known'];
    this.#connection.automaticLogin = () => this.#resumeOverNewConnection();
    this.#change(startSession({ ...result, rememberMe }));
    log.info('signed in');
    this.#events.next({ loggedIn: true });
  }

  async #resume(keepSession: boolean, givenToken?: string) {
    const { rememberMe } = this.session;
    const token = givenToken ?? this.token;
    if (!token) return false;
    if (!givenToken && !rememberMe && !keepSession) {
      this.#change(cleanSession());
      return false;
    }
    const { sessionId } = this.#connection;
    const logouts = this.#logouts;
    try {
      await this.#signIn(this.#call('login', { resume: token }), rememberMe);
      this.#undecided = 0;
      return true;
    } catch (error) {
      log.failure('the session was not resumed', error);
      if (logouts !== this.#logouts) return false;
      if (isRefusal(error)) this.#change(cleanSession());
      else if (sessionId && sessionId === this.#connection.sessionId)
        this.#connection.reconnectLater(this.#undecided++);
      return false;
    }
  }

  async #resumeOverNewConnection() {
    const isOver = !(await this.#resume(true)) && !this.token;
    if (isOver && this.#connection.automaticLogin) this.#leave({ isRefused: true });
  }

  #leave(reason?: Pick<LoginEvent, 'isRefused'>) {
    this.#logouts++;
    this.#connection.endLogin();
    this.user.known = undefined;
    this.#events.next({ loggedIn: false, ...reason });
    this.#change(cleanSession());
    log.info('signed out');
  }

  /** Without a limit: until the user's document has come, or the login has ended. */
  async #waitForUser() {
    const isOver = this.#events.pipe(
      filter(({ loggedIn }) => !loggedIn),
      map(() => {
        throw new Error('Signed out meanwhile');
      }),
    );
    await firstValueFrom(merge(this.user.changes.pipe(filter(isComplete)), isOver));
  }
}
