export type AdapterState = 'Unknown' | 'Resetting' | 'Unsupported' | 'Unauthorized' | 'PoweredOff' | 'PoweredOn';

export interface RadioDevice {
  id: string;
  name: string | null;
  localName: string | null;
  manufacturerData: string | null;
  serviceUUIDs?: string[] | null;
  rssi?: number | null;
}

export interface Characteristic {
  uuid: string;
  /** In base64. */
  value: string | null;
}

/** Which of a device's values is meant. */
export interface CharacteristicAddress {
  deviceId: string;
  service: string;
  characteristic: string;
}

export class RadioError extends Error {
  readonly reason: 'disconnected' | 'locationOff' | 'other';

  constructor(reason: RadioError['reason'], cause?: unknown) {
    super(`Bluetooth: ${reason}`, { cause });
    this.reason = reason;
  }
}

type Heard<Value> = (error: RadioError | null, value: Value | null) => void;

/** The phone's Bluetooth, as one of its users has it. What listens ends with the function that it gives. */
export interface Radio {
  /** Tells the state at once, and every later one. */
  watchState(listener: (state: AdapterState) => void): () => void;
  /** Tells every sign of life of the devices that offer one of these services; of all, without any. */
  scan(services: string[] | null, listener: Heard<RadioDevice>): () => void;
  connect(deviceId: string): Promise<RadioDevice>;
  disconnect(deviceId: string): Promise<void>;
  read(address: CharacteristicAddress): Promise<Characteristic>;
  /** `value` is base64. */
  write(address: CharacteristicAddress, value: string): Promise<void>;
  notify(address: CharacteristicAddress, listener: Heard<Characteristic>): () => void;
}

/** Ends the phone's part; the last user's call does. */
export interface RadioClient extends Radio {
  close(): void;
}
