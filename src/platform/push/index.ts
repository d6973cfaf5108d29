import { type NotificationClickEvent, type NotificationWillDisplayEvent, OneSignal } from 'react-native-onesignal';
import type { PushListeners } from './types';

export type { PushData } from './types';

const { Notifications, User } = OneSignal;

/** The kit answers nothing before, and fails on Android. */
let isStarted = false;

/** The phone's notifications. A build without an application id has none, and nothing to ask the user for. */
export const push = {
  start(applicationId: string, { onSubscription, onOpened, onReceived }: PushListeners) {
    if (!applicationId) return;
    OneSignal.initialize(applicationId);
    isStarted = true;
    User.pushSubscription.addEventListener('change', ({ previous, current }) => {
      if (current.id && current.id !== previous.id) onSubscription(current.id);
    });
    Notifications.addEventListener('click', ({ notification, result }: NotificationClickEvent) => {
      if (notification.additionalData) onOpened({ ...notification.additionalData }, result.actionId);
    });
    Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) => {
      const notification = event.getNotification();
      onReceived({ ...notification.additionalData }, () => notification.display());
    });
  },
  getId: async () => (isStarted ? User.pushSubscription.getIdAsync() : null),
  /** Takes away the notifications that still stand. */
  clear: () => isStarted && Notifications.clearAll(),
  setLanguage: (language: string) => isStarted && User.setLanguage(language),
  hasPermission: async () => isStarted && Notifications.getPermissionAsync(),
  canRequestPermission: async () => isStarted && Notifications.canRequestPermission(),
  requestPermission: async (opensSettings = false) => isStarted && Notifications.requestPermission(opensSettings),
};
