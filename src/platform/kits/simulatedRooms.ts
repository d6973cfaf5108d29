import { type CharacteristicAddress, type Radio, type RadioDevice, RadioError } from '../bluetooth';
import {
  BlindConfigurationMode,
  type ControllerRecords,
  type GlobalConfiguration,
  TemperatureSetpointMode,
  TemperatureUnit,
} from './distechRecords';
import { buildRoom, carryOut, describeRoom, flipWallSwitch, type Room } from './simulatedRoom';
import { advertisedUuids, decode, encode, getUuidProvider } from './simulatedRoomFormat';
import { listenToTester, type TesterAction, tellTester } from './testers';

const advertisingTime = 400;
const connectingTime = 300;
const answerTime = 30;
const longDelay = 5000;

const global: GlobalConfiguration = {
  temperatureSetpointMode: TemperatureSetpointMode.Absolute,
  temperatureUnit: TemperatureUnit.Celsius,
  temperatureMinimumSetpoint: 16,
  temperatureMaximumSetpoint: 28,
  temperatureSetpointStep: 0.5,
  hasAmbiantTemperature: true,
  blindConfigurationMode: BlindConfigurationMode.InfiniteRotations,
  hasGlobaLightControls: true,
  fanStepCount: 3,
};

const getPlans = (): Parameters<typeof buildRoom>[0][] => [
  {
    name: 'Boardroom',
    generation: 0,
    global,
    lights: [
      { groupName: 'Above the table', isDimmable: true, isAutoSupported: true },
      { groupName: 'Along the windows', isDimmable: true, isAutoSupported: true },
      { groupName: 'Wall lamps', isDimmable: false, isAutoSupported: false },
    ],
    blinds: [
      { groupName: 'Street', isAutoSupported: true, blindConfiguration: BlindConfigurationMode.InfiniteRotations },
      { groupName: 'Courtyard', isAutoSupported: true, blindConfiguration: BlindConfigurationMode.InfiniteRotations },
    ],
    hasFan: true,
    ambientTemperature: 22.4,
    temperatureSetpoint: 21.5,
  },
  {
    name: 'Project room',
    generation: 1,
    global: {
      ...global,
      temperatureSetpointMode: TemperatureSetpointMode.Relative,
      temperatureUnit: TemperatureUnit.Fahrenheit,
      temperatureMinimumSetpoint: -6,
      temperatureMaximumSetpoint: 6,
      temperatureSetpointStep: 1,
      blindConfigurationMode: BlindConfigurationMode.PositiveRotations,
      fanStepCount: 0,
    },
    lights: [
      { groupName: 'Desks', isDimmable: false, isAutoSupported: false },
      { groupName: 'Whiteboard', isDimmable: false, isAutoSupported: false },
    ],
    blinds: [
      { groupName: 'Windows', isAutoSupported: false, blindConfiguration: BlindConfigurationMode.PositiveRotations },
    ],
    hasFan: true,
    ambientTemperature: 71.8,
    temperatureSetpoint: 0,
  },
  {
    name: 'Library',
    generation: 0,
    global: { ...global, hasAmbiantTemperature: false, blindConfigurationMode: BlindConfigurationMode.NoRotations },
    lights: [],
    blinds: [
      { groupName: 'Reading corner', isAutoSupported: false, blindConfiguration: BlindConfigurationMode.NoRotations },
      { groupName: 'Shelves', isAutoSupported: false, blindConfiguration: BlindConfigurationMode.NoRotations },
    ],
    hasFan: false,
  },
];

const liveRecords = ['c_global_live_uuid', 'c_blinds_live_uuid', 'c_lights_live_uuid'] as const;

/** The one connection that a controller takes. */
interface Link {
  listeners: Map<string, Set<Parameters<Radio['notify']>[1]>>;
  /** What is being read or written, to be given up. */
  running: Set<() => void>;
}

const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

const describeDevice = ({ name, generation, accessPoint }: Room): RadioDevice => ({
  id: `room-${name.toLowerCase().replace(' ', '-')}`,
  name,
  localName: name,
  manufacturerData: encode(accessPoint),
  serviceUUIDs: advertisedUuids.slice(generation, generation + 1),
  rssi: -60,
});

