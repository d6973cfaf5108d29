/*
 * Plays a kit that answers by promises and stores one fact: whether the endpoint is set up. Set-up
 * and termination change it, and it outlives a reload. Bluetooth starts as on and follows the
 * tester's switch; registering and scanning succeed without changing anything.
 */
import type { MobileKeysCalls } from './mobileKeys';
import { openMemory } from './simulatedMemory';
import { listenToTester } from './testers';

const memory = openMemory('mobileKeys', { isSetUp: false });

/** A phone with an endpoint of its own. It holds no keys: no lock is played for them. */
export const simulateMobileKeys = (): MobileKeysCalls => {
  let isBluetoothOn = true;
  const terminateEndpoint = () => memory.write({ isSetUp: false });
  listenToTester((action) => {
    if (action.kind === 'switch' && action.radio === 'bluetooth') isBluetoothOn = action.isOn;
    // Has the same effect as the kit's own call.
    if (action.kind === 'empty') void terminateEndpoint();
  });
  return {
    deviceHasBluetoothTurnedOn: async () => isBluetoothOn,
    deviceSupportsBluetoothLowEnergy: async () => true,
    isEndpointSetup: async () => (await memory.read()).isSetUp,
    setupEndpoint: () => memory.write({ isSetUp: true }),
    registerEndPoint: async () => undefined,
    getSeosKeys: async () => [],
    enableScanning: async () => undefined,
    stopScanning: async () => undefined,
    terminateEndpoint,
  };
};
