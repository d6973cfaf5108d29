import { kitOf } from './kit';

/** A card that the phone holds. */
export interface HidSeosKey {
  name: string;
  label: string;
  cardNumber: string | number;
}

/** It tells no events: what it has been asked for shows in later answers. */
export interface HidCalls {
  /** Spelt as the maker does. */
  initilization(): Promise<unknown> | undefined;
  startSdk(): Promise<unknown>;
  /** Makes the phone known to the maker, by an invitation code. */
  setupEndpoint(invitationCode: string): Promise<unknown> | undefined;
  isEndpointSetup(): Promise<boolean>;
  /** How the maker knows the phone; 0 until it does. */
  cacheSeosId(): Promise<number | string | null | undefined>;
  getKeysFromSeos(): Promise<HidSeosKey[] | null | undefined>;
  /** The cards as they are now. */
  refreshKeyView(): Promise<HidSeosKey[] | null | undefined>;
}

export const findHid = kitOf<HidCalls>({
  android: 'HIDModule',
  ios: 'HIDServiceModule',
  simulate: async () => (await import('./simulatedHid')).simulateHid,
});
