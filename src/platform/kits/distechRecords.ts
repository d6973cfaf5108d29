// The numbers are the kit's.

export const AutoMode = { NotSupported: 0, Off: 1, Full: 2 } as const;
export type AutoMode = (typeof AutoMode)[keyof typeof AutoMode];

/** How far slats turn: not at all, from 0 to 90 degrees, or from -90 to 90. */
export const BlindConfigurationMode = { NoRotations: 0, PositiveRotations: 1, InfiniteRotations: 2 } as const;
export type BlindConfigurationMode = (typeof BlindConfigurationMode)[keyof typeof BlindConfigurationMode];

export const TemperatureUnit = { Celsius: 0, Fahrenheit: 1 } as const;
export type TemperatureUnit = (typeof TemperatureUnit)[keyof typeof TemperatureUnit];

/** A relative set point is an offset. */
export const TemperatureSetpointMode = { Absolute: 0, Relative: 1 } as const;
export type TemperatureSetpointMode = (typeof TemperatureSetpointMode)[keyof typeof TemperatureSetpointMode];

/** What a controller says of itself to everybody near. */
export interface AccessPoint {
  support_light: boolean;
  support_temperature: boolean;
  support_blind: boolean;
  support_fan: boolean;
  support_action: boolean;
  revision: number;
}

/** Where the values of a controller are: its services (`s_`) and their characteristics (`c_`). */
export interface UuidProvider {
  s_config_uuid: string;
  c_global_config_uuid: string;
  c_blinds_config_uuid: string;
  c_action_config_uuid: string;
  c_lights_config_uuid: string;
  s_live_uuid: string;
  c_global_live_uuid: string;
  c_blinds_live_uuid: string;
  c_action_live_uuid: string;
  c_lights_live_uuid: string;
  s_write_uuid: string;
  c_write_uuid: string;
}

export interface GlobalConfiguration {
  temperatureSetpointMode: TemperatureSetpointMode;
  temperatureUnit: TemperatureUnit;
  temperatureMinimumSetpoint: number;
  temperatureMaximumSetpoint: number;
  temperatureSetpointStep: number;
  hasAmbiantTemperature: boolean;
  blindConfigurationMode: BlindConfigurationMode;
  hasGlobaLightControls: boolean;
  /** 0 for a fan that is set in percent. */
  fanStepCount: number;
}

/** A group of blinds; its place in the list is its index. */
export interface BlindConfiguration {
  groupName: string;
  isAutoSupported: boolean;
  blindConfiguration: BlindConfigurationMode;
}

/** A group of lights; its place in the list is its index. */
export interface LightConfiguration {
  groupName: string;
  isDimmable: boolean;
  isAutoSupported: boolean;
}

export type ActionConfiguration = Record<string, unknown>;

/** A controller leaves out what its room doesn't have. */
export interface GlobalLiveData {
  ambientTemperature?: number;
  temperatureSetpoint?: number;
  /** In percent, or the number of the step. */
  fanSpeed?: number;
  fanSpeedAutoMode: AutoMode;
}

export interface BlindGroupLiveData {
  groupIndex: number;
  level: number;
  levelAutoMode: AutoMode;
  /** In degrees. */
  rotation?: number;
}

export interface BlindLiveData {
  /** From 0, open, to 100. */
  globalBlindLevel?: number;
  globalBlindLevelAutoMode: AutoMode;
  /** In degrees. */
  globalBlindRotation?: number | null;
  blind_group_live_config?: BlindGroupLiveData[];
}

export interface LightGroupLiveData {
  groupIndex: number;
  intensity: number;
  autoMode: AutoMode;
}

export interface LightLiveData {
  /** From 0 to 100. */
  globalLightIntensity?: number;
  globalLightAutoMode: AutoMode;
  light_group_live_config?: LightGroupLiveData[];
}

/** What the value of a characteristic says, by the characteristic. */
export interface ControllerRecords {
  c_global_config_uuid: GlobalConfiguration;
  c_blinds_config_uuid: { blind_config?: BlindConfiguration[] };
  c_action_config_uuid: { action_config?: ActionConfiguration[] };
  c_lights_config_uuid: { light_config?: LightConfiguration[] };
  c_global_live_uuid: GlobalLiveData;
  c_blinds_live_uuid: BlindLiveData;
  c_action_live_uuid: Record<string, unknown>;
  c_lights_live_uuid: LightLiveData;
}
