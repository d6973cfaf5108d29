import { numbered } from './numbered';

export const PackIdEventStatus = numbered({
  USER_UPDATED: 0,
  USER_REFRESHED: 1,
  CONTACTLESS_TRANSACTION_STARTED: 2,
  CONTACTLESS_TRANSACTION_DONE: 3,
  CONTACTLESS_TRANSACTION_FAILED: 4,
  SIGNAL_LEVEL_CHANGED: 5,
  BUTTON_IN_RANGE: 6,
} as const);

export interface PackIdEvent {
  status: number;
  data?: {
    /** The reader's zone: in hexadecimal on Android, in base64 on iOS. */
    zoneId?: string;
    /** From 0 to 5. */
    rssiLevel?: number;
    /** The kit's own handle for the badge in that zone. */
    contactlessId?: string;
  };
}
