import type { PushData, PushListeners } from './types';

export type { PushData } from './types';

/** Stands for a notification: `new CustomEvent('push', { detail: { data, isOpened, actionId } })` on the window. */
interface PushEvent {
  data: PushData;
  isOpened?: boolean;
  actionId?: string;
}

/** A browser has no such service: here a script of the page sends the notifications. */
export const push = {
  start(_applicationId: string, { onOpened, onReceived }: PushListeners) {
    window.addEventListener('push', (event) => {
      const { data, isOpened, actionId } = (event as CustomEvent<PushEvent>).detail;
      if (isOpened) onOpened(data, actionId);
      else onReceived(data, () => {});
    });
  },
  getId: async (): Promise<string | null> => 'browser',
  setLanguage: (_language: string) => {},
  hasPermission: async () => true,
  canRequestPermission: async () => false,
  requestPermission: async (_opensSettings = false) => true,
};
