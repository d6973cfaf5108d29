import { after, afterEach } from 'node:test';
import { openLocalBuilding } from '../localBuilding.mts';
import { connectDevice, type Device } from './testDevice.mts';

export type SignedIn = Device & { id: string };

/** A building for the tests of a file, with devices that leave at the end of each test. */
export const openForTests = async () => {
  const local = await openLocalBuilding();
  const devices: Device[] = [];
  afterEach(() => Promise.all(devices.splice(0).map((device) => device.disconnect())));
  after(() => local.close());

  const connect = async () => {
    const device = await connectDevice(local.port);
    devices.push(device);
    return device;
  };
  /** By the name in front of the address. */
  const signIn = async (name: string): Promise<SignedIn> => {
    const device = await connect();
    const { id } = await device.signIn(`${name}@brightlane.test`);
    return { ...device, id };
  };
  return { ...local, connect, signIn };
};
