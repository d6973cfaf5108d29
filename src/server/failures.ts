import { CombinedGraphQLErrors } from '@apollo/client';

/**
 * Why a request failed. Refused: the server decided against it, and has done nothing. Fault: the server had a bad minute.
 * Lost: no answer came. After these two nobody knows whether it was done, and the same request may succeed later.
 */
type FailureKind = 'refused' | 'fault' | 'lost';

/** Whether a server only says that it is at fault, which tells the user nothing. */
export const namesFault = (words: unknown) =>
  typeof words === 'string' && /internal[ _]server[ _]error|too[ _-]many[ _-]requests/i.test(words);

/** HTTP's, which end at 599: from there on the realtime server has refusals of its own. */
const isFaultStatus = (status: number) => (status >= 500 && status < 600) || status === 429;

/** This server gives its code for a fault to every refusal that has none of its own; such a refusal is a key. */
const isGraphQLFault = ({ message, extensions }: CombinedGraphQLErrors['errors'][number]) =>
  namesFault(message) || (namesFault(extensions?.code) && !/^\w+$/.test(message));

/** Takes what either server's client rejects with, and answers of `fetch` that aren't `ok`. */
export const getFailureKind = (failure: unknown): FailureKind => {
  if (CombinedGraphQLErrors.is(failure)) return failure.errors.some(isGraphQLFault) ? 'fault' : 'refused';
  const { error: code, reason, statusCode, status = statusCode } = Object(failure);
  if (typeof status === 'number') {
    if (isFaultStatus(status)) return 'fault';
    return status >= 400 ? 'refused' : 'lost';
  }
  if (code === undefined) return 'lost';
  if (namesFault(code) || namesFault(reason)) return 'fault';
  const hasOwnReason = Number(code) === 500 && Boolean(reason);
  return isFaultStatus(Number(code)) && !hasOwnReason ? 'fault' : 'refused';
};

export const isRefusal = (failure: unknown) => getFailureKind(failure) === 'refused';

/** Whether the server may have done what it was asked: not what it refused, nor what never left the device. */
export const mayBeDone = (failure: unknown) => !isRefusal(failure) && Object(failure).isSent !== false;
