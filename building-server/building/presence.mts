/*
 * Counts the connected devices of each user, so that somebody with two stays online when one
 * leaves.
 */
import { type Building, type Row, table } from './building.mts';

/** Who has a device connected, and how many; `_id` is the user's. */
const presences = table<Row & { devices: number }>();

export const isOnline = (building: Building, userId: string) => building.get(presences, userId) !== undefined;

const change = (building: Building, userId: string, number: number) => {
  const devices = (building.get(presences, userId)?.devices ?? 0) + number;
  // At zero the row goes, since isOnline asks merely whether there is one. A surplus goOffline
  // reckons -1 and leaves no debt behind.
  if (devices > 0) building.put(presences, { _id: userId, devices });
  else building.remove(presences, userId);
};

export const comeOnline = (building: Building, userId: string) => change(building, userId, 1);
export const goOffline = (building: Building, userId: string) => change(building, userId, -1);
