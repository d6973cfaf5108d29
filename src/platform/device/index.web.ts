import Constants from 'expo-constants';

/** A page has neither an operating system of its own nor a build number. */
export const device = {
  platform: 'web',
  platformVersion: '',
  applicationVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '',
};
