import { type Radio, type RadioDevice, RadioError, simulateDevices } from '~/platform/bluetooth';
import { allowSimulations } from '~/platform/kits';
import { BleManagerReturnType as Status } from './bleEvent';
import { PvBleManager } from './PvBluetoothManager';

allowSimulations();
// No tester acts here, and listening for one would keep the test running.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

const lock: RadioDevice = { id: 'L', name: 'Lock', localName: null, manufacturerData: 'AA==' };
let hear: Parameters<Radio['scan']>[1] = () => undefined;
const devices = {
  scan: jest.fn((_, listener) => {
    hear = listener;
    return () => undefined;
  }),
  connect: jest.fn(async () => lock),
  disconnect: jest.fn(async () => undefined),
  read: jest.fn(async () => ({ uuid: 'C', value: 'AQ==' })),
  write: jest.fn(async () => undefined),
  notify: jest.fn(() => () => undefined),
};
simulateDevices(devices);

test('Bluetooth stays on for as long as one of its screens is there', () => {
  expect(PvBleManager.current.state.isPoweredOn).toBe(false);
  PvBleManager.init();
  PvBleManager.init();
  PvBleManager.monitorStateChange();
  expect(PvBleManager.current).toMatchObject({
    state: { isPoweredOn: true, isPoweredOff: false },
    status: Status.UNKNOWN,
  });
  PvBleManager.destroy();
  PvBleManager.startScanning();
  expect(devices.scan).toHaveBeenCalledTimes(1);
  PvBleManager.destroy();
  PvBleManager.startScanning();
  expect(devices.scan).toHaveBeenCalledTimes(1);
});

test('the record tells of devices that say who they are, of the connection, and of what went wrong', async () => {
  PvBleManager.init();
  PvBleManager.startScanning(['S']);
  hear(null, { ...lock, id: 'nameless', name: '' });
  hear(null, { ...lock, id: 'silent', manufacturerData: null });
  expect(PvBleManager.current.lastDeviceFound).toBeNull();
  hear(null, lock);
  expect(PvBleManager.current).toMatchObject({ lastDeviceFound: lock, status: Status.SCANNING_SUCCESS });
  hear(new RadioError('locationOff'), null);
  expect(PvBleManager.current).toMatchObject({ isScanning: false, error: { isLocationDisabled: true } });

  await PvBleManager.connectToDevice(lock);
  expect(PvBleManager.current).toMatchObject({
    pairedTo: lock,
    isConnecting: false,
    error: { isLocationDisabled: true },
  });
  devices.disconnect.mockRejectedValueOnce(new RadioError('other'));
  await PvBleManager.cancelDeviceConnection(lock);
  expect(PvBleManager.current).toMatchObject({
    pairedTo: null,
    error: { isDisconnected: true, isLocationDisabled: false },
    status: Status.DISCONNECTED_ERROR,
  });
  PvBleManager.destroy();
});
