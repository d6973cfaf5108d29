/*
 * Runs the room code against simulated rooms: searching, connecting, reading, writing, losing the
 * link and applying a preset. The helpers take the part of a screen: `findRooms` searches, `enter`
 * connects and reads, and `leave` ends the connection. They share the module's `room`, into which
 * the listener on `GTBKeys` merges what is read, and `errors`, which gathers failures of the link.
 * Only one room is open at a time, so each `enter` needs a `leave` before the next.
 */
import { filter, firstValueFrom } from 'rxjs';
import { allowSimulations, type TesterAction } from '~/platform/kits';
import type { UuidProvider } from '~/platform/kits/distech';
import {
  type ControllerState,
  getConfigsForDevice,
  getLiveConfigForDevice,
  monitorData,
  sendPayload,
  setConfigToState,
} from './controllerData';
import type { BleEvent, ControllerDevice } from './link/bleEvent';
import { type BridgeEvent, isWriteEvent, GTBEventStatus as Status } from './link/bridgeEvent';
import { GTBKeys } from './link/GTBBridge';
import { PvBleManager } from './link/PvBluetoothManager';
import { createConfigObject, updateControllerWithFavConfiguration } from './presetRules';

allowSimulations();

/** In place of the testers' page. */
const phones: { onmessage?: (message: { data: TesterAction }) => void }[] = [];
/**
 * Delivers at once: when it returns, the handlers have been called, which lets a test check
 * `errors` on the next line.
 */
const act = (data: TesterAction) => {
  for (const phone of phones) phone.onmessage?.({ data });
};
globalThis.BroadcastChannel = class {
  onmessage?: (message: { data: TesterAction }) => void;
  constructor() {
    phones.push(this);
  }
  postMessage() {}
  close() {}
} as never;

type EventOf<S> = Extract<BridgeEvent, { status: S }>;
/**
 * Subscribes before it asks, so an answer that comes at once isn't missed.
 */
const answer = <S extends BridgeEvent['status']>(status: S, ask: () => void) => {
  const answered = firstValueFrom(
    GTBKeys.watch().pipe(filter((event): event is EventOf<S> => event.status === status)),
  );
  ask();
  return answered;
};
/**
 * Has no limit of its own; a condition that never comes true ends with the test runner's timeout.
 */
const until = async (check: () => unknown) => {
  while (!check()) await new Promise((resolve) => setTimeout(resolve, 10));
};

/** The open room, as a screen has it that reads, shows and writes. */
let room: { device: ControllerDevice; uuids: UuidProvider; state: ControllerState } | undefined;
// Does nothing until `enter` has set `room`, and skips events whose status isn't awaited, so only
// answers to buffered calls are handled.
GTBKeys.watch().subscribe((event) => {
  if (!room || !GTBKeys.awaitingStatus.includes(event.status)) return;
  const acknowledge = () => GTBKeys.removeFromBuffer(event.status);
  // A write is acknowledged only when `sendPayload` calls back, so the next command waits for the
  // end of this one.
  if (isWriteEvent(event)) return sendPayload(event.data.payload, room.uuids, room.device, acknowledge);
  room.state = { ...room.state, ...setConfigToState(event) };
  acknowledge();
});

const errors: BleEvent[] = [];
PvBleManager.watch().subscribe((event) => {
  if (event.error) errors.push(event);
});

const connect = (device: ControllerDevice) =>
  new Promise<void>((resolve, reject) => void PvBleManager.connectToDevice(device, () => resolve(), reject));

const findRooms = async () => {
  const { data } = await answer(Status.UUID_SUCCESS, () => GTBKeys.getUUIDs());
  const found = new Map<string, ControllerDevice>();
  const scan = PvBleManager.watch().subscribe(({ device }) => {
    // A room is recognised by a service UUID that the kit knows too; that one is kept as `uuid`,
    // because `enter` asks for the characteristics with it.
    const uuid = data.uuids?.find((one) => device?.serviceUUIDs?.includes(one));
    if (device && uuid) found.set(device.name ?? '', { ...device, uuid });
  });
  PvBleManager.startScanning(data.uuids);
  await until(() => found.size === 3);
  PvBleManager.stopDeviceScan();
  scan.unsubscribe();
  return found;
};

const enter = async (found?: ControllerDevice) => {
  if (!found) throw new Error('There is no such room');
  const { data: functions } = await answer(Status.ACCESS_POINT_FOUND, () =>
    GTBKeys.getAccessPointWithManufacturerData(found.manufacturerData ?? '', 0),
  );
  const device = { ...found, ...functions };
  await connect(device);
  const ask = () => GTBKeys.getServiceAndCharacteristicsUuids(device.uuid);
  const { data: uuids } = await answer(Status.IUuidProvider_FOUND, ask);
  // The same object goes into `room` and to the caller, so `boardroom.state` is current even
  // though the listener replaces `state` with each event.
  const entered = { device, uuids, state: {} as ControllerState };
  room = entered;
  getConfigsForDevice(uuids, device);
  getLiveConfigForDevice(uuids, device);
  // The live lights are requested last, so their arrival marks the end of the first read.
  await until(() => entered.state.lightLiveConfig);
  monitorData(uuids, device);
  return entered;
};

