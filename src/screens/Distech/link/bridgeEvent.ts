/*
 * Numbers everything the bridge can tell and ties each number to the shape of its data.
 * `GTBBridge` builds its events from these statuses, and whoever watches it compares `status` to
 * learn which `data` came along. The union of events is derived from the status names, so adding a
 * name changes the types with it. Names and numbers have to agree: the types recognise a command
 * by its `write_payload_` prefix, while `isWriteEvent` and `removeFromBuffer` go by the number,
 * from 100 upwards.
 */
import type { AccessPoint, ControllerRecords, UuidProvider } from '~/platform/kits/distech';

/** Commands stand at or above `write_payload_SUCCESS`, everything else below. */
export const GTBEventStatus = {
  /** Before anything has happened. */
  NONE: 0,
  UUID_SUCCESS: 1,
  UUID_ERROR: 2,
  ACCESS_POINT_FOUND: 3,
  ACCESS_POINT_ERROR: 4,
  IUuidProvider_FOUND: 5,
  IUuidProvider_ERROR: 6,
  GlobalConfiguration_FOUND: 10,
  GlobalConfiguration_ERROR: 11,
  BlindConfiguration_FOUND: 12,
  BlindConfiguration_ERROR: 13,
  LightConfiguration_FOUND: 14,
  LightConfiguration_ERROR: 15,
  ActionConfiguration_FOUND: 16,
  ActionConfiguration_ERROR: 17,
  GlobalLiveData_FOUND: 20,
  GlobalLiveData_ERROR: 21,
  BlindLiveData_FOUND: 22,
  BlindLiveData_ERROR: 23,
  LightLiveData_FOUND: 24,
  LightLiveData_ERROR: 25,
  ActionLiveData_FOUND: 26,
  ActionLiveData_ERROR: 27,
  write_payload_SUCCESS: 100,
  write_payload_global_light_intensity_SUCCESS: 101,
  write_payload_global_light_intensity_ERROR: 102,
  write_payload_global_light_to_AUTO_SUCCESS: 103,
  write_payload_global_light_to_AUTO_ERROR: 104,
  write_payload_global_blind_level_SUCCESS: 105,
  write_payload_global_blind_level_ERROR: 106,
  write_payload_global_blind_level_to_AUTO_SUCCESS: 107,
  write_payload_global_blind_level_to_AUTO_ERROR: 108,
  write_payload_global_blind_rotation_SUCCESS: 109,
  write_payload_global_blind_rotation_ERROR: 110,
  write_payload_global_blind_rotation_to_AUTO_SUCCESS: 111,
  write_payload_global_blind_rotation_to_AUTO_ERROR: 112,
  write_payload_groups_light_intensity_SUCCESS: 113,
  write_payload_groups_light_intensity_ERROR: 114,
  write_payload_groups_light_to_AUTO_SUCCESS: 115,
  write_payload_groups_light_to_AUTO_ERROR: 116,
  write_payload_groups_blind_level_SUCCESS: 117,
  write_payload_groups_blind_level_ERROR: 118,
  write_payload_groups_blind_level_to_AUTO_SUCCESS: 119,
  write_payload_groups_blind_level_to_AUTO_ERROR: 120,
  write_payload_groups_blind_rotation_SUCCESS: 121,
  write_payload_groups_blind_rotation_ERROR: 122,
  write_payload_groups_blind_rotation_to_AUTO_SUCCESS: 123,
  write_payload_groups_blind_rotation_to_AUTO_ERROR: 124,
  write_payload_global_tempreature_setpoint_SUCCESS: 125,
  write_payload_global_tempreature_setpoint_ERROR: 126,
  write_payload_fan_speed_SUCCESS: 127,
  write_payload_fan_speed_ERROR: 128,
  write_payload_fan_speed_to_AUTO_SUCCESS: 129,
  write_payload_fan_speed_to_AUTO_ERROR: 130,
} as const;
type StatusName = keyof typeof GTBEventStatus;
/**
 * Shares its name with the constant, so one import serves as value and as type. `as const` keeps
 * the numbers literal, which makes this a union of exact values instead of plain `number`.
 */
export type GTBEventStatus = (typeof GTBEventStatus)[StatusName];

/** Answers by their status; the commands' follow below. */
interface Records {
  UUID_SUCCESS: { uuids?: string[] };
  /** `position` and `manufacturerData` are those that were asked about. */
  ACCESS_POINT_FOUND: AccessPoint & { position: number; manufacturerData: string };
  IUuidProvider_FOUND: UuidProvider;
  /**
   * `parseConfigWithUuid` casts its result to `BridgeEvent`, so the compiler doesn't check that a
   * characteristic's status carries the record named here. This pairing and `characteristicStatus`
   * in the bridge must be changed together.
   */
  GlobalConfiguration_FOUND: ControllerRecords['c_global_config_uuid'];
  BlindConfiguration_FOUND: ControllerRecords['c_blinds_config_uuid'];
  LightConfiguration_FOUND: ControllerRecords['c_lights_config_uuid'];
  ActionConfiguration_FOUND: ControllerRecords['c_action_config_uuid'];
  GlobalLiveData_FOUND: ControllerRecords['c_global_live_uuid'];
  BlindLiveData_FOUND: ControllerRecords['c_blinds_live_uuid'];
  LightLiveData_FOUND: ControllerRecords['c_lights_live_uuid'];
  ActionLiveData_FOUND: ControllerRecords['c_action_live_uuid'];
}

/**
 * The pattern also takes in the bare `write_payload_SUCCESS`, which marks the lower bound of the
 * commands' numbers.
 */
type WriteStatusName = Extract<StatusName, `write_payload_${string}`>;
/**
 * What remains is `NONE` and the errors of the questions, which carry no data. A new answer that
 * isn't entered in `Records` lands here too, and its `data` is then typed as undefined.
 */
type EmptyStatusName = Exclude<StatusName, keyof Records | WriteStatusName>;

/**
 * Success and refusal share one shape, so the status alone doesn't narrow `payload`: a reader has
 * to check that it is there before writing.
 */
export interface WriteEvent {
  status: (typeof GTBEventStatus)[WriteStatusName];
  /** The bytes to write, in base64; none after a refusal. */
  data: { payload?: string };
}

/** What the bridge tells. A comparison with a status of `GTBEventStatus` also tells TypeScript what `data` is. */
export type BridgeEvent =
  | { [Name in keyof Records]: { status: (typeof GTBEventStatus)[Name]; data: Records[Name] } }[keyof Records]
  | WriteEvent
  | { status: (typeof GTBEventStatus)[EmptyStatusName]; data?: undefined };

/** Whether an event is a command that wants to be written. */
export const isWriteEvent = (event: BridgeEvent): event is WriteEvent =>
  event.status >= GTBEventStatus.write_payload_SUCCESS;
