/** The chip with which the phone speaks to readers that it is held to. */
export interface Nfc {
  isSupported(): Promise<boolean>;
  isEnabled(): Promise<boolean>;
  start(): Promise<void>;
  /** Where the phone has such settings. */
  openSettings(): void;
}
