import { kitOf } from './kit';
import type { AccessCredential, StidEvent } from './stidEvents';

export * from './stidEvents';

/** Everything is answered by events. */
export interface AndroidStidCalls {
  initSTiDBridge(): void;
  refreshList(): void;
  forceListRefresh(): void;
  startScan(): void;
  stopScan(): void;
  downloadVcard(uuid: string, serverName: string): void;
  buttonRemotePress(first: unknown, second: unknown): void;
  /** Only the simulation can let go of its cards. */
  revokeVCards?(): Promise<unknown>;
}

export interface IosStidCalls {
  initSTiDBridge(): void;
  startScan(): Promise<unknown>;
  vCards(): Promise<AccessCredential[] | null | undefined>;
  /** The message is the key of what went wrong. */
  downloadVcard(uuid: string, serverName: string): Promise<{ errorMessage?: string } | null | undefined>;
  revokeVCards(): Promise<unknown>;
}

const channel = 'STiDEvents';

export const findAndroidStid = kitOf<AndroidStidCalls, StidEvent>({
  android: 'STiDModule',
  channel,
  simulate: async () => (await import('./simulatedStid')).simulateAndroidStid,
});

export const findIosStid = kitOf<IosStidCalls, StidEvent>({
  ios: 'STIDModule',
  channel,
  simulate: async () => (await import('./simulatedStid')).simulateIosStid,
});
