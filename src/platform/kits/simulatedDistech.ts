/*
 * Plays a controller kit: its builders turn texts into an encoded command, and its readers decode
 * what they are handed. Starting it passes the open rooms to the Bluetooth simulation.
 */
import { simulateDevices } from '../bluetooth';
import type { DistechBuilders, DistechCalls } from './distech';
import { operationNames } from './simulatedRoom';
import { advertisedUuids, decode, encode, getUuidProvider, type RoomCommand } from './simulatedRoomFormat';
import { openRooms } from './simulatedRooms';

/** Flags arrive as texts too. */
const toNumber = (text: string) => {
  if (text === 'true' || text === 'false') return Number(text === 'true');
  const number = Number(text);
  // The empty text needs its own test, because Number('') is 0 and would pass as a value.
  if (!text || !Number.isFinite(number)) throw new Error(`A controller can't be sent ${text || 'nothing'}`);
  return number;
};

const build =
  (operation: keyof DistechBuilders) =>
  async (...values: string[]) =>
    encode([operation, ...values.map(toNumber)] satisfies RoomCommand);

/**
 * Built from the room's own list, so an operation added there gets its builder here too.
 */
const builders = Object.fromEntries(operationNames.map((name) => [name, build(name)])) as DistechBuilders;

/** Brings the rooms that it can talk to. */
export const simulateDistech = (): DistechCalls => {
  simulateDevices(openRooms());
  return {
    getUUIDs: async () => advertisedUuids,
    getAccessPointWithManufacturerData: async (manufacturerData) => decode(manufacturerData),
    getServiceAndCharacteristicsUuids: async (uuid) => getUuidProvider(uuid),
    parseConfigWithUuid: async (_characteristic, value) => decode(value),
    ...builders,
  };
};
