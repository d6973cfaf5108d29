/*
 * Takes the current values of a room as a preset, compares presets by their settings and sends the
 * values of one to a room. The settings are stored with the values because the same number can
 * mean different things: a fan speed is a percentage in one room and a step in another. A value is
 * sent when the settings that give it its meaning agree and it is neither null nor undefined.
 */
import {
  type ActionConfiguration,
  BlindConfigurationMode,
  type BlindLiveData,
  type GlobalConfiguration,
  type GlobalLiveData,
  type LightLiveData,
  type TemperatureSetpointMode,
  TemperatureUnit,
} from '~/platform/kits/distech';
import type { ControllerState } from './controllerData';
import type { ControllerDevice } from './link/bleEvent';
import { GTBKeys } from './link/GTBBridge';

/** The values of a room under a name. What the room doesn't have is absent. */
export interface ControllerPreset
  extends Partial<Pick<BlindLiveData, 'globalBlindLevel' | 'globalBlindRotation' | 'blind_group_live_config'>>,
    Partial<Pick<LightLiveData, 'globalLightIntensity' | 'light_group_live_config'>>,
    Partial<Pick<GlobalLiveData, 'fanSpeed' | 'ambientTemperature' | 'temperatureSetpoint'>> {
  /** Its name. */
  _id: string;
  /** What the values mean in the room that they were taken from. */
  settings: {
    hasLight: boolean;
    hasBlinds: boolean;
    hasFan: boolean;
    hasTemperature: boolean;
    /**
     * Decides how the set point is to be read: as an offset such as +1.5 when relative, or as a
     * temperature such as 21.5.
     */
    temperatureMode: TemperatureSetpointMode;
    temperatureUnit: TemperatureUnit;
    blindMode: BlindConfigurationMode;
    /**
     * Stored with the preset, but compareConfig doesn't look at it.
     */
    hasGlobalLightsControl: boolean;
    /**
     * True for a room with 0 fan steps, where the speed is a percentage; otherwise the speed is
     * the number of a step.
     */
    hasAnalogFan: boolean;
    /**
     * True as soon as one light group can be dimmed, and false while the light configuration isn't
     * known.
     */
    hasDimmableLights: boolean;
  };
}

/** The current values of a room, or nothing before its configuration is known. */
export const createConfigObject = (
  name: string,
  device: ControllerDevice | undefined,
  _actionConfig: ActionConfiguration[] | undefined,
  globalConfig: GlobalConfiguration | undefined,
  _blindConfig: ControllerState['blindConfig'],
  lightConfig: ControllerState['lightConfig'],
  globalLiveConfig: GlobalLiveData | undefined,
  blindLiveConfig: BlindLiveData | undefined,
  lightLiveConfig: LightLiveData | undefined,
): ControllerPreset | undefined => {
  // The settings can't be filled in without both of these. The live values may still be missing:
  // they stay undefined here, and are skipped when the preset is shown or sent.
  if (!device || !globalConfig) return undefined;
  return {
    _id: name,
    globalBlindLevel: blindLiveConfig?.globalBlindLevel,
    globalBlindRotation: blindLiveConfig?.globalBlindRotation,
    blind_group_live_config: blindLiveConfig?.blind_group_live_config,
    globalLightIntensity: lightLiveConfig?.globalLightIntensity,
    light_group_live_config: lightLiveConfig?.light_group_live_config,
    fanSpeed: globalLiveConfig?.fanSpeed,
    ambientTemperature: globalLiveConfig?.ambientTemperature,
    temperatureSetpoint: globalLiveConfig?.temperatureSetpoint,
    settings: {
      // Presets of this module have always gone by the action flag.
      hasLight: device.support_action ?? false,
      hasBlinds: device.support_blind ?? false,
      hasFan: device.support_fan ?? false,
      hasTemperature: device.support_temperature ?? false,
      temperatureMode: globalConfig.temperatureSetpointMode,
      temperatureUnit: globalConfig.temperatureUnit,
      blindMode: globalConfig.blindConfigurationMode,
      hasGlobalLightsControl: globalConfig.hasGlobaLightControls,
      hasAnalogFan: globalConfig.fanStepCount === 0,
      hasDimmableLights: lightConfig?.some((group) => group?.isDimmable) ?? false,
    },
  };
};

/** Which values of one preset mean the same in the room of the other. Slats that can't turn never do. */
export const compareConfig = (preset: ControllerPreset, other?: ControllerPreset) => {
  // True when all the named settings are equal in both presets, or when there is no other preset.
  const haveSame = (...settings: (keyof ControllerPreset['settings'])[]) =>
    !other || settings.every((setting) => preset.settings[setting] === other.settings[setting]);
  // Looking at one side is enough: if just the other has fixed slats, the modes differ and the
  // rotation fails on that already.
  const canTurn = !other || preset.settings.blindMode !== BlindConfigurationMode.NoRotations;
  return {
    hasSameBlindConfig: haveSame('hasBlinds'),
    hasSameRotationConfig: haveSame('hasBlinds', 'blindMode') && canTurn,
    hasSameLightConfig: haveSame('hasLight', 'hasDimmableLights'),
    hasSameTemperatureConfig: haveSame('hasTemperature', 'temperatureMode', 'temperatureUnit'),
    hasSameFanConfig: haveSame('hasFan', 'hasAnalogFan'),
  };
};

/** Asks the room for the values of a preset, as far as it understands them. */
export const updateControllerWithFavConfiguration = (current?: ControllerPreset, preset?: ControllerPreset) => {
  // Without the current settings there is no telling what the room understands, so nothing is
  // sent.
  if (!current || !preset) return;
  const same = compareConfig(current, preset);
  // Checks for null and undefined rather than for a truthy value, since 0 is a real request:
  // lights off, or a fan that stands still.
  const set = (isSame: boolean, value: number | null | undefined, send: (value: number) => void) => {
    if (isSame && value !== undefined && value !== null) send(value);
  };
  // The commands are created in this order, which is also their order in the buffer of GTBKeys.
  set(same.hasSameBlindConfig, preset.globalBlindLevel, GTBKeys.createSetGlobalBlindLevelPayload);
  set(same.hasSameRotationConfig, preset.globalBlindRotation, GTBKeys.createSetGlobalBlindRotationPayload);
  set(same.hasSameLightConfig, preset.globalLightIntensity, GTBKeys.createSetGlobalLightIntensityPayload);
  // The flag says whether the speed is a percentage or a step. The preset's own flag will do,
  // since hasSameFanConfig has made sure that the room has the same one.
  set(same.hasSameFanConfig, preset.fanSpeed, (speed) =>
    GTBKeys.createSetFanSpeedPayload(speed, preset.settings.hasAnalogFan),
  );
  set(same.hasSameTemperatureConfig, preset.temperatureSetpoint, GTBKeys.createSetTemperatureSetpointPayload);
};

/**
 * A missing or unknown unit gives an empty text, so it can be put behind a number without a check.
 */
export const getUnit = (temperatureUnit?: TemperatureUnit) => {
  if (temperatureUnit === TemperatureUnit.Celsius) return '°C';
  return temperatureUnit === TemperatureUnit.Fahrenheit ? '°F' : '';
};
