import { useEffect, useState } from 'react';
import { watchForeground } from '~/platform/appState';
import { nfc } from '~/platform/nfc';
import { checkDevicePermission, type DevicePermission, requestDevicePermission } from '~/platform/permissions';
import { IS_IOS } from '~/theme';

const androidPermissions = ['location', 'bluetoothAdvertising', 'bluetooth'] as const;

const isGranted = async (permission: DevicePermission) => (await checkDevicePermission(permission)) === 'granted';

/** What the user has ruled out for good counts as allowed: the notice would stand there for ever. */
const askAndroid = async () => {
  let isSettled = true;
  for (const permission of androidPermissions) {
    const answer = await requestDevicePermission(permission);
    isSettled &&= answer === 'granted' || answer === 'blocked';
  }
  return isSettled;
};

/** The badge would like to know it at any time, and is content with less. */
const askIosLocation = async () => {
  await requestDevicePermission('backgroundLocation');
  return (await requestDevicePermission('location')) === 'granted';
};

const isNfcReady = async () => IS_IOS || !(await nfc().isSupported()) || nfc().isEnabled();

const read = async (isAsking: boolean) => {
  const hasNfc = await isNfcReady();
  if (IS_IOS) {
    const hasLocation = (await isGranted('location')) || (isAsking && (await askIosLocation()));
    return { hasNfc, hasLocation, hasBluetooth: await isGranted('bluetooth') };
  }
  const isAllowed = (await isGranted('bluetooth')) && (await isGranted('bluetoothAdvertising'));
  const isSettled = isAsking && (await askAndroid());
  return { hasNfc, hasLocation: true, hasBluetooth: isAllowed || isSettled };
};

/** What the badge needs of the phone, and whether the user allows it. Android's cards need no location. */
export const usePhoneReadiness = () => {
  const [ready, setReady] = useState({ hasNfc: false, hasLocation: !IS_IOS, hasBluetooth: false });
  const check = async (isAsking: boolean) => {
    try {
      const now = await read(isAsking);
      setReady((before) => ({ ...now, hasBluetooth: before.hasBluetooth || now.hasBluetooth }));
    } catch (error) {
      console.warn('The phone doesn’t say what it allows', error);
    }
  };
  useEffect(() => {
    if (!IS_IOS)
      nfc()
        .start()
        .catch((error) => console.warn('NFC did not start', error));
    void check(true);
    // The user may come from the settings.
    return watchForeground(() => void check(false));
  }, []);
  return { ...ready, askAgain: () => check(true) };
};
