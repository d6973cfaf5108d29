import type {
  AccessPoint,
  ActionConfiguration,
  BlindConfiguration,
  BlindLiveData,
  GlobalConfiguration,
  GlobalLiveData,
  LightConfiguration,
  LightLiveData,
  UuidProvider,
} from '~/platform/kits/distech';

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
export type GTBEventStatus = (typeof GTBEventStatus)[StatusName];

/** Answers by their status; the commands' follow below. */
interface Records {
  UUID_SUCCESS: { uuids?: string[] };
  /** `position` and `manufacturerData` are those that were asked about. */
  ACCESS_POINT_FOUND: AccessPoint & { position: number; manufacturerData: string };
  IUuidProvider_FOUND: UuidProvider;
  GlobalConfiguration_FOUND: GlobalConfiguration;
  BlindConfiguration_FOUND: { blind_config?: BlindConfiguration[] };
  LightConfiguration_FOUND: { light_config?: LightConfiguration[] };
  ActionConfiguration_FOUND: { action_config?: ActionConfiguration[] };
  GlobalLiveData_FOUND: GlobalLiveData;
  BlindLiveData_FOUND: BlindLiveData;
  LightLiveData_FOUND: LightLiveData;
  ActionLiveData_FOUND: Record<string, unknown>;
}

type WriteStatusName = Extract<StatusName, `write_payload_${string}`>;
type EmptyStatusName = Exclude<StatusName, keyof Records | WriteStatusName>;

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
