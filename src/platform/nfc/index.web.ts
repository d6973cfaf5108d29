import { areSimulationsAllowed } from '../kits/simulations';
import { simulatedNfc } from './simulatedNfc';
import type { Nfc } from './types';

const noNfc: Nfc = {
  isSupported: async () => false,
  isEnabled: async () => false,
  start: async () => undefined,
  openSettings: () => undefined,
};

export const nfc = (): Nfc => (areSimulationsAllowed() ? simulatedNfc : noNfc);
