import type { ServerError } from '../types';

const answerTime = 60_000;
/** How long a call may wait for the connection to come back. */
const waitingTime = 10_000;

/** A refusal by the server, with the members of its error record. */
export class MeteorError extends Error implements ServerError {
  readonly error?: string | number;
  readonly reason?: string;
  readonly details?: unknown;

  constructor({ error, reason, details, message }: Partial<ServerError>) {
    super(message ?? reason ?? String(error));
    this.error = error;
    this.reason = reason;
    this.details = details;
  }
}

export const isMeteorError = (error: unknown): error is MeteorError => error instanceof MeteorError;

interface Request {
  method: string;
  params: unknown[];
  /** Part of signing in, so it doesn't wait for that. */
  isLogin: boolean;
}
interface Call extends Request {
  id: string;
  isSent: boolean;
  timer?: ReturnType<typeof setTimeout>;
  resolve(result: unknown): void;
  reject(error: Error): void;
}

/** The calls without an answer. Each ends: with the answer, or with "Disconnected", which says whether it was sent. */
export class Calls {
  #calls = new Map<string, Call>();
  #lastId = 0;
  readonly #send: (message: object) => void;

  constructor(send: (message: object) => void) {
    this.#send = send;
  }

  add(request: Request, canSend: boolean) {
    return new Promise<unknown>((resolve, reject) => {
      const id = String(++this.#lastId);
      const call: Call = { ...request, id, isSent: false, resolve, reject };
      this.#calls.set(id, call);
      this.#giveTime(call, waitingTime);
      if (canSend) this.#transmit(call);
    });
  }

  /** Sends what waited for the connection, in its order. */
  sendWaiting(which: { isLogin: boolean }) {
    for (const call of this.#calls.values()) {
      if (!call.isSent && call.isLogin === which.isLogin) this.#transmit(call);
    }
  }

  answer({ id, result, error }: { id: string; result?: unknown; error?: Partial<ServerError> }) {
    const call = this.#remove(id);
    if (error) call?.reject(new MeteorError(error));
    else call?.resolve(result);
  }

  disconnect(concerns: (call: Readonly<Call>) => boolean) {
    for (const call of [...this.#calls.values()]) if (concerns(call)) this.#giveUp(call.id);
  }

  #transmit(call: Call) {
    call.isSent = true;
    this.#giveTime(call, answerTime);
    const { id, method, params } = call;
    this.#send({ msg: 'method', id, method, params });
  }

  #giveTime(call: Call, time: number) {
    clearTimeout(call.timer);
    call.timer = setTimeout(() => this.#giveUp(call.id), time);
  }

  #giveUp(id: string) {
    const call = this.#remove(id);
    call?.reject(Object.assign(new Error('Disconnected'), { isSent: call.isSent }));
  }

  #remove(id: string) {
    const call = this.#calls.get(id);
    clearTimeout(call?.timer);
    this.#calls.delete(id);
    return call;
  }
}
