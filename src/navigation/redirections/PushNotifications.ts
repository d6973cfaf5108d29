import { distinctUntilChanged, filter, map } from 'rxjs';
import { appConfig, BuildInfo } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { type PushData, push } from '~/platform/push';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { deviceRemovals } from './deviceRemovals';
import type { RedirectionRequest } from './request';

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** What a pressed notification asks for. One about a comment names the module that was commented on. */
export const readPush = (data: PushData, actionId?: string): RedirectionRequest | undefined => {
  const commented = data.module === 'kesu' ? 'newFeed' : data.module;
  const key = textOf(data.type === 'comments' ? commented : data.type);
  if (!key) return;
  return {
    type: 'pn',
    key,
    extraKey: textOf(data.path),
    condoId: textOf(data.condoId),
    data: actionId ? { ...data, actionId } : data,
  };
};

/** Makes this device known to the servers as the user's, and takes in its notifications. */
class PushNotificationsClass {
  /** The push service's id of this device. */
  mobileId: string | undefined;
  #onTestPn: (() => void) | undefined;
  #isAsked = false;

  start(onRequest: (request: RedirectionRequest) => void) {
    push.start(BuildInfo.ONE_SIGNAL, {
      onSubscription: (id) => {
        this.mobileId = id;
        this.registerDevice();
      },
      onOpened: (data, actionId) => {
        const request = readPush(data, actionId);
        if (request) onRequest(request);
      },
      onReceived: (data, show) => {
        if (data.type !== 'test_pn') return;
        show();
        this.#onTestPn?.();
      },
    });
    const connections = Meteor.watchStatus().pipe(
      map(({ connected }) => connected),
      distinctUntilChanged(),
      filter(Boolean),
    );
    connections.subscribe(() => void deviceRemovals.sendAgain());
  }

  hasPermission = () => push.hasPermission();
  canRequestPermission = () => push.canRequestPermission();
  requestPermission = (opensSettings = false) => push.requestPermission(opensSettings);

  /** Called when a test notification has come. */
  subscribeToTestPn(callback: () => void) {
    this.#onTestPn = callback;
  }

  /** Registers the device; asks for the permission first, once in a run. */
  async load() {
    if (!(await push.hasPermission())) {
      if (this.#isAsked || !(await push.canRequestPermission())) return;
      this.#isAsked = true;
      if (!(await push.requestPermission(true))) return;
    }
    push.setLanguage(t('LANG_SHORT'));
    this.mobileId = (await push.getId()) ?? this.mobileId;
    await this.registerDevice();
  }

  async registerDevice() {
    if (!this.mobileId || !Meteor.loaded || !Meteor.user.role) return;
    await deviceRemovals.cancel(appConfig().api_server);
    try {
      await Meteor.call('registerUserPushNotification', this.mobileId, BuildInfo.CODE);
    } catch (error) {
      console.warn('This device was not registered for notifications', error);
    }
  }

  /** Nothing of the user's comes any more, nor stays for the next one to press. Every region may know the device. */
  async unregisterDevice() {
    const { mobileId } = this;
    if (!mobileId) return;
    push.clear();
    const scheme = appConfig().api_server.split('//')[0];
    const path = `notification/unregister-device/${encodeURIComponent(mobileId)}`;
    await deviceRemovals.request([...DovraPortal.backendsApi].map((host) => `${scheme}//${host}/${path}`));
  }
}

export const PushNotifications = new PushNotificationsClass();
