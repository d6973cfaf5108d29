import { BleErrorCode, BleManager } from 'react-native-ble-plx';
import { type AdapterState, type RadioClient, RadioError } from './types';

const disconnected: BleErrorCode[] = [BleErrorCode.DeviceDisconnected, BleErrorCode.DeviceNotConnected];

const toError = (error: unknown) => {
  const code = (error as { errorCode?: BleErrorCode } | null)?.errorCode;
  if (code !== undefined && disconnected.includes(code)) return new RadioError('disconnected', error);
  return new RadioError(code === BleErrorCode.LocationServicesDisabled ? 'locationOff' : 'other', error);
};

const told = <Result>(operation: Promise<Result>) =>
  operation.catch((error) => {
    throw toError(error);
  });

export const openPhoneRadio = (): RadioClient => {
  const manager = new BleManager();
  const find = async (deviceId: string) => {
    const [device] = await manager.devices([deviceId]);
    if (!device) throw new RadioError('disconnected');
    return device.discoverAllServicesAndCharacteristics();
  };
  return {
    watchState(listener) {
      const subscription = manager.onStateChange((state) => listener(state as AdapterState), true);
      return () => subscription.remove();
    },
    scan(services, listener) {
      const options = { allowDuplicates: true };
      void manager.startDeviceScan(services, options, (error, device) => listener(error && toError(error), device));
      return () => void manager.stopDeviceScan();
    },
    connect: (deviceId) => told(manager.connectToDevice(deviceId)),
    disconnect: async (deviceId) => {
      await told(manager.cancelDeviceConnection(deviceId));
    },
    read: ({ deviceId, service, characteristic }) =>
      told(find(deviceId).then((device) => device.readCharacteristicForService(service, characteristic))),
    write: async ({ deviceId, service, characteristic }, value) => {
      const device = await told(find(deviceId));
      await told(device.writeCharacteristicWithResponseForService(service, characteristic, value));
    },
    notify({ deviceId, service, characteristic }, listener) {
      let stop: () => void = () => undefined;
      let isOver = false;
      find(deviceId)
        .then((device) => {
          if (isOver) return;
          const subscription = device.monitorCharacteristicForService(service, characteristic, (error, heard) =>
            listener(error && toError(error), heard),
          );
          stop = () => subscription.remove();
        })
        .catch((error) => listener(toError(error), null));
      return () => {
        isOver = true;
        stop();
      };
    },
    close: () => void manager.destroy(),
  };
};
