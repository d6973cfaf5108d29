import { BehaviorSubject } from 'rxjs';
import type { MeteorStatus } from '../types';
import { stringifyEjson } from './ejson';
import { readMessage, type ServerMessage } from './messages';
import { retryDelay } from './retryDelay';

const openingTime = 10_000;
const heartbeat = 20_000;
const answerTime = 10_000;
/** How long a socket may stay silent that may have died while the phone slept. */
const probeTime = 3000;

const statuses = {
  offline: { status: 'offline', connected: false, connecting: false },
  waiting: { status: 'waiting', connected: false, connecting: true },
  connection: { status: 'connection', connected: false, connecting: true },
  connected: { status: 'connected', connected: true, connecting: false },
} satisfies Record<string, MeteorStatus>;

interface Listener {
  onBegin(sessionId: string): void;
  onMessage(message: ServerMessage): void;
  /** The session is over; another follows unless the line was closed. */
  onEnd(): void;
}

/** The way to the server: one websocket at a time, replaced by a new one as soon as it is dead. */
export class Line {
  readonly status = new BehaviorSubject<MeteorStatus>(statuses.offline);
  #url: string;
  #socket?: WebSocket;
  /** Each status waits for one thing: the next attempt, the server's greeting or its next sign of life. */
  #timer?: ReturnType<typeof setTimeout>;
  #failedAttempts = 0;
  #hasHeard = false;
  readonly #listener: Listener;

  constructor(url: string, listener: Listener) {
    this.#url = url;
    this.#listener = listener;
  }

  /** Opens a new socket at once, whatever the state of the present one. */
  open(url = this.#url) {
    this.#url = url;
    this.#leaveSocket();
    const socket = new WebSocket(url);
    socket.onopen = () => this.send({ msg: 'connect', version: '1', support: ['1'] });
    socket.onmessage = ({ data }) => {
      const message = readMessage(data);
      if (message) this.#receive(message);
    };
    socket.onclose = () => this.#lose();
    this.#socket = socket;
    this.#enter('connection', openingTime, () => this.#lose());
    this.#listener.onEnd();
  }

  /** Ends the session, and opens a new one after a pause that grows with the failed attempts. */
  openLater(failedAttempts: number) {
    this.#leaveSocket();
    this.#enter('waiting', retryDelay(failedAttempts), () => this.open());
    this.#listener.onEnd();
  }

  /** Somebody waits for the server: doesn't wait for the next attempt, which may lie beyond their patience. */
  hurry() {
    if (this.status.value.status === 'waiting') this.open();
  }

  close() {
    this.#leaveSocket();
    clearTimeout(this.#timer);
    this.status.next(statuses.offline);
    this.#listener.onEnd();
  }

  /** The phone or its network was away: the socket may be dead and still say that it is open. */
  probe() {
    const { status } = this.status.value;
    if (status === 'connected') this.#expectSignOfLife(probeTime);
    else if (status === 'connection') this.#after(probeTime, () => this.#lose());
    else this.open();
  }

  send(message: object) {
    if (this.#socket?.readyState === WebSocket.OPEN) this.#socket.send(stringifyEjson(message));
  }

  #enter(status: keyof typeof statuses, time: number, next: () => void) {
    this.#after(time, next);
    this.status.next(statuses[status]);
  }

  #after(time: number, next: () => void) {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(next, time);
  }

  #receive(message: ServerMessage) {
    this.#hasHeard = true;
    if (message.msg === 'connected') {
      this.#failedAttempts = 0;
      this.#enter('connected', heartbeat, () => this.#expectSignOfLife(answerTime));
      this.#listener.onBegin(message.session);
    } else if (message.msg === 'failed') {
      this.close();
      this.status.next({ ...statuses.offline, error: 'update_required' });
    } else if (message.msg === 'ping') this.send({ ...message, msg: 'pong' });
    this.#listener.onMessage(message);
  }

  #expectSignOfLife(time: number) {
    this.#hasHeard = false;
    this.send({ msg: 'ping' });
    const due = Date.now() + time;
    this.#after(time, () => {
      if (this.#hasHeard) this.#after(heartbeat, () => this.#expectSignOfLife(answerTime));
      // A timer that comes much too late slept with the phone, and the answer may be waiting behind it.
      else if (Date.now() > due + probeTime) this.#expectSignOfLife(probeTime);
      else this.#lose();
    });
  }

  #lose() {
    this.openLater(this.#failedAttempts++);
  }

  /** From here on nothing that the socket still says reaches anybody, its late close included. */
  #leaveSocket() {
    const socket = this.#socket;
    this.#socket = undefined;
    if (!socket) return;
    socket.onopen = socket.onmessage = socket.onclose = null;
    socket.close();
  }
}
