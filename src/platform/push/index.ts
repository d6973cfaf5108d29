import { type NotificationClickEvent, type NotificationWillDisplayEvent, OneSignal } from 'react-native-onesignal';
import type { PushListeners } from './types';

export type { PushData } from './types';

const { Notifications, User } = OneSignal;

/** The phone's notifications. A build without an application id has none. */
export const push = {
  start(applicationId: string, { onSubscription, onOpened, onReceived }: PushListeners) {
    if (!applicationId) return;
    OneSignal.initialize(applicationId);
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
  getId: () => User.pushSubscription.getIdAsync(),
  /** Takes away the notifications that still stand. */
  clear: () => Notifications.clearAll(),
  setLanguage: (language: string) => User.setLanguage(language),
  hasPermission: () => Notifications.getPermissionAsync(),
  canRequestPermission: () => Notifications.canRequestPermission(),
  requestPermission: (opensSettings = false) => Notifications.requestPermission(opensSettings),
};
