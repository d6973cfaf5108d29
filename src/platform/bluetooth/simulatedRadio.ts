import { BehaviorSubject } from 'rxjs';
import { listenToTester } from '../kits/testers';
import { type AdapterState, type Radio, type RadioClient, RadioError } from './types';

const adapter = new BehaviorSubject<AdapterState>('PoweredOn');
let isFollowing = false;

/** The tester switches Bluetooth on and off. */
const follow = () => {
  if (isFollowing) return;
  isFollowing = true;
  listenToTester((action) => {
    if (action.kind === 'switch' && action.radio === 'bluetooth')
      adapter.next(action.isOn ? 'PoweredOn' : 'PoweredOff');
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
  return {
    ...devices,
    watchState(listener) {
      const subscription = adapter.subscribe(listener);
      return () => subscription.unsubscribe();
    },
    close: () => undefined,
  };
};
