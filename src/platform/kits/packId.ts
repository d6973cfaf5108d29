import { kitOf } from './kit';
import type { PackIdEvent } from './packIdEvents';

export * from './packIdEvents';

/** Everything is answered by events. */
export interface PackIdCalls {
  /** Takes the reference by which the maker knows the user. */
  registerId(userPublicRef: string): void;
  /** Takes what the phone's notifications say of a transaction: that it has begun, succeeded and failed. */
  initialization(texts: readonly string[]): Promise<unknown> | undefined;
  startBle(): void;
  stopBle(): void;
  refresh(): void;
  /** Shows the badge to a reader. Both values are as the kit has told them. */
  startTransaction(contactlessId: string, zoneId: string): void;
}

export const findPackId = kitOf<PackIdCalls, PackIdEvent>({
  android: 'PackIdModule',
  ios: 'PackIdServiceMdoule',
  iosEmitter: 'LenelEventEmitter',
  channel: 'PackIdEvents',
  simulate: async () => (await import('./simulatedPackId')).simulatePackId,
});
