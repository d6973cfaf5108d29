import { defer, firstValueFrom, from, retry, TimeoutError, throwError, timeout, timer } from 'rxjs';
import { isRefusal, mayBeDone } from './failures';
import { hasErrorCode } from './graphql/apolloError';

/** In milliseconds: how long somebody waits to hear whether it was done. */
const patience = 10_000;

/** Nothing was refused, but the user has to decide; the message is the key of what they are told. */
export class SendingDoubt extends Error {}

type Found<Made> = Made & (string | { _id: string });

export interface Errand<Made> {
  /** What the user chose. Left out, a changed form still means the same thing: the caller then changes what was made. */
  choice?: unknown;
  send: () => Promise<Made>;
  /** Asks the server, not the device, for all that equals what `send` makes. Left out, there is nothing to look at. */
  look?: () => Promise<readonly Found<Made>[]>;
  /**
   * The ids of what was there before the first press, and so isn't meant: what the device knows, or nothing where there
   * can only be one. Left out, `look` is asked before the first sending, too.
   */
  known?: () => readonly string[];
  /** The key of what the user is told while nobody knows whether it was sent, where they can't look themselves. */
  doubt?: string;
  /** The key of what the user is told when a former choice turns out to be sent, where this one can't be sent as well. */
  sentBefore?: string;
}

interface Attempt<Made> {
  choice: string | undefined;
  /** Waits for the server, and rejects when that can't be known. */
  find?: () => Promise<Made | undefined>;
}

/** Gives up when the user has waited long enough to hear whether something was done. */
export const inTime = <Answer>(request: Promise<Answer>, time = patience) =>
  firstValueFrom(from(request).pipe(timeout(time)));

const idOf = (thing: string | { _id: string }) => (typeof thing === 'string' ? thing : thing._id);

const prepare = async <Made>({ look, known, ...errand }: Errand<Made>): Promise<Attempt<Made>> => {
  const choice = JSON.stringify(errand.choice);
  if (!look) return { choice };
  try {
    const former = new Set(known ? known() : (await inTime(look())).map(idOf));
    return { choice, find: async () => (await look()).find((thing) => !former.has(idOf(thing))) };
  } catch (error) {
    // Nothing else would leave the device either, or be answered.
    if (Object(error).isSent === false || error instanceof TimeoutError) throw error;
    console.warn('What was there before could not be read', error);
    return { choice };
  }
};

const createAttempts = <Made>() => {
  /** The first attempt of which nobody knows what became. */
  let open: Attempt<Made> | undefined;

  const findOpen = async () => {
    try {
      const made = open?.find && (await inTime(open.find()));
      if (made !== undefined) open = undefined;
      return made;
    } catch (error) {
      console.warn('It isn’t known whether it was sent', error);
      if (isRefusal(error)) open = undefined; // it can never be looked at, and the user has been told
      throw new SendingDoubt('MAYBE_SENT');
    }
  };

  const send = async (errand: Errand<Made>): Promise<Made> => {
    const choice = JSON.stringify(errand.choice);
    const same = open?.choice === choice ? open : undefined;
    const earlier = await findOpen();
    if (earlier !== undefined) {
      if (same) return earlier;
      throw new SendingDoubt(errand.sentBefore ?? 'SENT_BEFORE');
    }
    const attempt = same ?? (await prepare(errand));
    try {
      const made = await errand.send();
      open = undefined;
      return made;
    } catch (error) {
      if (!mayBeDone(error)) throw error;
      if (!attempt.find) throw new SendingDoubt(errand.doubt ?? 'MAYBE_SENT');
      open = attempt;
      const made = await findOpen();
      if (made === undefined) throw error;
      return made;
    }
  };
  return { send, getOpen: () => open };
};

/**
 * Gives the function that sends what a form holds, once, however many presses that takes. After a lost answer or a fault
 * it looks whether the thing was made, and gives that as after a success; so does the next press, before it sends again.
 * It rejects with the failure when nothing was made, and with a `SendingDoubt` when that can't be known.
 *
 * A form that was changed since is a new thing. But when the former one turns out to be there, the user hears that first,
 * and the next press sends the new one: nobody orders twice without knowing, nor takes the old choice for the new.
 */
export const createSender = <Made>() => createAttempts<Made>().send;

