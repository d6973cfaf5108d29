export type DevicePermission =
  | 'camera'
  | 'photoLibrary'
  | 'location'
  /** Also while the application isn't in use. */
  | 'backgroundLocation'
  | 'bluetooth'
  /** To be found by others. */
  | 'bluetoothAdvertising';

/** "limited": some of the photos. "blocked": only the phone's settings can change it. */
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/** What Android says before it asks again for what was refused. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative?: string;
  buttonNeutral?: string;
}
