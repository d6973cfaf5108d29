import { Platform } from 'react-native';
import NfcManager from 'react-native-nfc-manager';
import { areSimulationsAllowed } from '../kits/simulations';
import { simulatedNfc } from './simulatedNfc';
import type { Nfc } from './types';

/** Android's settings are the only ones that switch it. */
const phoneNfc: Nfc = {
  isSupported: () => NfcManager.isSupported(),
  isEnabled: async () => Platform.OS === 'ios' || NfcManager.isEnabled(),
  start: () => NfcManager.start(),
  openSettings: () => {
    if (Platform.OS === 'android') void NfcManager.goToNfcSetting();
  },
};

export const nfc = (): Nfc => (areSimulationsAllowed() ? simulatedNfc : phoneNfc);
