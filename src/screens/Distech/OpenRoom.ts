import { BehaviorSubject, type Subscription, skip } from 'rxjs';
import type { UuidProvider } from '~/platform/kits/distech';
import {
  type ControllerState,
  getLiveConfigForDevice,
  monitorData,
  sendPayload,
  setConfigToState,
} from './controllerData';
import type { BleEvent, ControllerDevice } from './link/bleEvent';
import { type BridgeEvent, isWriteEvent } from './link/bridgeEvent';
import { GTBKeys } from './link/GTBBridge';
import { PvBleManager } from './link/PvBluetoothManager';

type Values = Pick<ControllerState, 'globalLiveConfig' | 'blindLiveConfig' | 'lightLiveConfig'>;

interface OpenRoomState extends Values {
  link: 'connected' | 'lost' | 'reconnecting';
}

/**
 * The room that is connected. It writes the commands of all screens, and acknowledges all events: the others only
 * listen.
 */
export class OpenRoom {
  readonly #device: ControllerDevice;
  readonly #uuids: UuidProvider;
  readonly state: BehaviorSubject<OpenRoomState>;
  #subscriptions: Subscription[] = [];
  #lastError: BleEvent['error'];

  constructor(device: ControllerDevice, uuids: UuidProvider, values: Values) {
    this.#device = device;
    this.#uuids = uuids;
    this.state = new BehaviorSubject<OpenRoomState>({ ...values, link: 'connected' });
  }

  get current() {
    return this.state.value;
  }

  open() {
    this.#subscriptions = [
      PvBleManager.watch()
        .pipe(skip(1))
        .subscribe((event) => this.#hearBluetooth(event)),
      // The latest event too: it may have come before anybody could write.
      GTBKeys.watch().subscribe((event) => this.#hearKit(event)),
    ];
  }

  /** Follows what changes in the room, whoever changes it. */
  follow() {
    if (this.current.link === 'connected') monitorData(this.#uuids, this.#device);
  }

  close() {
    for (const subscription of this.#subscriptions) subscription.unsubscribe();
    PvBleManager.closeMonitorCharacteristicListener();
  }

  reconnect = () => {
    this.#set({ link: 'reconnecting' });
    void PvBleManager.connectToDevice(this.#device, (connected) => {
      getLiveConfigForDevice(this.#uuids, connected);
      monitorData(this.#uuids, connected);
    });
  };

  /** Ends the connection, whether or not it still is one. */
  disconnect = async () => {
    PvBleManager.closeMonitorCharacteristicListener();
    await PvBleManager.cancelDeviceConnection(this.#device);
    // The screen closes now, and has nothing more to say about the link.
    this.#set({ link: 'connected' });
  };

  #set(change: Partial<OpenRoomState>) {
    this.state.next({ ...this.current, ...change });
  }

  #hearBluetooth({ error, shouldReconnect }: BleEvent) {
    const isNew = error?.reason !== this.#lastError?.reason;
    this.#lastError = error;
    if (!isNew || !shouldReconnect || this.current.link !== 'connected') return;
    PvBleManager.closeMonitorCharacteristicListener();
    // What was set meanwhile isn't sent later.
    GTBKeys.cleanBuffer();
    this.state.next({ link: 'lost' });
  }

  #hearKit(event: BridgeEvent) {
    if (!GTBKeys.awaitingStatus.includes(event.status)) return;
    const acknowledge = () => GTBKeys.removeFromBuffer(event.status);
    if (isWriteEvent(event)) return sendPayload(event.data.payload, this.#uuids, this.#device, acknowledge);
    this.#set(setConfigToState(event));
    if (this.current.link === 'reconnecting' && this.#isComplete()) this.#set({ link: 'connected' });
    acknowledge();
  }

  #isComplete() {
    const { globalLiveConfig, lightLiveConfig, blindLiveConfig } = this.current;
    return (
      Boolean(globalLiveConfig) &&
      (Boolean(lightLiveConfig) || !this.#device.support_light) &&
      (Boolean(blindLiveConfig) || !this.#device.support_blind)
    );
  }
}
