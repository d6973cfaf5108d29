import { useEffect, useState } from 'react';
import { openSystemSettings } from '~/platform/systemSettings';
import { askReaderPermissions, findMissingPermission, type MissingPermission, useBluetooth } from '../AccessControl';

/** Whether the phone can look for locks, and what it still needs for that. */
export const useSaltoBluetooth = () => {
  const { state } = useBluetooth();
  const [checked, setChecked] = useState<{ missing?: MissingPermission }>();
  const [wasRefused, setRefused] = useState(false);
  const check = () =>
    findMissingPermission().then(
      (missing) => setChecked({ missing }),
      () => setChecked({ missing: 'other' }),
    );
  useEffect(() => void check(), []);
  const blocked = wasRefused || state.isUnAuthorized;
  return {
    isBleReady: state.isPoweredOn && checked !== undefined && !checked.missing && !blocked,
    isPoweredOff: state.isPoweredOff,
    isUnsupported: state.isUnsupported,
    // The phone tells of its Bluetooth a moment after it was asked.
    isLoading: !checked || !state.state || state.isUnknown || state.isResetting,
    missing: checked?.missing,
    blocked,
    async requestPermissions() {
      try {
        setRefused(!(await askReaderPermissions()));
      } catch (error) {
        console.warn('The permissions for Bluetooth could not be asked for', error);
      }
      await check();
    },
    // Bluetooth’s own page doesn’t know what the user allows this application.
    openBleSettings: () => openSystemSettings(state.isPoweredOff ? 'bluetooth' : undefined),
  };
};
export type SaltoBluetooth = ReturnType<typeof useSaltoBluetooth>;
