import { BehaviorSubject } from 'rxjs';
import { type AdapterState, type Characteristic, type RadioDevice, RadioError, takeRadio } from '~/platform/bluetooth';
import { type BleEvent, BleManagerReturnType } from './bleEvent';

/** In milliseconds. */
const patience = 1000;

const allIsWell: BleEvent = { error: null, shouldReconnect: false };

/** Bluetooth for the room controllers. Its events outlive the screens that hear them. */
export class PvBluetoothManager {
  readonly #events = new BehaviorSubject(allIsWell);
  #taken: ReturnType<typeof takeRadio> | undefined;
  #stopState: (() => void) | undefined;
  #stopScan: (() => void) | undefined;
  #stopMonitors: (() => void)[] = [];
  /** The controller that is connected, with its reads: they follow each other strictly, and end with the connection. */
  #link: { device?: RadioDevice; reads: Promise<unknown> } = { reads: Promise.resolve() };

  /** Tells the latest event at once. */
  watch() {
    return this.#events.asObservable();
  }

  init() {
    this.#taken ??= takeRadio();
  }

  /** Ends whatever still runs, the connection too, and forgets the latest event. */
  destroy() {
    const taken = this.#taken;
    if (!taken) return;
    this.stopBleStateListener();
    this.stopDeviceScan();
    this.closeMonitorCharacteristicListener();
    const { device } = this.#link;
    this.#endLink();
    this.#taken = undefined;
    this.#events.next(allIsWell);
    const ending = device ? taken.radio.disconnect(device.id).catch(() => undefined) : Promise.resolve();
    void ending.then(taken.release);
  }

  /** Makes the phone's Bluetooth client anew, which a failed connection can leave unusable. What listened goes on. */
  renew() {
    this.#endLink();
    this.#taken?.renew();
  }

  startBleStateListener() {
    this.#stopState ??= this.#taken?.radio.watchState((state) => this.#events.next({ state }));
  }

  stopBleStateListener() {
    this.#stopState?.();
    this.#stopState = undefined;
  }

  /** An iPhone knows the state a moment after it was first asked. */
  getBleState(): Promise<AdapterState> {
    return new Promise((resolve) => {
      const radio = this.#taken?.radio;
      if (!radio) return resolve('Unknown');
      const end = (state: AdapterState) => {
        clearTimeout(timer);
        resolve(state);
        // The first state can come before there is anything to stop.
        queueMicrotask(() => stop());
      };
      const timer = setTimeout(() => end('Unknown'), patience);
      const stop = radio.watchState((state) => {
        if (state !== 'Unknown') end(state);
      });
    });
  }

  /** Tells every sign of life of the devices that offer one of these services; of all, without any. */
  startScanning(serviceUuids?: string[]) {
    this.#stopScan?.();
    this.#stopScan = this.#taken?.radio.scan(serviceUuids?.length ? serviceUuids : null, (error, device) => {
      if (error) this.bleErrorManagement(error);
      else if (device?.manufacturerData && (device.localName || device.name)) {
        this.#events.next({ ...allIsWell, device, returnCode: BleManagerReturnType.BLE_SUCCESS });
      }
    });
  }

  stopDeviceScan() {
    this.#stopScan?.();
    this.#stopScan = undefined;
  }

  async connectToDevice(
    device: RadioDevice,
    onSuccess: (connected: RadioDevice) => void,
    onFailure?: (error: unknown) => void,
  ) {
    const taken = this.#taken;
    const link = this.#link;
    const isAwaited = () => taken === this.#taken && link === this.#link;
    let connected: RadioDevice;
    try {
      connected = await this.#getRadio().connect(device.id);
    } catch (error) {
      if (!isAwaited()) return;
      onFailure?.(error);
      return this.bleErrorManagement(error, device);
    }
    if (!isAwaited()) return void taken?.radio.disconnect(device.id).catch(() => undefined);
    this.#link = { device: connected, reads: Promise.resolve() };
    // So that the next loss differs from the last one.
    this.#events.next(allIsWell);
    onSuccess(connected);
  }

  async cancelDeviceConnection(device?: RadioDevice | null, onDone?: () => void, onFailure?: (error: unknown) => void) {
    if (!device) return console.debug('ERROR [Ble_cancelDeviceConnection] no device found');
    this.#endLink();
    try {
      await this.#getRadio().disconnect(device.id);
    } catch (error) {
      console.debug('ERROR [Ble_cancelDeviceConnection]', error);
      onFailure?.(error);
      return this.bleErrorManagement(error, device);
    }
    onDone?.();
    this.#events.next({ ...allIsWell, device, returnCode: BleManagerReturnType.BLE_DISCONNECTED });
  }

  /** Reads once everything asked for before has been read; a failure is told by an event only. */
  readCharacteristics(
    device: RadioDevice,
    service: string,
    characteristic: string,
    onRead: (read: Characteristic) => void,
  ) {
    const link = this.#link;
    link.reads = link.reads.then(async () => {
      if (link !== this.#link) return;
      try {
        const read = await this.#getRadio().read({ deviceId: device.id, service, characteristic });
        if (link === this.#link) onRead(read);
      } catch (error) {
        if (link === this.#link) this.bleErrorManagement(error, device);
      }
    });
  }

  /** Tells which characteristic has changed. */
  monitorCharacteristic(
    device: RadioDevice,
    service: string,
    characteristics: string[],
    onChange: (changed: { serviceUUID: string; uuid: string }) => void,
  ) {
    for (const characteristic of characteristics) {
      const stop = this.#taken?.radio.notify({ deviceId: device.id, service, characteristic }, (error) => {
        if (error) this.bleErrorManagement(error, device);
        else onChange({ serviceUUID: service, uuid: characteristic });
      });
      if (stop) this.#stopMonitors.push(stop);
    }
  }

  closeMonitorCharacteristicListener() {
    for (const stop of this.#stopMonitors) stop();
    this.#stopMonitors = [];
  }

  /** `payload` is base64. `onEnd` is called after a failure too, which an event tells. */
  async sendCharacteristic(
    device: RadioDevice,
    service: string,
    characteristic: string,
    payload: string,
    onEnd?: () => void,
  ) {
    const link = this.#link;
    try {
      await this.#getRadio().write({ deviceId: device.id, service, characteristic }, payload);
    } catch (error) {
      // What an earlier connection says isn't about this one.
      if (link === this.#link) this.bleErrorManagement(error, device);
    }
    onEnd?.();
  }

  bleErrorManagement(error: unknown, device?: RadioDevice) {
    const known = error instanceof RadioError ? error : new RadioError('other', error);
    this.#events.next({
      error: known,
      shouldReconnect: known.reason === 'disconnected',
      locationNotEnabled: known.reason === 'locationOff',
      ...(device && { device }),
    });
  }

  #getRadio() {
    if (!this.#taken) throw new RadioError('disconnected');
    return this.#taken.radio;
  }

  #endLink() {
    this.#link = { reads: Promise.resolve() };
  }
}

export const PvBleManager = new PvBluetoothManager();
