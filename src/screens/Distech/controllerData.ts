/*
 * Carries values between the Bluetooth link and the kit, in both directions. What is read goes
 * through `readCallback` to `GTBKeys`, which decodes it and reports an event; `setConfigToState`
 * turns that event into a piece of state for the caller to merge. A command goes the other way:
 * its event holds a payload, which `sendPayload` writes. No state is kept here, so the UUIDs and
 * the device have to be passed in.
 */
import type { Characteristic, RadioDevice } from '~/platform/bluetooth';
import type {
  ActionConfiguration,
  BlindConfiguration,
  BlindLiveData,
  GlobalConfiguration,
  GlobalLiveData,
  LightConfiguration,
  LightLiveData,
  UuidProvider,
} from '~/platform/kits/distech';
import { type BridgeEvent, GTBEventStatus } from './link/bridgeEvent';
import { GTBKeys } from './link/GTBBridge';
import { PvBleManager } from './link/PvBluetoothManager';

/** What the screens keep of a controller. */
export interface ControllerState {
  globalConfig?: GlobalConfiguration;
  /**
   * A missing group is `null`, so the others keep their index.
   */
  blindConfig?: (BlindConfiguration | null)[];
  lightConfig?: (LightConfiguration | null)[];
  actionConfig?: ActionConfiguration[];
  globalLiveConfig?: GlobalLiveData;
  blindLiveConfig?: BlindLiveData;
  lightLiveConfig?: LightLiveData;
}

/** What an event brings into the state: one record at most. */
export const setConfigToState = (event?: BridgeEvent): ControllerState => {
  switch (event?.status) {
    case GTBEventStatus.GlobalConfiguration_FOUND:
      return { globalConfig: event.data };
    case GTBEventStatus.BlindConfiguration_FOUND:
      // An empty list means that the record was read and names no blinds; `undefined` in the state
      // means that it wasn't read yet.
      return { blindConfig: event.data.blind_config ?? [] };
    case GTBEventStatus.LightConfiguration_FOUND:
      return { lightConfig: event.data.light_config ?? [] };
    case GTBEventStatus.ActionConfiguration_FOUND:
      return { actionConfig: event.data.action_config ?? [] };
    case GTBEventStatus.GlobalLiveData_FOUND:
      return { globalLiveConfig: event.data };
    case GTBEventStatus.BlindLiveData_FOUND:
      return { blindLiveConfig: event.data };
    case GTBEventStatus.LightLiveData_FOUND:
      return { lightLiveConfig: event.data };
    default:
      // Merging this changes nothing, so a caller can pass in any event.
      return {};
  }
};

/** Has the kit decode what was read: the bridge tells it. */
export const readCallback = (characteristic?: Characteristic | null, uuidProvider?: UuidProvider) => {
  if (characteristic?.value && uuidProvider) GTBKeys.parseConfigWithUuid(uuidProvider, characteristic);
};

const readAll = (uuids: UuidProvider, device: RadioDevice, service: string, characteristics: string[]) => {
  // Requests go out in the order of the list, without waiting here for the one before.
  for (const characteristic of characteristics) {
    PvBleManager.readCharacteristics(device, service, characteristic, (read) => readCallback(read, uuids));
  }
};

/** Reads how the room is built. */
export const getConfigsForDevice = (uuids?: UuidProvider, device?: RadioDevice) => {
  if (!uuids || !device) return;
  const { c_global_config_uuid, c_blinds_config_uuid, c_action_config_uuid, c_lights_config_uuid } = uuids;
  const all = [c_global_config_uuid, c_blinds_config_uuid, c_action_config_uuid, c_lights_config_uuid];
  readAll(uuids, device, uuids.s_config_uuid, all);
};

/**
 * Reading and monitoring share this list. Lights come last, so their record marks the end of a
 * full read.
 */
const getLiveUuids = (uuids: UuidProvider) => [
  uuids.c_global_live_uuid,
  uuids.c_blinds_live_uuid,
  uuids.c_action_live_uuid,
  uuids.c_lights_live_uuid,
];

/** Reads the values that the room has now. */
export const getLiveConfigForDevice = (uuids?: UuidProvider, device?: RadioDevice) => {
  if (uuids && device) readAll(uuids, device, uuids.s_live_uuid, getLiveUuids(uuids));
};

/** Reads each value again that the room changes, until `closeMonitorCharacteristicListener`. */
export const monitorData = (uuids?: UuidProvider, device?: RadioDevice) => {
  if (!uuids || !device) return;
  // The notification only tells which value changed; that one is read again and takes the usual
  // way through the kit.
  PvBleManager.monitorCharacteristic(device, uuids.s_live_uuid, getLiveUuids(uuids), ({ serviceUUID, uuid }) =>
    readAll(uuids, device, serviceUUID, [uuid]),
  );
};

/** Writes a command that the kit made. `onEnd` is called in any case. */
export const sendPayload = (payload?: string, uuids?: UuidProvider, device?: RadioDevice, onEnd?: () => void) => {
  // An event without a payload, such as that of a number the kit refuses, must still reach
  // `onEnd`, or its command would stay in the buffer and hold up the rest.
  if (!payload || !uuids || !device) return onEnd?.();
  void PvBleManager.sendCharacteristic(device, uuids.s_write_uuid, uuids.c_write_uuid, payload, onEnd);
};
