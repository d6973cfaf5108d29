import { useEffect, useState } from 'react';
import { checkDevicePermission, requestDevicePermission } from '~/platform/permissions';
import { openSystemSettings } from '~/platform/systemSettings';
import { IS_IOS } from '~/theme';
import { useBluetooth } from '../AccessControl';

// Android finds nothing nearby without the location. iOS asks by itself when Bluetooth is first used.
const needed = IS_IOS ? [] : (['bluetooth', 'location'] as const);

export const checkSaltoPermissions = async () => {
  const answers = await Promise.all(needed.map(checkDevicePermission));
  return answers.every((answer) => answer === 'granted');
};

/** Asks for one after the other; a refusal ends it. */
export const requestSaltoPermissions = async () => {
  for (const permission of needed) if ((await requestDevicePermission(permission)) !== 'granted') return false;
  return true;
};

/** Whether the phone can look for locks, and what it still needs for that. */
export const useSaltoBluetooth = () => {
  const { state } = useBluetooth();
  const [isGranted, setGranted] = useState<boolean>();
  const [wasRefused, setRefused] = useState(false);
  useEffect(() => {
    checkSaltoPermissions().then(setGranted, () => setGranted(false));
  }, []);
  const blocked = wasRefused || state.isUnAuthorized;
  return {
    isBleReady: state.isPoweredOn && isGranted === true && !blocked,
    isPoweredOff: state.isPoweredOff,
    isUnsupported: state.isUnsupported,
    // The phone tells of its Bluetooth a moment after it was asked.
    isLoading: isGranted === undefined || !state.state || state.isUnknown || state.isResetting,
    blocked,
    async requestPermissions() {
      try {
        if (await requestSaltoPermissions()) setGranted(true);
        else setRefused(true);
      } catch (error) {
        console.warn('The permissions for Bluetooth could not be asked for', error);
        setGranted(false);
      }
    },
    openBleSettings: () => openSystemSettings('bluetooth'),
  };
};
export type SaltoBluetooth = ReturnType<typeof useSaltoBluetooth>;
