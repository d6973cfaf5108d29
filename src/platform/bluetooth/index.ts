import { areSimulationsAllowed } from '../kits/simulations';
import { openPhoneRadio } from './phoneRadio';
import { openSimulatedRadio } from './simulatedRadio';
import type { Radio, RadioClient } from './types';

export { simulateDevices } from './simulatedRadio';
export * from './types';

let client: RadioClient | undefined;
let users = 0;

/**
 * The phone's Bluetooth, until `release` is called. All users share one client, as a phone has but one; it ends with the
 * last of them.
 */
export const takeRadio = (): { radio: Radio; release: () => void } => {
  client ??= areSimulationsAllowed() ? openSimulatedRadio() : openPhoneRadio();
  users++;
  let isReleased = false;
  return {
    radio: client,
    release() {
      if (isReleased) return;
      isReleased = true;
      users--;
      if (users > 0) return;
      client?.close();
      client = undefined;
    },
  };
};
