import { listenToTester } from '../kits/testers';
import { openSystemSettings } from '../systemSettings';
import type { Nfc } from './types';

let isOn = true;
let isFollowing = false;
const follow = async () => {
  if (!isFollowing) {
    isFollowing = true;
    listenToTester((action) => {
      if (action.kind === 'switch' && action.radio === 'nfc') isOn = action.isOn;
    });
  }
  return isOn;
};

/** The tester switches it on and off. */
export const simulatedNfc: Nfc = {
  isSupported: async () => true,
  isEnabled: follow,
  start: async () => undefined,
  openSettings: () => openSystemSettings('nfc'),
};
