import type { ServerError } from '../types';

export type DocumentMessage =
  | { msg: 'added'; collection: string; id: string; fields?: Record<string, unknown> }
  | { msg: 'changed'; collection: string; id: string; fields?: Record<string, unknown>; cleared?: string[] }
  | { msg: 'removed'; collection: string; id: string };

/** What the server sends; it may add kinds of its own. */
export type ServerMessage =
  | DocumentMessage
  | { msg: 'connected'; session: string }
  | { msg: 'failed'; version: string }
  | { msg: 'ping' | 'pong'; id?: string }
  | { msg: 'ready'; subs: string[] }
  | { msg: 'nosub'; id: string; error?: ServerError }
  | { msg: 'result'; id: string; result?: unknown; error?: ServerError }
  | { msg: 'updated'; methods: string[] };

export const isDocumentMessage = (message: ServerMessage): message is DocumentMessage =>
  message.msg === 'added' || message.msg === 'changed' || message.msg === 'removed';

/** Turns `{"$date": milliseconds}` into dates, in place. */
const reviveDates = (holder: Record<string, unknown>) => {
  for (const [key, value] of Object.entries(holder)) {
    if (typeof value !== 'object' || value === null) continue;
    const { $date: time } = value as { $date?: unknown };
    if (typeof time === 'number') holder[key] = new Date(time);
    else reviveDates(value as Record<string, unknown>);
  }
};

export const readMessage = (text: string): ServerMessage => {
  const message = JSON.parse(text);
  if (text.includes('"$date"')) reviveDates(message);
  return message;
};

export const writeMessage = (message: object) =>
  JSON.stringify(message, function (this: Record<string, unknown>, key, value) {
    // Dates have turned themselves into texts before they get here.
    const original = this[key];
    return original instanceof Date ? { $date: original.getTime() } : value;
  });
