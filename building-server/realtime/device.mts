/*
 * Keeps the state of one connection: who is signed in, which subscriptions run and what has been
 * sent for them. `receive` answers pings and the handshake at once and queues other requests on a
 * promise chain. A subscription runs its publication through `building.follow`; a change marks it
 * stale and schedules a refresh, which sends the difference through `SentDocuments`. A device must
 * connect before its requests are accepted, and `close` has to be called at the end to stop the
 * followers and take the user offline.
 */
import type { Building } from '../building/building.mts';
import { newId } from '../building/ids.mts';
import { typing } from '../building/messages/conversations.mts';
import { users } from '../building/people.mts';
import { comeOnline, goOffline } from '../building/presence.mts';
import type { Login, Publication, Visitor } from './feature.mts';
import { alwaysPublished, methods, publications } from './features.mts';
import { SentDocuments } from './sentDocuments.mts';
import { describeError, ServerError } from './serverError.mts';
import { anything, list, optional, record, text } from './shapes.mts';

/**
 * A running publication with its arguments. `isStale` asks the next refresh to run it again, and
 * `stop` ends the following that its last run began.
 */
interface Subscription {
  publish: Publication;
  args: unknown[];
  isStale: boolean;
  stop(): void;
}

/**
 * Parameters may be left out, which is why they are replaced by an empty list where they are used.
 */
const args = optional(list(anything));
const isMethodCall = record({ id: text, method: text, params: args });
const isSubscription = record({ id: text, name: text, params: args });
const isEnd = record({ id: text });

/** One connected device: its messages are answered one after the other, and its documents kept up to date. */
export class Device implements Login {
  token?: string;
  #userId?: string;
  #isConnected = false;
  /**
   * The end of the queue: each request is chained to the one before it, so a slow method holds
   * back the later ones.
   */
  #work = Promise.resolve();
  #refreshing?: NodeJS.Immediate;
  readonly #building: Building;
  readonly #send: (message: object) => void;
  readonly #documents = new SentDocuments();
  readonly #subscriptions = new Map<string, Subscription>();

  constructor(building: Building, send: (message: object) => void) {
    this.#building = building;
    this.#send = send;
  }

