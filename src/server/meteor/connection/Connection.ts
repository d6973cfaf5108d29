import { BehaviorSubject, filter, Subject } from 'rxjs';
import { Calls } from './Calls';
import { Inbox } from './Inbox';
import { Line } from './Line';
import { type DocumentMessage, isDocumentMessage, type ServerMessage } from './messages';
import { Publications } from './Publications';

/** Keeps what the server publishes. */
export interface DocumentKeeper {
  receive(messages: DocumentMessage[]): void;
  /** The server starts anew and publishes everything again: until `settle`, what is here already stays. */
  beginSession(): void;
  /** Everything has been published again: what wasn't is gone. */
  settle(): void;
  clear(): void;
}

/** A DDP connection that comes back by itself, with its login, its subscriptions and their documents. */
export class Connection {
  /**
   * Signs in again over each new socket, before anything else is sent. Without it the next session belongs to somebody
   * else, and nothing of this one is kept.
   */
  automaticLogin?: () => Promise<unknown>;
  sessionId?: string;
  /** False while there may still be documents that the former session gave, and that are gone. */
  readonly isSettled = new BehaviorSubject(true);
  /** Between the server's greeting and the end of the automatic login only login calls are sent. */
  #isUsable = false;
  readonly #events = new Subject<ServerMessage>();
  readonly #documents: DocumentKeeper;
  readonly #line: Line;
  readonly #inbox = new Inbox<ServerMessage>((messages) => this.#process(messages));
  readonly #calls = new Calls((message) => this.#line.send(message));
  readonly #publications = new Publications(
    (message) => this.#isUsable && this.#line.send(message),
    () => {
      this.#documents.settle();
      this.isSettled.next(true);
    },
  );

  constructor(url: string, documents: DocumentKeeper) {
    this.#documents = documents;
    this.#line = new Line(url, {
      onBegin: (sessionId) => this.#begin(sessionId),
      onMessage: (message) => this.#inbox.add(message),
      onEnd: () => this.#end(),
    });
    this.#line.open();
  }

  get status() {
    return this.#line.status;
  }

  call(method: string, params: unknown[]) {
    this.#line.hurry();
    return this.#calls.add({ method, params, isLogin: false }, this.#isUsable);
  }

  /** A call that signs in or out: it waits for the server's greeting, not for the automatic login. */
  callForLogin(method: string, params: unknown[]) {
    return this.#calls.add({ method, params, isLogin: true }, this.status.value.connected);
  }

  /** The user leaves: what still waits to be sent must not be sent for the next one. */
  endLogin() {
    this.automaticLogin = undefined;
    this.#calls.disconnect(({ isSent, isLogin }) => !isSent && !isLogin);
  }

  subscription(name: string, params: unknown[]) {
    return this.#publications.handle(name, params);
  }

  /** Messages of one kind, or all with "*". */
  listen(kind: string) {
    return kind === '*' ? this.#events.asObservable() : this.#events.pipe(filter(({ msg }) => msg === kind));
  }

  /** Begins a new session, on another server when there is a URL. */
  reconnect(url?: string) {
    this.#line.open(url);
  }

  /** The server can't sign anybody in now: asks it again over a new session, after a growing pause. */
  reconnectLater(failedAttempts: number) {
    this.#line.openLater(failedAttempts);
  }

  probe() {
    this.#line.probe();
  }

  close() {
    this.#line.close();
    this.#calls.disconnect(() => true);
    this.#publications.stop();
  }

  async #begin(sessionId: string) {
    this.sessionId = sessionId;
    this.#documents.beginSession();
    this.isSettled.next(false);
    this.#calls.sendWaiting({ isLogin: true });
    await this.automaticLogin?.();
    if (this.sessionId !== sessionId) return;
    // Whoever was refused leaves nothing to the next user: only what this session publishes stays.
    if (!this.automaticLogin) this.#publications.forget();
    this.#isUsable = true;
    this.#publications.sendAgain();
    this.#calls.sendWaiting({ isLogin: false });
  }

  #end() {
    this.#inbox.flush();
    this.sessionId = undefined;
    this.#isUsable = false;
    // Whether the server ran a call that was under way is unknown, so it isn't sent again.
    this.#calls.disconnect(({ isSent }) => isSent);
    if (this.automaticLogin) return;
    this.#publications.forget();
    this.#documents.clear();
  }

  #process(messages: ServerMessage[]) {
    this.#documents.receive(messages.filter(isDocumentMessage));
    for (const message of messages) {
      if (message.msg === 'result') this.#calls.answer(message);
      else if (message.msg === 'ready') this.#publications.markReady(message.subs);
      else if (message.msg === 'nosub') this.#publications.markEnded(message.id, message.error);
      this.#events.next(message);
    }
  }
}
