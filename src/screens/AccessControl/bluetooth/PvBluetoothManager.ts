import { BehaviorSubject } from 'rxjs';
import { type Characteristic, type Radio, type RadioDevice, takeRadio } from '~/platform/bluetooth';
import {
  type BleEvent,
  BleManagerReturnType,
  type BleStatus,
  InitialBleEvent,
  sanitizeBleError,
  sanitizeState,
} from './bleEvent';

type Found = Pick<RadioDevice, 'id'>;

/** Bluetooth for the badges. Whatever it learns goes into one record, which outlives the screens that read it. */
class PvBluetoothManager {
  readonly #events = new BehaviorSubject(InitialBleEvent);
  #taken: ReturnType<typeof takeRadio> | undefined;
  #users = 0;
  #stopState: (() => void) | undefined;
  #stopScan: (() => void) | undefined;
  #listeners: (() => void)[] = [];

  watch() {
    return this.#events.asObservable();
  }

  get current() {
    return this.#events.value;
  }

  /** Each `init` needs its `destroy`: the last one ends what still runs. */
  init() {
    this.#users += 1;
    this.#taken ??= takeRadio();
  }

  destroy() {
    this.#users = Math.max(0, this.#users - 1);
    if (this.#users > 0) return;
    this.#stopScan?.();
    this.#stopScan = undefined;
    this.closeMonitorCharacteristicListener();
    this.closeMonitorStateChange();
    this.#taken?.release();
    this.#taken = undefined;
  }

  monitorStateChange() {
    this.#stopState ??= this.#radio?.watchState((state) => this.update({ state: sanitizeState(state) }));
  }

  closeMonitorStateChange() {
    this.#stopState?.();
    this.#stopState = undefined;
  }

  /** Finds the devices that offer one of these services; without any, all. Those that don't say who they are don't count. */
  startScanning(serviceUuids: string[] | null = null) {
    this.update({ isScanning: true });
    this.#stopScan?.();
    this.#stopScan = this.#radio?.scan(serviceUuids, (error, device) => {
      if (error) {
        this.#fail(BleManagerReturnType.SCANNING_ERROR, error, { isScanning: false, lastDeviceFound: null });
      } else if (device?.manufacturerData && (device.localName || device.name)) {
        this.#succeed(BleManagerReturnType.SCANNING_SUCCESS, { lastDeviceFound: device });
      }
    });
  }

  stopDeviceScan() {
    this.#stopScan?.();
    this.#stopScan = undefined;
    this.#succeed(BleManagerReturnType.SCANNING_ENDED, { isScanning: false, lastDeviceFound: null });
  }

  async connectToDevice(device?: Found | null) {
    if (!device) return null;
    this.update({ isConnecting: true });
    try {
      const pairedTo = await this.#radio?.connect(device.id);
      if (pairedTo) this.#succeed(BleManagerReturnType.CONNECT_SUCCESS, { pairedTo, isConnecting: false });
    } catch (error) {
      this.#fail(BleManagerReturnType.CONNECT_ERROR, error, { isConnecting: false });
    }
  }

  async cancelDeviceConnection(device?: Found | null) {
    if (!device) return;
    this.closeMonitorCharacteristicListener();
    try {
      await this.#radio?.disconnect(device.id);
      this.#succeed(BleManagerReturnType.DISCONNECTED_SUCCESS, { pairedTo: null });
    } catch (error) {
      const isOver = { isConnecting: false, pairedTo: null };
      const known = { ...sanitizeBleError(error), isDisconnected: true };
      this.#fail(BleManagerReturnType.DISCONNECTED_ERROR, error, { ...isOver, error: known });
    }
  }

  async readCharacteristics({ id: deviceId }: Found, service: string, characteristic: string) {
    try {
      const read = await this.#radio?.read({ deviceId, service, characteristic });
      if (read) this.#tellCharacteristic(BleManagerReturnType.READ_SUCCESS, read);
    } catch (error) {
      this.#fail(BleManagerReturnType.READ_ERROR, error);
    }
  }

  /** The value is in base64. */
  async sendCharacteristic({ id: deviceId }: Found, service: string, characteristic: string, value: string) {
    try {
      await this.#radio?.write({ deviceId, service, characteristic }, value);
      this.#succeed(BleManagerReturnType.WRITE_SUCCESS);
    } catch (error) {
      this.#fail(BleManagerReturnType.WRITE_ERROR, error);
    }
  }

  /** Tells each new value of several characteristics of a service. */
  monitorCharacteristic({ id: deviceId }: Found, service: string, characteristicUuids: string[]) {
    for (const characteristic of characteristicUuids) {
      const stop = this.#radio?.notify({ deviceId, service, characteristic }, (error, heard) => {
        if (error) this.#fail(BleManagerReturnType.MONITOR_ERROR, error);
        else if (heard?.value) this.#tellCharacteristic(BleManagerReturnType.MONITOR_SUCCESS, heard);
      });
      if (stop) this.#listeners.push(stop);
    }
  }

  closeMonitorCharacteristicListener() {
    for (const stop of this.#listeners) stop();
    this.#listeners = [];
  }

  update(fields: Partial<BleEvent>) {
    this.#events.next({ ...this.current, ...fields });
  }

  get #radio(): Radio | undefined {
    return this.#taken?.radio;
  }

  #tellCharacteristic(status: BleStatus, characteristic: Characteristic) {
    const { uuid, value } = this.current.characteristic ?? {};
    if (uuid !== characteristic.uuid || value !== characteristic.value) this.#succeed(status, { characteristic });
  }

  #succeed(status: BleStatus, fields: Partial<BleEvent> = {}) {
    this.update({ ...fields, status });
  }

  #fail(status: BleStatus, rawError: unknown, fields: Partial<BleEvent> = {}) {
    if (this.current.error.rawError === rawError) return;
    console.debug('ERROR IN BLUETOOTH', status, rawError);
    this.update({ error: sanitizeBleError(rawError), ...fields, status });
  }
}

export const PvBleManager = new PvBluetoothManager();
