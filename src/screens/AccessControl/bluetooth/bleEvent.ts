import type { AdapterState, Characteristic, RadioDevice } from '~/platform/bluetooth';
import { RadioError } from '~/platform/bluetooth';

/** How the last operation ended. */
export const BleManagerReturnType = {
  UNKNOWN: -1,
  STATE_CHANGE: 1,
  SUCCESS: 2,
  SCANNING_SUCCESS: 10,
  SCANNING_ENDED: 11,
  WRITE_SUCCESS: 20,
  READ_SUCCESS: 30,
  MONITOR_SUCCESS: 32,
  CONNECT_SUCCESS: 40,
  DISCONNECTED_SUCCESS: 50,
  ERROR: 100,
  WRITE_ERROR: 101,
  READ_ERROR: 102,
  MONITOR_ERROR: 103,
  CONNECT_ERROR: 104,
  SCANNING_ERROR: 105,
  DISCONNECTED_ERROR: 200,
} as const;
export type BleStatus = (typeof BleManagerReturnType)[keyof typeof BleManagerReturnType];

/** The phone's Bluetooth itself: at most one of these is true, none before the phone has told. */
export const sanitizeState = (state?: AdapterState) => ({
  isUnknown: state === 'Unknown',
  isResetting: state === 'Resetting',
  isUnsupported: state === 'Unsupported',
  isUnAuthorized: state === 'Unauthorized',
  isPoweredOff: state === 'PoweredOff',
  isPoweredOn: state === 'PoweredOn',
  code: null,
  ...(state && { state }),
});

export const sanitizeBleError = (rawError: unknown) => {
  const reason = rawError instanceof RadioError ? rawError.reason : undefined;
  return { isDisconnected: reason === 'disconnected', isLocationDisabled: reason === 'locationOff', rawError };
};

/** All that is known of Bluetooth at a moment. */
export interface BleEvent {
  pairedTo: RadioDevice | null;
  lastDeviceFound: RadioDevice | null;
  /** Stays until another takes its place. */
  error: ReturnType<typeof sanitizeBleError>;
  state: ReturnType<typeof sanitizeState>;
  /** The last one that was read or has told a new value. */
  characteristic: Characteristic | null;
  isScanning: boolean;
  isConnecting: boolean;
  status: BleStatus;
}

export const InitialBleEvent: BleEvent = {
  pairedTo: null,
  lastDeviceFound: null,
  error: sanitizeBleError(null),
  state: sanitizeState(),
  characteristic: null,
  isScanning: false,
  isConnecting: false,
  status: BleManagerReturnType.UNKNOWN,
};
