import { kitOf } from './kit';

/** What happens while the kit looks for a lock: one is found, and then one of the outcomes comes. */
export type SaltoKSEvent = 'PERIPHERAL_FOUND' | 'ACCEPTED' | 'FAILURE' | 'REJECTED' | 'UNKNOWN_RESULT' | 'ERROR';

export interface SaltoKsCalls {
  /** The phone's key pair for that installation stays in the kit; this is its public half. */
  getPublicKey(installationId: string, apiPublicKey: string): Promise<string>;
  /** Looks for a lock and presents the key to it. */
  sendDigitalKey(installationId: string, apiPublicKey: string, mobileKey: string | null): void;
}

export interface SaltoKsNews {
  code: SaltoKSEvent;
  message?: string | null;
}

export const findSaltoKs = kitOf<SaltoKsCalls, SaltoKsNews>({
  android: 'RNSaltoModule',
  ios: 'RNSaltoModule',
  channel: 'SaltoKSEvents',
  simulate: async () => (await import('./simulatedSaltoKs')).simulateSaltoKs,
});
