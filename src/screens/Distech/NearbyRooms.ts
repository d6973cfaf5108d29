import { BehaviorSubject, type Subscription, skip } from 'rxjs';
import type { UuidProvider } from '~/platform/kits/distech';
import { type ControllerState, getConfigsForDevice, getLiveConfigForDevice, setConfigToState } from './controllerData';
import { type BleEvent, BleManagerReturnType, type ControllerDevice, checkBleState } from './link/bleEvent';
import { type BridgeEvent, GTBEventStatus } from './link/bridgeEvent';
import { GTBKeys } from './link/GTBBridge';
import { PvBleManager } from './link/PvBluetoothManager';

const scanTime = 10_000;

interface LoadedRoom {
  connectedDevice: ControllerDevice;
  IuuidProvider: UuidProvider;
  controller: Required<ControllerState>;
}

interface Outside {
  /** Whether the user allows what a search needs; nothing when they went back from the question. */
  askPermissions: () => Promise<boolean | undefined>;
  /** Shows a room of which everything is known; tells whether that worked. */
  openRoom: (room: LoadedRoom) => Promise<boolean>;
  tellLocationIsOff: () => void;
}

interface NearbyState {
  /** Whether the first question for Bluetooth is still being answered. */
  isOpening: boolean;
  isBleOn: boolean;
  /** A search is about to begin, once the kit has said what to search for. */
  isAsking: boolean;
  isScanning: boolean;
  /** In the order in which they were found. What a room can do comes a moment later. */
  rooms: ControllerDevice[];
  /** The room that was tapped, until it is connected. */
  tapped?: ControllerDevice;
  /** The room that was connected last. */
  connectedDevice?: ControllerDevice;
  /** It is connected, and its values are being read. */
  isConnecting: boolean;
  controller: ControllerState;
}

const isKnown = (state: ControllerState): state is Required<ControllerState> =>
  Boolean(
    state.globalConfig &&
      state.blindConfig &&
      state.lightConfig &&
      state.actionConfig &&
      state.globalLiveConfig &&
      state.blindLiveConfig &&
      state.lightLiveConfig,
  );

/** Finds the rooms around the phone, and connects to one at a time. */
export class NearbyRooms {
  readonly state = new BehaviorSubject<NearbyState>({
    isOpening: true,
    isBleOn: false,
    isAsking: false,
    isScanning: false,
    rooms: [],
    isConnecting: false,
    controller: {},
  });
  readonly #outside: Outside;
  #subscriptions: Subscription[] = [];
  #advertisedUuids: string[] = [];
  #uuidProvider: UuidProvider | undefined;
  #scanTimer: ReturnType<typeof setTimeout> | undefined;
  #hasAskedForValues = false;
  /** A room is open, and all events are for its screen. */
  #isRoomOpen = false;
  /** The permissions are settled: until then Bluetooth can't be used, whatever its state. */
  #isPrepared = false;
  #isOver = false;

  constructor(outside: Outside) {
    this.#outside = outside;
  }

  get current() {
    return this.state.value;
  }

