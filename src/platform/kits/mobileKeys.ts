import { kitOf } from './kit';

/** Everything is answered by promises; the kit tells no events. */
export interface MobileKeysCalls {
  deviceHasBluetoothTurnedOn(): Promise<boolean>;
  deviceSupportsBluetoothLowEnergy(): Promise<boolean>;
  /** The endpoint is what the phone is to the doors; its keys lie in it. */
  isEndpointSetup(): Promise<boolean>;
  setupEndpoint(): Promise<unknown>;
  registerEndPoint(value: unknown): Promise<unknown>;
  getSeosKeys(): Promise<unknown>;
  /** From then on, the phone opens doors when it is held to them. */
  enableScanning(): Promise<unknown>;
  stopScanning(): Promise<unknown>;
  terminateEndpoint(): Promise<unknown>;
}

export const findMobileKeys = kitOf<MobileKeysCalls>({
  android: 'MobileKeys',
  ios: 'MobileKeys',
  simulate: async () => (await import('./simulatedMobileKeys')).simulateMobileKeys,
});
