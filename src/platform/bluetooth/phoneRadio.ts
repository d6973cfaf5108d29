import { BleErrorCode, BleManager, type Device } from 'react-native-ble-plx';
import { type AdapterState, type RadioClient, type RadioDevice, RadioError } from './types';

const disconnected: BleErrorCode[] = [BleErrorCode.DeviceDisconnected, BleErrorCode.DeviceNotConnected];

const toError = (error: unknown) => {
  if (error instanceof RadioError) return error;
  const code = (error as { errorCode?: BleErrorCode } | null)?.errorCode;
  if (code !== undefined && disconnected.includes(code)) return new RadioError('disconnected', error);
  return new RadioError(code === BleErrorCode.LocationServicesDisabled ? 'locationOff' : 'other', error);
};

const told = <Result>(operation: Promise<Result>) =>
  operation.catch((error) => {
    throw toError(error);
  });

const toDevice = ({ id, name, localName, manufacturerData, serviceUUIDs, rssi }: Device): RadioDevice => ({
  id,
  name,
  localName,
  manufacturerData,
  serviceUUIDs,
  rssi,
});

/** A manager that is made before the last one has ended would be that one. */
let lastEnd: Promise<unknown> = Promise.resolve();

export const openPhoneRadio = (): RadioClient => {
  const opening = lastEnd.then(() => new BleManager());
  const discovered = new Map<string, Promise<Device>>();
  /** The one scan that a phone has: a later one takes its place. */
  let scan = 0;

  /** Listens once the manager is there, unless that is no longer wanted. */
  const listen = (
    start: (manager: BleManager) => (() => void) | Promise<() => void>,
    fail: (error: unknown) => void,
  ) => {
    let isOver = false;
    const starting = opening.then((manager) => (isOver ? undefined : start(manager)));
    starting.catch((error) => {
      if (!isOver) fail(error);
    });
    return () => {
      isOver = true;
      starting.then((stop) => stop?.()).catch(() => undefined);
    };
  };

  const discover = (deviceId: string) => {
    const known = discovered.get(deviceId);
    if (known) return known;
    const discovering = opening.then((manager) => manager.discoverAllServicesAndCharacteristicsForDevice(deviceId));
    discovered.set(deviceId, discovering);
    discovering.catch(() => discovered.delete(deviceId));
    return discovering;
  };

  return {
    watchState: (listener) =>
      listen(
        (manager) => {
          const subscription = manager.onStateChange((state) => listener(state as AdapterState), true);
          return () => subscription.remove();
        },
        () => listener('Unsupported'),
      ),
    scan(services, listener) {
      const own = ++scan;
      const fail = (error: unknown) => listener(toError(error), null);
      return listen((manager) => {
        const hear = (error: unknown, device: Device | null) => {
          if (own !== scan) return;
          if (error) fail(error);
          else listener(null, device && toDevice(device));
        };
        manager.startDeviceScan(services, { allowDuplicates: true }, hear).catch(fail);
        return () => {
          if (own !== scan) return;
          scan++;
          manager.stopDeviceScan().catch(() => undefined);
        };
      }, fail);
    },
    async connect(deviceId) {
      discovered.delete(deviceId);
      const manager = await opening;
      return toDevice(await told(manager.connectToDevice(deviceId)));
    },
    async disconnect(deviceId) {
      discovered.delete(deviceId);
      const manager = await opening;
      await told(manager.cancelDeviceConnection(deviceId));
    },
    read: async ({ deviceId, service, characteristic }) => {
      const device = await told(discover(deviceId));
      return told(device.readCharacteristicForService(service, characteristic));
    },
    write: async ({ deviceId, service, characteristic }, value) => {
      const device = await told(discover(deviceId));
      await told(device.writeCharacteristicWithResponseForService(service, characteristic, value));
    },
    notify: ({ deviceId, service, characteristic }, listener) => {
      let isOver = false;
      const stop = listen(
        async () => {
          const device = await discover(deviceId);
          const subscription = device.monitorCharacteristicForService(service, characteristic, (error, heard) => {
            // Stopping is told as an error too.
            if (!isOver) listener(error && toError(error), heard);
          });
          return () => subscription.remove();
        },
        (error) => listener(toError(error), null),
      );
      return () => {
        isOver = true;
        stop();
      };
    },
    close() {
      lastEnd = opening.then((manager) => manager.destroy()).catch(() => undefined);
    },
  };
};
