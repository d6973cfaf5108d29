import { useEffect } from 'react';
import { useStream } from '~/server/meteor/hooks';
import { PvBleManager } from './PvBluetoothManager';

const events = PvBleManager.watch();

/** What is known of Bluetooth, followed for as long as the screen is there. */
export const useBluetooth = () => {
  useEffect(() => {
    PvBleManager.init();
    PvBleManager.monitorStateChange();
    return () => PvBleManager.destroy();
  }, []);
  return useStream(events, () => PvBleManager.current);
};
