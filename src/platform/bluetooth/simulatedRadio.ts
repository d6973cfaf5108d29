import { BehaviorSubject } from 'rxjs';
import { listenToTester } from '../kits/testers';
import { type AdapterState, type Radio, type RadioClient, RadioError } from './types';

const adapter = new BehaviorSubject<AdapterState>('PoweredOn');
let isLocationOn = true;
let isFollowing = false;

/** The tester switches Bluetooth and the location on and off. */
const follow = () => {
  if (isFollowing) return;
  isFollowing = true;
  listenToTester((action) => {
    if (action.kind !== 'switch') return;
    if (action.radio === 'bluetooth') adapter.next(action.isOn ? 'PoweredOn' : 'PoweredOff');
    if (action.radio === 'location') isLocationOn = action.isOn;
  });
};

type Devices = Omit<Radio, 'watchState'>;

const nobody: Devices = {
  scan: () => () => undefined,
  connect: () => Promise.reject(new RadioError('disconnected')),
  disconnect: async () => undefined,
  read: () => Promise.reject(new RadioError('disconnected')),
  write: () => Promise.reject(new RadioError('disconnected')),
  notify: () => () => undefined,
};
let devices = nobody;

/** Whoever simulates devices puts them within reach. */
export const simulateDevices = (simulated: Devices) => {
  devices = simulated;
};

export const openSimulatedRadio = (): RadioClient => {
  follow();
  const connected = new Set<string>();
  return {
    watchState(listener) {
      const subscription = adapter.subscribe(listener);
      return () => subscription.unsubscribe();
    },
    scan(services, listener) {
      if (adapter.value === 'PoweredOn' && isLocationOn) return devices.scan(services, listener);
      listener(new RadioError(isLocationOn ? 'other' : 'locationOff'), null);
      return () => undefined;
    },
    async connect(deviceId) {
      if (adapter.value !== 'PoweredOn') throw new RadioError('other');
      const device = await devices.connect(deviceId);
      connected.add(deviceId);
      return device;
    },
    async disconnect(deviceId) {
      connected.delete(deviceId);
      await devices.disconnect(deviceId);
    },
    read: (address) => devices.read(address),
    write: (address, value) => devices.write(address, value),
    notify: (address, listener) => devices.notify(address, listener),
    close() {
      for (const deviceId of connected) void devices.disconnect(deviceId).catch(() => undefined);
    },
  };
};