  async open() {
    this.#isOver = false;
    PvBleManager.init();
    // Not the latest events: these come from an earlier search.
    this.#subscriptions = [
      PvBleManager.watch()
        .pipe(skip(1))
        .subscribe((event) => this.#hearBluetooth(event)),
      GTBKeys.watch()
        .pipe(skip(1))
        .subscribe((event) => this.#hearKit(event)),
    ];
    PvBleManager.startBleStateListener();
    await this.prepare();
  }

  /** Asks for the permissions and for Bluetooth, and once for what to search for. */
  async prepare() {
    const isAllowed = await this.#outside.askPermissions();
    if (this.#isOver) return;
    if (isAllowed === undefined) return this.#set({ isOpening: false });
    const state = await PvBleManager.getBleState();
    if (this.#isOver) return;
    this.#isPrepared = true;
    this.#followBle(checkBleState(state));
    this.#set({ isOpening: false });
    if (this.#advertisedUuids.length === 0) this.#ask();
  }

  close() {
    this.#isOver = true;
    clearTimeout(this.#scanTimer);
    for (const subscription of this.#subscriptions) subscription.unsubscribe();
    GTBKeys.cleanBuffer();
    PvBleManager.destroy();
  }

  /** Searches for ten seconds, unless a search runs. */
  scan = () => {
    if (this.current.isScanning) return;
    this.#set({ isScanning: true, rooms: [] });
    this.#scanTimer = setTimeout(this.#stopScan, scanTime);
    PvBleManager.startScanning(this.#advertisedUuids);
  };

  /** A room that doesn't answer keeps nobody from another one. */
  connect = (room: ControllerDevice) => {
    const { tapped, isConnecting } = this.current;
    if (tapped?.id === room.id || isConnecting) return;
    if (tapped) void PvBleManager.cancelDeviceConnection(tapped);
    this.#set({ tapped: room });
    const onSuccess = () => {
      this.#set({ tapped: undefined, connectedDevice: room, isConnecting: true });
      GTBKeys.getServiceAndCharacteristicsUuids(room.uuid);
    };
    const onFailure = () => {
      this.#set({ tapped: undefined });
      PvBleManager.renew();
    };
    void PvBleManager.connectToDevice(room, onSuccess, onFailure);
  };

  /** Ends the connection, and searches anew as long as somebody looks. */
  closeConnection = async (device: ControllerDevice) => {
    await PvBleManager.cancelDeviceConnection(device);
    if (this.#isOver) return;
    this.#isRoomOpen = false;
    this.#hasAskedForValues = false;
    this.#uuidProvider = undefined;
    this.#stopScan();
    this.#set({ isConnecting: false, controller: { blindConfig: [], lightConfig: [], actionConfig: [] } });
    GTBKeys.cleanBuffer();
    PvBleManager.startBleStateListener();
    this.#ask();
  };

  /** The answer begins a search. */
  #ask() {
    this.#set({ isAsking: true });
    GTBKeys.getUUIDs();
  }

  #set(change: Partial<NearbyState>) {
    this.state.next({ ...this.current, ...change });
  }

  #stopScan = () => {
    clearTimeout(this.#scanTimer);
    PvBleManager.stopDeviceScan();
    this.#set({ isScanning: false });
  };

  #hearBluetooth({ state, error, locationNotEnabled, device, returnCode }: BleEvent) {
    if (this.#isRoomOpen) return;
    if (state && this.#isPrepared) this.#followBle(checkBleState(state));
    if (locationNotEnabled) this.#outside.tellLocationIsOff();
    if (error && !device) this.#stopScan();
    if (device && returnCode === BleManagerReturnType.BLE_SUCCESS) this.#addRoom(device);
  }

  /** Without Bluetooth the search has failed: it begins anew once that is on. */
  #followBle(isBleOn: boolean) {
    const hasComeOn = isBleOn && !this.current.isBleOn;
    this.#set({ isBleOn });
    if (hasComeOn && this.#advertisedUuids.length > 0 && this.current.rooms.length === 0) this.scan();
  }

  #addRoom(device: NonNullable<BleEvent['device']>) {
    const { rooms } = this.current;
    const offered = device.serviceUUIDs?.map((uuid) => uuid.toLowerCase()) ?? [];
    const uuid = this.#advertisedUuids.find((advertised) => offered.includes(advertised.toLowerCase()));
    if (!uuid || !device.id || !device.manufacturerData || rooms.some(({ id }) => id === device.id)) return;
    this.#set({ rooms: [...rooms, { ...device, uuid }] });
    GTBKeys.getAccessPointWithManufacturerData(device.manufacturerData, rooms.length);
  }

  #hearKit(event: BridgeEvent) {
    if (this.#isRoomOpen) return;
    const { connectedDevice, isConnecting } = this.current;
    switch (event.status) {
      case GTBEventStatus.UUID_SUCCESS:
        this.#advertisedUuids = event.data.uuids ?? [];
        this.#set({ isAsking: false });
        return this.scan();
      case GTBEventStatus.UUID_ERROR:
        return this.#set({ isAsking: false });
      case GTBEventStatus.ACCESS_POINT_FOUND: {
        const { position, manufacturerData } = event.data;
        const rooms = this.current.rooms.map((room, index) =>
          // An answer to an earlier search is about another room.
          index === position && room.manufacturerData === manufacturerData
            ? { ...room, ...event.data, name: room.name || room.localName }
            : room,
        );
        return this.#set({ rooms });
      }
      case GTBEventStatus.IUuidProvider_FOUND:
        if (!isConnecting) return;
        this.#uuidProvider = event.data;
        return getConfigsForDevice(event.data, connectedDevice);
      default:
        if (isConnecting) this.#set({ controller: { ...this.current.controller, ...setConfigToState(event) } });
        GTBKeys.removeFromBuffer(event.status);
        this.#goOn();
    }
  }

  /** The values are read once the configuration is there, and the room opens once all is there. */
  #goOn() {
    const { connectedDevice, isConnecting, controller } = this.current;
    const { globalConfig, blindConfig, lightConfig, actionConfig } = controller;
    if (!connectedDevice || !isConnecting || !this.#uuidProvider) return;
    if (!this.#hasAskedForValues && globalConfig && blindConfig && lightConfig && actionConfig) {
      this.#hasAskedForValues = true;
      getLiveConfigForDevice(this.#uuidProvider, connectedDevice);
    }
    if (isKnown(controller)) void this.#openRoom({ connectedDevice, IuuidProvider: this.#uuidProvider, controller });
  }

  async #openRoom(room: LoadedRoom) {
    this.#isRoomOpen = true;
    PvBleManager.stopBleStateListener();
    this.#set({ isConnecting: false });
    const isOpen = await this.#outside.openRoom(room);
    if (!isOpen) await this.closeConnection(room.connectedDevice);
  }
}
