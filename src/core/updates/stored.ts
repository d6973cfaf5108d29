import { deviceStorage } from '~/platform/storage';

/** Where the device keeps the environment whose updates it follows, and the label of its newest update. */
export const environmentKey = 'DEV-CP-ENV';
export const versionKey = 'DEV-VERSION';

export const getEnvironment = async () => (await deviceStorage.getItem(environmentKey)) || 'dev';
export const getVersionLabel = async () => (await deviceStorage.getItem(versionKey)) ?? '';
