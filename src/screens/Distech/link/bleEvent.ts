import type { AdapterState, RadioDevice, RadioError } from '~/platform/bluetooth';
import type { AccessPoint } from '~/platform/kits/distech';

export const BleManagerReturnType = { BLE_SUCCESS: 0, BLE_DISCONNECTED: 1 } as const;
export type BleManagerReturnType = (typeof BleManagerReturnType)[keyof typeof BleManagerReturnType];

/** What Bluetooth tells. Each event stands alone. */
export interface BleEvent {
  error?: RadioError | null;
  /** The link to the connected controller is lost. */
  shouldReconnect?: boolean;
  locationNotEnabled?: boolean;
  /** The one that was found (`BLE_SUCCESS`), disconnected, or that the error is about. */
  device?: RadioDevice;
  returnCode?: BleManagerReturnType;
  state?: AdapterState;
}

/** A room controller near the phone. What it can do is known a moment after it was found. */
export interface ControllerDevice extends RadioDevice, Partial<AccessPoint> {
  /** The advertised service by which it was found. */
  uuid: string;
  position?: number;
}

/** Whether Bluetooth can be used. A phone that doesn't know yet is taken to be able to. */
export const checkBleState = (state?: AdapterState) => state === 'PoweredOn' || state === 'Unknown';
