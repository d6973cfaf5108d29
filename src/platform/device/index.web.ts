import Constants from 'expo-constants';
import { randomUUID } from '../crypto';
import { deviceStorage } from '../storage';

/** A page has neither an operating system of its own nor a build number. */
export const device = {
  platform: 'web',
  platformVersion: '',
  applicationVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '',
  name: 'Browser',
};

/** Of the addresses that only the application on a phone opens. */
export const applicationScheme = [Constants.expoConfig?.scheme].flat()[0] ?? '';

const key = 'DEVICE_ID';

/** Stays the same as long as the browser keeps the page's data. */
export const getDeviceId = async () => {
  const known = await deviceStorage.getItem(key);
  if (known) return known;
  const id = randomUUID();
  await deviceStorage.setItem(key, id);
  return id;
};
