import { areSimulationsAllowed } from '../kits/simulations';
import { openPhoneRadio } from './phoneRadio';
import { openSimulatedRadio } from './simulatedRadio';
import { type Radio, type RadioClient, RadioError } from './types';

export { simulateDevices } from './simulatedRadio';
export * from './types';

/** What goes on with the next client, until its user stops it. */
interface Watch {
  start: (client: RadioClient) => () => void;
  stop: () => void;
}

let client: RadioClient | undefined;
let users = 0;
const watches = new Set<Watch>();

const openClient = () => (areSimulationsAllowed() ? openSimulatedRadio() : openPhoneRadio());

const watch = (start: Watch['start']) => {
  const started: Watch = { start, stop: client ? start(client) : () => undefined };
  watches.add(started);
  return () => {
    watches.delete(started);
    started.stop();
  };
};

/** Every client is asked anew, so that nobody talks to one that has ended. */
const getClient = async () => {
  if (!client) throw new RadioError('disconnected');
  return client;
};

const radio: Radio = {
  watchState: (listener) => watch((current) => current.watchState(listener)),
  scan: (services, listener) => watch((current) => current.scan(services, listener)),
  connect: async (deviceId) => (await getClient()).connect(deviceId),
  disconnect: async (deviceId) => (await getClient()).disconnect(deviceId),
  read: async (address) => (await getClient()).read(address),
  write: async (address, value) => (await getClient()).write(address, value),
  notify: (address, listener) => client?.notify(address, listener) ?? (() => undefined),
};

/** Ends all connections; states and scans are watched on with the new client. */
const renew = () => {
  if (!client) return;
  for (const { stop } of watches) stop();
  client.close();
  client = openClient();
  for (const watched of watches) watched.stop = watched.start(client);
};

/**
 * The phone's Bluetooth, until `release` is called. All users share one client, as a phone has but one; it ends with the
 * last of them. `renew` makes it anew for everybody, after a connection that has failed.
 */
export const takeRadio = () => {
  client ??= openClient();
  users++;
  let isReleased = false;
  return {
    radio,
    renew,
    release() {
      if (isReleased) return;
      isReleased = true;
      users--;
      if (users > 0) return;
      client?.close();
      client = undefined;
    },
  };
};