const leave = async ({ device }: { device: ControllerDevice }) => {
  PvBleManager.closeMonitorCharacteristicListener();
  await PvBleManager.cancelDeviceConnection(device);
  GTBKeys.cleanBuffer();
  room = undefined;
};

beforeEach(() => PvBleManager.init());
afterEach(() => PvBleManager.destroy());

test('a room is found, read in order, set, and followed', async () => {
  const rooms = await findRooms();
  const boardroom = await enter(rooms.get('Boardroom'));
  // Object keys keep the order of insertion, so this checks the order of reading. Eight values are
  // read but seven kept: `setConfigToState` has no place for the live actions.
  expect(Object.keys(boardroom.state)).toEqual([
    'globalConfig',
    'blindConfig',
    'actionConfig',
    'lightConfig',
    'globalLiveConfig',
    'blindLiveConfig',
    'lightLiveConfig',
  ]);

  GTBKeys.createSetGlobalLightIntensityPayload(40);
  GTBKeys.createSetGroupLightIntensityPayload(0, 1);
  GTBKeys.createSetTemperatureSetpointPayload(19.5);
  await GTBKeys.waitForCommands();
  const getLights = () => boardroom.state.lightLiveConfig?.light_group_live_config?.map(({ intensity }) => intensity);
  // Writing is over by now, but the new values come back separately, through the monitored
  // characteristics.
  await until(() => getLights()?.[1] === 0);
  // The global 40 reaches the first group, the later command sets index 1 to 0, and the third
  // group reads 100.
  expect(getLights()).toEqual([40, 0, 100]);
  act({ kind: 'wall', room: 'Boardroom' });
  await until(() => getLights()?.[0] === 0);
  expect(boardroom.state.globalLiveConfig?.temperatureSetpoint).toBe(19.5);

  await leave(boardroom);
  const again = await enter(rooms.get('Boardroom'));
  expect(again.state.lightLiveConfig?.globalLightIntensity).toBe(0);
  await leave(again);
});

test('a lost link is told each time, and what it interrupted doesn’t hold up the next', async () => {
  const rooms = await findRooms();
  const library = await enter(rooms.get('Library'));
  for (const _loss of [1, 2]) {
    errors.length = 0;
    act({ kind: 'link', event: 'delayWrite' });
    GTBKeys.createSetGlobalBlindLevelPayload(70);
    // The command has to be under way and unacknowledged when the link is cut.
    await until(() => GTBKeys.awaitingStatus.length > 0);
    act({ kind: 'link', event: 'cut' });
    expect(errors[0]).toMatchObject({ shouldReconnect: true, locationNotEnabled: false });
    PvBleManager.closeMonitorCharacteristicListener();
    GTBKeys.cleanBuffer();
    act({ kind: 'link', event: 'refuseConnection' });
    await expect(connect(library.device)).rejects.toMatchObject({ reason: 'other' });
    PvBleManager.renew();
    await connect(library.device);
    // A new listener gets the latest event first; after the new connection that must no longer be
    // the loss.
    expect(await firstValueFrom(PvBleManager.watch())).toEqual({ error: null, shouldReconnect: false });
    monitorData(library.uuids, library.device);
  }
  act({ kind: 'link', event: 'refuseWrite' });
  // One write is refused, yet 20 arrives: a failed write is acknowledged too, or the second
  // command would wait for ever.
  GTBKeys.createSetGlobalBlindLevelPayload(10);
  GTBKeys.createSetGlobalBlindLevelPayload(20);
  await GTBKeys.waitForCommands();
  await until(() => library.state.blindLiveConfig?.globalBlindLevel === 20);
  await leave(library);
});

test('a room takes from another’s preset what means the same there', async () => {
  const rooms = await findRooms();
  const save = ({ device, state }: NonNullable<typeof room>) =>
    createConfigObject(
      'Preset',
      device,
      state.actionConfig,
      state.globalConfig,
      state.blindConfig,
      state.lightConfig,
      state.globalLiveConfig,
      state.blindLiveConfig,
      state.lightLiveConfig,
    );
  const boardroom = await enter(rooms.get('Boardroom'));
  const preset = save(boardroom);
  await leave(boardroom);
  if (!preset) throw new Error('The room has no values');

  const projectRoom = await enter(rooms.get('Project room'));
  const before = projectRoom.state.globalLiveConfig;
  updateControllerWithFavConfiguration(save(projectRoom), { ...preset, globalBlindLevel: 30, globalLightIntensity: 0 });
  // Only the blind level of 30 becomes a command. The light value of 0 is left out, so the lights
  // are still at 100 below.
  expect(GTBKeys.callBuffer).toHaveLength(1);
  await GTBKeys.waitForCommands();
  await until(() => projectRoom.state.blindLiveConfig?.globalBlindLevel === 30);
  expect(projectRoom.state.globalLiveConfig).toEqual(before);
  expect(projectRoom.state.lightLiveConfig?.globalLightIntensity).toBe(100);
  await leave(projectRoom);
});

test('without the location, a search says so', async () => {
  await findRooms();
  act({ kind: 'switch', radio: 'location', isOn: false });
  errors.length = 0;
  PvBleManager.startScanning();
  expect(errors).toMatchObject([{ locationNotEnabled: true, shouldReconnect: false }]);
  act({ kind: 'switch', radio: 'location', isOn: true });
});