/** The rooms around the phone: their values last as long as the page. */
export const openRooms = (): Omit<Radio, 'watchState'> => {
  const rooms = getPlans().map((plan) => {
    const room = buildRoom(plan);
    const device = describeDevice(room);
    return { room, device, uuids: getUuidProvider(device.serviceUUIDs?.[0] ?? '') };
  });
  const links = new Map<string, Link>();
  /** What the tester lets go wrong next. */
  const mishaps = new Set<Extract<TesterAction, { kind: 'link' }>['event']>();

  const find = (deviceId: string) => {
    const found = rooms.find(({ device }) => device.id === deviceId);
    if (!found) throw new RadioError('other');
    return found;
  };
  const getLink = (deviceId: string) => {
    const link = links.get(deviceId);
    if (!link) throw new RadioError('disconnected');
    return link;
  };
  /** Reading and writing take a while, and fail when the link ends meanwhile. */
  const during = (deviceId: string, time: number) =>
    new Promise<void>((resolve, reject) => {
      const { running } = getLink(deviceId);
      const end = (settle: () => void) => {
        clearTimeout(timer);
        running.delete(giveUp);
        settle();
      };
      const giveUp = () => end(() => reject(new RadioError('disconnected')));
      const timer = setTimeout(() => end(resolve), time);
      running.add(giveUp);
    });
  const endLink = (deviceId: string) => {
    const link = getLink(deviceId);
    links.delete(deviceId);
    for (const giveUp of link.running) giveUp();
    return link;
  };

  /** Changes a room, and notifies what is different afterwards. */
  const change = ({ room, device, uuids }: (typeof rooms)[number], act: (room: Room) => void) => {
    const before: Partial<ControllerRecords> = { ...room.records };
    act(room);
    tellTester(describeRoom(room));
    for (const name of liveRecords) {
      const value = encode(room.records[name]);
      if (encode(before[name]) === value) continue;
      const listeners = links.get(device.id)?.listeners.get(uuids[name]) ?? [];
      for (const listener of listeners) listener(null, { uuid: uuids[name], value });
    }
  };

  const cutLinks = () => {
    const listeners = [...links.keys()].flatMap((deviceId) => [...endLink(deviceId).listeners.values()]);
    for (const listener of listeners.flatMap((some) => [...some])) listener(new RadioError('disconnected'), null);
  };

  listenToTester((action) => {
    if (action.kind === 'wall') {
      for (const found of rooms.filter(({ room }) => room.name === action.room)) change(found, flipWallSwitch);
    }
    if (action.kind === 'switch' && action.radio === 'bluetooth' && !action.isOn) cutLinks();
    if (action.kind !== 'link') return;
    if (action.event === 'cut') cutLinks();
    else mishaps.add(action.event);
  });

  return {
    scan(services, listener) {
      const near = rooms.filter(
        ({ device }) => !services || services.some((uuid) => device.serviceUUIDs?.includes(uuid)),
      );
      const timer = setInterval(() => {
        for (const { device } of near) listener(null, device);
      }, advertisingTime);
      return () => clearInterval(timer);
    },
    async connect(deviceId) {
      const { device } = find(deviceId);
      await wait(connectingTime);
      if (mishaps.delete('refuseConnection')) throw new RadioError('other');
      links.set(deviceId, { listeners: new Map(), running: new Set() });
      return device;
    },
    async disconnect(deviceId) {
      endLink(deviceId);
    },
    async read({ deviceId, characteristic }) {
      const { room, uuids } = find(deviceId);
      await during(deviceId, answerTime);
      const names = Object.keys(room.records) as (keyof ControllerRecords)[];
      const name = names.find((key) => uuids[key] === characteristic);
      if (!name) throw new RadioError('other');
      return { uuid: characteristic, value: encode(room.records[name]) };
    },
    async write({ deviceId, characteristic }, value) {
      const found = find(deviceId);
      await during(deviceId, mishaps.delete('delayWrite') ? longDelay : answerTime);
      if (characteristic !== found.uuids.c_write_uuid || mishaps.delete('refuseWrite')) throw new RadioError('other');
      change(found, (room) => carryOut(room, decode(value)));
    },
    notify({ deviceId, characteristic }: CharacteristicAddress, listener) {
      const link = links.get(deviceId);
      if (!link) {
        listener(new RadioError('disconnected'), null);
        return () => undefined;
      }
      const listeners = link.listeners.get(characteristic) ?? new Set();
      link.listeners.set(characteristic, listeners.add(listener));
      return () => void listeners.delete(listener);
    },
  };
};
