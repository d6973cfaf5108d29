import { areSimulationsAllowed } from '../kits/simulations';
import type { SettingsPage } from './types';

/** No page can open the browser's settings. */
export const hasSystemSettings = false;

/** Only the phone that a local build plays has some: the testers' page, where its radios are switched. */
export const openSystemSettings = (_page?: SettingsPage) => {
  if (areSimulationsAllowed()) window.open('/readers', 'readers');
};
