import { runInThisContext } from 'node:vm';

// The sandbox of a test has a copy of the environment, which doesn't move the clock.
const { env } = runInThisContext('process') as NodeJS.Process;
const ownZone = env.TZ;

/** Moves the clock of the device into a time zone, for the tests of the file. */
export const setDeviceZone = (zone: string) => {
  env.TZ = zone;
};

afterAll(() => {
  if (ownZone === undefined) delete env.TZ;
  else env.TZ = ownZone;
});