/**
 * The same for things side by side, such as days or doors, of which there is one each. Each choice is a thing of its own;
 * where it may still change, `thing` names what it is about.
 */
export const createSenders = <Made>() => {
  const senders = new Map<string, ReturnType<typeof createSender<Made>>>();
  return async (errand: Errand<Made>, thing = JSON.stringify(errand.choice)) => {
    const send = senders.get(thing) ?? createSender<Made>();
    senders.set(thing, send);
    const made = await send(errand);
    senders.delete(thing);
    return made;
  };
};

/**
 * Looks whether a message is on the server although its sending has failed: the answer may have been lost, or the message
 * was still on its way. What is found is only taken for it while that is awaited.
 */
export type LateSearch = (isAwaited: () => boolean) => Promise<boolean>;

/** How it is told that a message wasn't sent, or perhaps wasn't. */
export type Unsent = false | LateSearch;

export const isUnsent = (answer: unknown): answer is Unsent => answer === false || typeof answer === 'function';

/** Takes what the sender of a message rejects with. */
export const getUnsent = (error: unknown): Unsent => Object(error).search ?? false;

interface MessageErrand<Made> extends Errand<Made> {
  /** Is told what was found only after the failure. */
  onLate?: (made: Made) => void;
}

/**
 * The same for messages, which people write again: the same text is only looked for while it is what the user tries to
 * send. Whoever writes another one has seen what became of it.
 */
export const createMessageSender = <Made>() => {
  const failed = new Map<string, ReturnType<typeof createAttempts<Made>>>();
  return async ({ onLate, ...errand }: MessageErrand<Made>) => {
    const text = JSON.stringify(errand.choice);
    const attempts = failed.get(text) ?? createAttempts<Made>();
    if (!failed.delete(text)) failed.clear();
    try {
      return await attempts.send(errand);
    } catch (error) {
      failed.set(text, attempts);
      const find = attempts.getOpen()?.find;
      const search: LateSearch = async (isAwaited) => {
        const made = await find?.().catch(() => undefined);
        if (made === undefined || !isAwaited()) return false;
        failed.delete(text);
        onLate?.(made);
        return true;
      };
      throw find ? Object.assign(Object(error), { search }) : error;
    }
  };
};

/** In milliseconds: the pauses before a change is sent again. */
const pauses = [1000, 2000, 4000];

/** For what does no harm when it comes twice, such as a change: after a lost answer or a fault it is sent again. */
export const sendChange = <Answer>(send: () => Promise<Answer>) => {
  const delay = (error: unknown, attempt: number) => {
    if (isRefusal(error)) return throwError(() => error);
    const pause = mayBeDone(error) && pauses[attempt - 1];
    if (pause) return timer(pause);
    // Without a connection this one never left the device, but an earlier one did.
    return throwError(() => (mayBeDone(error) || attempt > 1 ? new SendingDoubt('MAYBE_SENT') : error));
  };
  return firstValueFrom(defer(send).pipe(retry({ delay })));
};

/**
 * For a deletion. Whatever the server says, what is gone is deleted, be it by an earlier press whose answer got lost or by
 * somebody else. So after a failure `find` asks the server for the thing, and only what is still there counts as one.
 * Without `find` the deletion is sent again after a lost answer, and the server has to say that the thing isn't there.
 * `onGone` is called once it is known to be gone, even if that is long after the user was told of a doubt.
 */
export const sendDeletion = async (
  remove: () => Promise<unknown>,
  find?: () => Promise<unknown>,
  onGone?: () => unknown,
) => {
  const look = async () => {
    try {
      return (await find?.()) == null;
    } catch (reason) {
      if (hasErrorCode(reason, 'NOT_FOUND')) return true;
      throw reason;
    }
  };
  try {
    await (find ? remove() : sendChange(remove));
  } catch (error) {
    if (!hasErrorCode(error, 'NOT_FOUND')) {
      if (!find || Object(error).isSent === false) throw error;
      const looking = look();
      const isGone = await inTime(looking).catch((reason) => {
        console.warn('It isn’t known whether it was deleted', reason);
        looking.then((isGoneNow) => isGoneNow && onGone?.()).catch(() => undefined); // it was told already
        throw isRefusal(error) ? error : new SendingDoubt('MAYBE_SENT');
      });
      if (!isGone) throw error;
    }
  }
  await onGone?.();
};