  receive(message: Record<string, unknown>) {
    // Pings skip the queue, so a method that takes long does not delay the pong.
    if (message.msg === 'ping') this.#send({ msg: 'pong', id: message.id });
    else if (message.msg === 'connect') this.#connect(message);
    else if (!this.#isConnected) this.#refuse('Must connect first', message);
    else if (message.msg !== 'pong') this.#work = this.#work.then(() => this.#answer(message));
  }

  /**
   * Only marks the subscriptions as stale. The refresh that follows every method call runs them
   * again for the new user.
   */
  signIn(userId: string, token: string) {
    this.#setUser(userId);
    this.token = token;
    this.#publishAgain();
  }

  signOut() {
    this.#setUser(undefined);
    this.token = undefined;
    this.#publishAgain();
  }

  close() {
    clearImmediate(this.#refreshing);
    for (const { stop } of this.#subscriptions.values()) stop();
    this.#subscriptions.clear();
    this.#setUser(undefined);
  }

  #setUser(userId: string | undefined) {
    const before = this.#userId;
    this.#userId = userId;
    // Signing in again as the same user stops here, so each `comeOnline` of this device is matched
    // by one `goOffline`.
    if (userId === before) return;
    if (userId) comeOnline(this.#building, userId);
    if (!before) return;
    goOffline(this.#building, before);
    // Whoever leaves in the middle of a message writes no more.
    this.#building.remove(typing, before);
  }

  #connect({ version }: Record<string, unknown>) {
    // Any other version is told which one is spoken here, and the handshake does not go through.
    if (version !== '1') return this.#send({ msg: 'failed', version: '1' });
    this.#isConnected = true;
    this.#send({ msg: 'connected', session: newId() });
    // These get ids such as 'always 0' and no 'ready' message, as the device never asked for them.
    for (const [index, publish] of alwaysPublished.entries()) this.#subscribe(`always ${index}`, publish, []);
  }

  async #answer(message: Record<string, unknown>) {
    if (message.msg === 'method' && isMethodCall(message)) await this.#call(message);
    else if (message.msg === 'sub' && isSubscription(message)) this.#start(message);
    else if (message.msg === 'unsub' && isEnd(message)) this.#end(message.id);
    else this.#refuse('Bad request', message);
  }

  #refuse(reason: string, offendingMessage: object) {
    this.#send({ msg: 'error', reason, offendingMessage });
  }

  async #call({ id, method, params }: { id: string; method: string; params?: unknown[] | null }) {
    let outcome: object;
    try {
      const run = methods.get(method);
      if (!run) throw new ServerError(404, `Method '${method}' not found`);
      // A method that throws or rejects becomes an error in the answer. Otherwise `#work` would
      // stay rejected and later messages would go unanswered.
      outcome = { result: await run(this.#visitor(), params ?? []) };
    } catch (error) {
      outcome = { error: describeError(error) };
    }
    // The device has what the method changed before it has the answer.
    this.#refresh();
    this.#send({ msg: 'result', id, ...outcome });
    this.#send({ msg: 'updated', methods: [id] });
  }

  #start({ id, name, params }: { id: string; name: string; params?: unknown[] | null }) {
    const publish = publications.get(name);
    if (!publish) {
      const error = describeError(new ServerError(404, `Subscription '${name}' not found`));
      return this.#send({ msg: 'nosub', id, error });
    }
    // When the first run fails, `#end` has already sent 'nosub', so 'ready' must not follow.
    if (this.#subscribe(id, publish, params ?? [])) this.#send({ msg: 'ready', subs: [id] });
  }

  #subscribe(id: string, publish: Publication, args: unknown[]) {
    // An id that is used again replaces its former subscription, whose follower has to stop first.
    this.#subscriptions.get(id)?.stop();
    this.#subscriptions.set(id, { publish, args, isStale: true, stop() {} });
    this.#refresh();
    // A failed first run has removed the entry through `#end`, so its presence tells success.
    return this.#subscriptions.has(id);
  }

  #end(id: string, error?: unknown) {
    this.#subscriptions.get(id)?.stop();
    this.#subscriptions.delete(id);
    // Publishing an empty set withdraws what was sent for this subscription, before the device
    // hears that it has ended.
    this.#tell(id, {});
    this.#send({ msg: 'nosub', id, ...(error !== undefined && { error: describeError(error) }) });
  }

  #publishAgain() {
    for (const subscription of this.#subscriptions.values()) subscription.isStale = true;
  }

  /** Sends what changed since the last time. */
  #refresh() {
    // This run does the work of a scheduled one, so that one is dropped.
    clearImmediate(this.#refreshing);
    this.#refreshing = undefined;
    for (const [id, subscription] of this.#subscriptions) {
      if (!subscription.isStale) continue;
      subscription.stop();
      try {
        const { found, stop } = this.#building.follow(
          () => subscription.publish(this.#visitor(), subscription.args),
          () => {
            // Several changes in a row share one refresh, because `??=` schedules only when none
            // is waiting.
            subscription.isStale = true;
            this.#refreshing ??= setImmediate(() => this.#refresh());
          },
        );
        Object.assign(subscription, { stop, isStale: false });
        this.#tell(id, found);
      } catch (error) {
        // A publication can also fail on a later run, for instance after signing out; it then ends
        // with the error while the others go on.
        this.#end(id, error);
      }
    }
  }

  #tell(id: string, documents: Parameters<SentDocuments['publish']>[1]) {
    for (const message of this.#documents.publish(id, documents)) this.#send(message);
  }

  #visitor(): Visitor {
    return { building: this.#building, device: this, user: this.#building.get(users, this.#userId) };
  }
}
