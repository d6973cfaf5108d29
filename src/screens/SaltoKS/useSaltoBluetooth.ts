import { useEffect, useState } from 'react';
import { openSystemSettings } from '~/platform/systemSettings';
import { askReaderPermissions, hasReaderPermissions, useBluetooth } from '../AccessControl';

/** Whether the phone can look for locks, and what it still needs for that. */
export const useSaltoBluetooth = () => {
  const { state } = useBluetooth();
  const [isGranted, setGranted] = useState<boolean>();
  const [wasRefused, setRefused] = useState(false);
  useEffect(() => {
    hasReaderPermissions().then(setGranted, () => setGranted(false));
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
        if (await askReaderPermissions()) setGranted(true);
        else setRefused(true);
      } catch (error) {
        console.warn('The permissions for Bluetooth could not be asked for', error);
        setGranted(false);
      }
    },
    // Bluetooth’s own page doesn’t know what the user allows this application.
    openBleSettings: () => openSystemSettings(state.isPoweredOff ? 'bluetooth' : undefined),
  };
};
export type SaltoBluetooth = ReturnType<typeof useSaltoBluetooth>;
