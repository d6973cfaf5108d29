import type { SettingsPage } from './types';

/** No page can open the browser's settings. */
export const openSystemSettings = (_page?: SettingsPage) => undefined;
