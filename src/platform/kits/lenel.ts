import { kitOf } from './kit';

type Plain =
  | 'authenticate_stop'
  | 'scan_start'
  | 'scan_stop'
  | 'scan_check'
  | 'core_start'
  | 'core_stop'
  | 'core_isAuthenticated'
  | 'core_isUpdated'
  | 'trigger_removeMCMotionTrigger'
  | 'trigger_removeMCPhoneShakeTrigger'
  | 'trigger_removeMCStationaryTrigger'
  | 'trigger_removeMCRSSIThresholdTrigger'
  | 'update_start';

type WithValue =
  /** Takes an invitation code. */
  | 'authenticate_start'
  /** Takes a reader's serial number. */
  | 'unlock_start'
  | 'unlock_stop'
  /** The triggers take the strength that a reader's signal must have, in dBm. */
  | 'trigger_addMCMotionTrigger'
  | 'trigger_updateMCMotionTrigger'
  | 'trigger_addMCPhoneShakeTrigger'
  | 'trigger_updateMCPhoneShakeTrigger'
  | 'trigger_addMCStationaryTrigger'
  | 'trigger_updateMCStationaryTrigger'
  | 'trigger_addMCRSSIThresholdTrigger'
  | 'trigger_updateMCRSSIThresholdTrigger';

/** Everything is answered by events. */
export type LenelRequests = Record<Plain, () => void> & Record<WithValue, (value: string) => void>;

export interface LenelCalls extends LenelRequests {
  /** Acknowledges an event; only then the kit is ready for the next request. */
  checkCallbackQueue?(code: string): void;
}

export interface LenelReader {
  serial_number: string;
  device_name?: string;
}

/** What the kit reports, by subject. A report only has what has changed. */
export interface LenelRecords {
  core: { needsAuthentication?: boolean; needsUpdate?: boolean };
  authenticate: { isAuthenticating?: boolean; error?: unknown };
  update: { hasUpdated?: boolean };
  scan: { isScanning?: boolean; devices_found?: LenelReader[] };
  trigger: {
    isRSSIThresholdActive?: boolean;
    isMotionActive?: boolean;
    isPhoneShakeActive?: boolean;
    /** The serial number of the reader that opens by itself. */
    deviceTriggered?: string;
    /** What made it open. */
    trigger?: unknown;
  };
  unlock: {
    deviceToUnlock?: LenelReader;
    isUnlocking?: boolean;
    isUnlockSuccessful?: boolean;
    isStoppingUnlock?: boolean;
    error?: unknown;
  };
}

export interface LenelEvent {
  /** SUCCESS or ERROR, the subject, and what was done. */
  code?: string;
  data?: LenelRecords[keyof LenelRecords];
}

export const findLenel = kitOf<LenelCalls, LenelEvent>({
  android: 'LenelModule',
  ios: 'LenelModule',
  iosEmitter: 'LenelEventEmitter',
  channel: 'LenelEvents',
  simulate: async () => (await import('./simulatedLenel')).simulateLenel,
});
