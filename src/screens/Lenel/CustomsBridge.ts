import { BehaviorSubject } from 'rxjs';
import type { Kit } from '~/platform/kits';
import type { LenelCalls, LenelEvent, LenelRecords, LenelRequests } from '~/platform/kits/lenel';
import { completeRecord, getStorageKey, isAnswerTo, type LenelRequest } from './lenelProtocol';

type Key = keyof LenelRecords;
type LenelKit = Kit<LenelCalls, LenelEvent>;

interface QueuedCall {
  request: LenelRequest;
  run: (calls: LenelCalls) => void;
  end: () => void;
}

/** How long a call that was made before the screens closed waits for its answer. */
const patience = 5000;

/**
 * The kit takes one request at a time: the next one goes once it has answered, and says that it goes on. What was asked
 * while the screens closed still goes out; only then does the bridge stop listening.
 */
export class CustomsBridge {
  #kit?: LenelKit;
  #stopListening?: () => void;
  #queue: QueuedCall[] = [];
  #sent?: QueuedCall;
  #isBusy = false;
  #isOpen = false;
  /** Calls of the screens that have closed are still under way, up to this one. */
  #closing?: { last?: QueuedCall };
  #timer?: ReturnType<typeof setTimeout>;
  #records: { [Name in Key]: BehaviorSubject<LenelRecords[Name]> } = {
    core: new BehaviorSubject({}),
    authenticate: new BehaviorSubject({}),
    update: new BehaviorSubject({}),
    scan: new BehaviorSubject({}),
    trigger: new BehaviorSubject({}),
    unlock: new BehaviorSubject({}),
  };

  /** Nothing is known until the kit reports anew. */
  open(kit: LenelKit) {
    this.#isOpen = true;
    for (const key of Object.keys(this.#records) as Key[]) this.forget(key);
    if (this.#stopListening) return;
    this.#kit = kit;
    this.#stopListening = kit.listen((event) => this.#hear(event));
  }

  close() {
    this.#isOpen = false;
    this.#closing = { last: this.#queue.at(-1) };
    this.#awaitAnswer();
    this.#send();
  }

  /** What the kit has reported of a subject; always the same stream. */
  getObservable<Name extends Key>(key: Name) {
    return this.#records[key];
  }

  forget(key: Key) {
    this.#records[key].next({});
  }

  /** Settles when the kit has answered; what it answers stands in the records. */
  ask<Name extends LenelRequest>(request: Name, ...values: Parameters<LenelRequests[Name]>) {
    return new Promise<void>((end) => {
      const run = (calls: LenelCalls) => (calls[request] as (...given: typeof values) => void)(...values);
      this.#queue.push({ request, run, end });
      this.#send();
    });
  }

  #send() {
    const [next] = this.#queue;
    if (this.#isBusy || !this.#kit) return;
    if (!next) return this.#isOpen || this.#end();
    this.#isBusy = true;
    if (next !== this.#sent) {
      this.#sent = next;
      this.#awaitAnswer();
    }
    next.run(this.#kit.calls);
  }

  #hear({ code, data }: LenelEvent) {
    if (!code) return;
    const [head] = this.#queue;
    if (head && isAnswerTo(head.request, code)) this.#finish(head);
    const record = this.#records[getStorageKey(code)] as BehaviorSubject<LenelRecords[Key]> | undefined;
    if (data && record) record.next(completeRecord(record.value, data));
    if (code === 'SUCCESS_CONTINUE_ASK') this.#goOn();
    else this.#kit?.calls.checkCallbackQueue?.(code);
  }

  #finish(call: QueuedCall) {
    this.#queue.shift();
    call.end();
  }

  #goOn() {
    this.#isBusy = false;
    const last = this.#closing?.last;
    if (!last || !this.#queue.includes(last)) this.#closing = undefined;
    this.#send();
  }

  /** A kit that has fallen silent holds up neither its own stop nor the screens that open next. */
  #awaitAnswer() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      if (!this.#closing) return;
      if (this.#sent && this.#queue[0] === this.#sent) this.#finish(this.#sent);
      this.#goOn();
    }, patience);
  }

  #end() {
    clearTimeout(this.#timer);
    this.#stopListening?.();
    this.#stopListening = undefined;
    this.#kit = undefined;
    this.#closing = undefined;
  }
}
