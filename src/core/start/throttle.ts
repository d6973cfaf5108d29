import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';

const storageKey = 'meteor:throtle';

/** Slows the realtime traffic, in milliseconds, in this run and in the next ones. */
export const setThrottle = (delay: number) => {
  Meteor.getThrottler().delay = delay;
  return deviceStorage.setItem(storageKey, String(delay));
};

export const restoreThrottle = async () =>
  setThrottle(Number.parseInt((await deviceStorage.getItem(storageKey)) ?? '0', 10) || 0);
