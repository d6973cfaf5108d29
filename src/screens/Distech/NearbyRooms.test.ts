/*
 * Tests the search for rooms against a simulated radio and the simulated kit. Each test opens a
 * new NearbyRooms, plays the radio by calling the listener that the scan was given, waits a
 * moment, and then looks at the state. The questions to the user are mocks too, so a test can
 * decide how they are answered.
 */
import { type Radio, type RadioDevice, RadioError, simulateDevices } from '~/platform/bluetooth';
import { allowSimulations } from '~/platform/kits';
import { findDistech } from '~/platform/kits/distech';
import { encode } from '~/platform/kits/simulatedRoomFormat';
import { NearbyRooms } from './NearbyRooms';

allowSimulations();
// No tester acts here, and listening for one would keep the test running.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

/**
 * Answers of the kit and the radio come asynchronously. Twenty milliseconds let them arrive and
 * stay far below the ten seconds of a search, which therefore still runs afterwards.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

/**
 * The listener of the latest scan. Calling it is how a test lets a device appear.
 */
let hear: Parameters<Radio['scan']>[1] = () => undefined;
/**
 * Connecting fails unless a test queues another answer.
 */
const devices = {
  scan: jest.fn((_services: unknown, listener: typeof hear) => {
    hear = listener;
    return () => undefined;
  }),
  connect: jest.fn(async (_id: string): Promise<RadioDevice> => Promise.reject(new RadioError('other'))),
  disconnect: jest.fn(async () => undefined),
  read: jest.fn(async () => ({ uuid: 'C', value: null })),
  write: jest.fn(async () => undefined),
  notify: jest.fn(() => () => undefined),
};

const outside = {
  askPermissions: jest.fn(async (): Promise<boolean | undefined> => true),
  openRoom: jest.fn(async () => true),
  tellLocationIsOff: jest.fn(),
};
let uuids: string[];
let nearby: NearbyRooms;
// Clearing forgets the calls but keeps the default answers of the mocks. The UUIDs come from the
// kit itself, so that the devices below offer what the search looks for.
beforeEach(async () => {
  jest.clearAllMocks();
  uuids = (await (await findDistech())?.calls.getUUIDs()) ?? [];
  simulateDevices(devices);
  nearby = new NearbyRooms(outside);
});
// The Bluetooth manager and the kit's events are shared by all tests: without closing,
// subscriptions and the timer of the search would reach into the next one.
afterEach(() => nearby.close());

const createDevice = (id: string, revision: number, change: Partial<RadioDevice> = {}): RadioDevice => ({
  id,
  name: id,
  localName: null,
  manufacturerData: encode({ revision, support_light: true }),
  serviceUUIDs: uuids.slice(0, 1),
  ...change,
});

test('rooms found at once are both listed, once each; what is no room isn’t', async () => {
  await nearby.open();
  await settle();
  const [one, other] = [createDevice('One', 1), createDevice('Other', 2)];
  const strangers = [
    createDevice('Lamp', 3, { serviceUUIDs: ['x'] }),
    createDevice('Mute', 4, { manufacturerData: null }),
  ];
  // The lamp offers no UUID of the kit, the mute one has no manufacturer data, and the last is a
  // repeated id. No answer of the kit is awaited in between, so both rooms wait for their revision
  // at once, at positions 0 and 1.
  for (const device of [one, other, ...strangers, one]) hear(null, device);
  await settle();
  expect(nearby.current.rooms).toMatchObject([
    { id: 'One', revision: 1, uuid: uuids[0] },
    { id: 'Other', revision: 2, uuid: uuids[0] },
  ]);
});

test('whoever went back from the permissions can go on with them', async () => {
  outside.askPermissions.mockResolvedValueOnce(undefined);
  await nearby.open();
  await settle();
  expect(nearby.current).toMatchObject({ isOpening: false, isBleOn: false });
  expect(devices.scan).not.toHaveBeenCalled();
  // This time the default answer allows it. Bluetooth comes on before any UUID is known, so only
  // the kit's answer begins a search, and there is exactly one.
  await nearby.prepare();
  await settle();
  expect(nearby.current).toMatchObject({ isBleOn: true, isScanning: true });
  expect(devices.scan).toHaveBeenCalledTimes(1);
});

test('a room that can’t be connected may be tapped again, while the search goes on', async () => {
  await nearby.open();
  await settle();
  hear(null, createDevice('One', 1));
  await settle();
  const [room] = nearby.current.rooms;
  if (!room) throw new Error('There is no room');
  nearby.connect(room);
  // The second tap comes while the first is pending, and is ignored because the id is the same.
  nearby.connect(room);
  expect(nearby.current.tapped?.id).toBe('One');
  await settle();
  expect(devices.connect).toHaveBeenCalledTimes(1);
  expect(nearby.current).toMatchObject({ tapped: undefined, isConnecting: false, isScanning: true });
  hear(null, createDevice('Other', 2));
  expect(nearby.current.rooms).toHaveLength(2);
});

test('a room that doesn’t answer gives way to the next one that is tapped', async () => {
  await nearby.open();
  await settle();
  hear(null, createDevice('Mute', 1));
  hear(null, createDevice('Near', 2));
  await settle();
  const [mute, near] = nearby.current.rooms;
  if (!mute || !near) throw new Error('There are no rooms');
  let giveUp = () => {};
  devices.connect.mockReturnValueOnce(
    new Promise((_, reject) => {
      giveUp = () => reject(new RadioError('disconnected'));
    }),
  );
  // Answers are used in the order of the taps: the first connection stays pending until giveUp,
  // the second succeeds.
  devices.connect.mockResolvedValueOnce(near as RadioDevice);
  nearby.connect(mute);
  await settle();
  // Tapping another room cancels the pending one. Its failure arrives only afterwards, and must
  // not undo the connection to the new room.
  nearby.connect(near);
  giveUp();
  await settle();
  expect(devices.disconnect).toHaveBeenCalledWith('Mute');
  expect(nearby.current).toMatchObject({ tapped: undefined, connectedDevice: { id: 'Near' }, isConnecting: true });
});
