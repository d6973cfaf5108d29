import { isRecord } from '../collections/values';
import { log } from '../log';
import type { ServerError } from '../types';
import { parseEjson } from './ejson';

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

type Shape = Record<string, (value: unknown) => boolean>;
const isText = (value: unknown) => typeof value === 'string';
const optional = (isValid: (value: unknown) => boolean) => (value: unknown) => value === undefined || isValid(value);
const named = { collection: isText, id: isText };

/** What a message of each kind must have to be of use. */
const shapes: Record<string, Shape> = {
  added: { ...named, fields: optional(isRecord) },
  changed: { ...named, fields: optional(isRecord), cleared: optional(Array.isArray) },
  removed: named,
  connected: { session: isText },
  ready: { subs: Array.isArray },
  nosub: { id: isText },
  result: { id: isText },
};

const isMessage = (value: unknown): value is ServerMessage => {
  if (!isRecord(value) || typeof value.msg !== 'string') return false;
  return Object.entries(shapes[value.msg] ?? {}).every(([name, isValid]) => isValid(value[name]));
};

/** Nothing for what can't be read: a server that is going down, or a gateway before it, says all kinds of things. */
export const readMessage = (text: string) => {
  try {
    const message = parseEjson(text);
    if (isMessage(message)) return message;
    throw new Error('it is no message of the protocol');
  } catch (error) {
    log.failure('a message was dropped', error);
    return undefined;
  }
};
