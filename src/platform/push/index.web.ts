import { randomUUID } from '../crypto';
import { deviceStorage } from '../storage';
import { clearBanners, showBanner } from './banner';
import type { PushData, PushListeners } from './types';

export type { PushData } from './types';

interface Message {
  title: string;
  text: string;
  data: PushData;
}

/** A notification that was pressed elsewhere: `new CustomEvent('push', { detail: { data, isOpened: true } })`. */
interface PushEvent {
  data: PushData;
  isOpened?: boolean;
  actionId?: string;
}

const idKey = 'push.subscription';
const longestPause = 60_000;

let listeners: PushListeners | undefined;
let subscription: Promise<string> | undefined;

const receive = ({ title, text, data }: Message) => {
  listeners?.onReceived(data, () => undefined);
  showBanner(title, text, () => listeners?.onOpened(data));
};

/** Only the local building has a service that reaches browsers. */
const isServed = () => globalThis.location?.hostname.endsWith('localhost');

/** Listens for this browser's notifications as long as the page lives. Completes when it is known whether that works. */
const listen = (id: string, failures = 0) =>
  new Promise<void>((resolve) => {
    const socket = new WebSocket(`${location.origin.replace('http', 'ws')}/push/${id}`);
    let failed = failures + 1;
    socket.onopen = () => {
      failed = 0;
      resolve();
    };
    socket.onmessage = ({ data }) => receive(JSON.parse(data));
    socket.onclose = () => {
      resolve();
      setTimeout(() => listen(id, failed), Math.min(1000 * 2 ** failed, longestPause));
    };
  });

/** Each browser has an id of its own, and keeps it. */
const subscribe = async () => {
  const id = (await deviceStorage.getItem(idKey)) ?? randomUUID();
  // A browser that keeps nothing has another one next time.
  await deviceStorage.setItem(idKey, id).catch(() => undefined);
  if (isServed()) await listen(id);
  return id;
};

export const push = {
  start(_applicationId: string, given: PushListeners) {
    listeners = given;
    window.addEventListener('push', (event) => {
      const { data, isOpened, actionId } = (event as CustomEvent<PushEvent>).detail;
      if (isOpened) given.onOpened(data, actionId);
      else given.onReceived(data, () => undefined);
    });
  },
  getId: async (): Promise<string | null> => {
    subscription ??= subscribe();
    return subscription;
  },
  clear: clearBanners,
  setLanguage: (_language: string) => {},
  hasPermission: async () => true,
  canRequestPermission: async () => false,
  requestPermission: async (_opensSettings = false) => true,
};
