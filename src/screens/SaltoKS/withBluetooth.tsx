import type { ComponentType, ReactNode } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { MissingKit } from '../AccessControl';
import { type SaltoBluetooth, useSaltoBluetooth } from './useSaltoBluetooth';

/** A screen that needs Bluetooth. Until the phone is ready, what `askFor` gives stands in for it. */
export const withBluetooth = <Props extends object>(
  Screen: ComponentType<Props>,
  askFor: (bluetooth: SaltoBluetooth) => ReactNode,
) =>
  function BluetoothGate(props: Props) {
    const bluetooth = useSaltoBluetooth();
    if (bluetooth.isLoading) return <PvSpinner visible />;
    if (bluetooth.isUnsupported) return <MissingKit />;
    return bluetooth.isBleReady ? <Screen {...props} /> : askFor(bluetooth);
  };
