import { numbered } from './numbered';

/** What the kit of Android tells. */
export const StidEventStatus = numbered({
  INIT_END: 0,
  UPDATE_V_LIST: 1,
  DOWNLOAD_VCARD_START: 2,
  DOWNLOAD_VCARD_END: 3,
  AUTH_DETECTED: 4,
  AUTH_COMPLETE: 5,
} as const);

/** What that of iOS tells: the same numbers mean other things. */
export const StidEventStatusNew = numbered({
  INIT_END: 0,
  UPDATE_V_LIST: 1,
  AUTH_DETECTED: 2,
  AUTH_COMPLETE: 3,
} as const);

/** A card that the phone holds. */
export interface AccessCredential {
  /** From 1 to 4; 3 came from the server. */
  type: number;
  /** Its number, on Android. */
  pid?: string;
  /** Its number in two notations, on two lines, on iOS. */
  idDisplayName?: string;
}

export interface StidEvent {
  /** Texts are of no concern to the application. */
  status: number | string;
  data?: {
    cards?: AccessCredential[];
    /** The outcome by its key, which is also that of its text. */
    statusMessage?: string;
    /** 0 for a door that has opened. */
    statusCode?: number;
  };
}
