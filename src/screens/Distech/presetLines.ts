/*
 * Turns a preset into the lines that describe it, each with a picture, a text and whether the
 * compared room can take the value. The flags come from one comparison of the two settings, and a
 * value that the preset lacks leaves no line.
 */
import { numberFormat } from '~/core/texts';
import { BlindConfigurationMode, TemperatureSetpointMode } from '~/platform/kits/distech';
import { type ControllerPreset, compareConfig, getUnit } from './presetRules';
import { getRotationIcon } from './rotations';

interface PresetLine {
  image: string;
  text: string;
  /** The room that it is compared with understands the value. */
  isUsable: boolean;
}

/** What a preset sets, value by value. */
export const getPresetLines = (preset: ControllerPreset, room?: ControllerPreset): PresetLine[] => {
  const { settings, globalLightIntensity, temperatureSetpoint, globalBlindLevel, globalBlindRotation } = preset;
  // Without a room to compare with, every flag is true and all lines are usable.
  const same = compareConfig(preset, room);
  // Gives a list of one line or none, so that the results can be spread into one list. 0 is a
  // value and gets its line; null and undefined don't.
  const getLine = (
    isThere: boolean,
    value: number | null | undefined,
    unit: string,
    image: string,
    isUsable: boolean,
  ) =>
    isThere && value !== undefined && value !== null
      ? [{ image, text: `${numberFormat(value)} ${unit}`, isUsable }]
      : [];

  const canTurn = settings.blindMode !== BlindConfigurationMode.NoRotations;
  const rotationIcon = getRotationIcon(globalBlindRotation, settings.blindMode);
  // An offset above 0 gets a plus sign, so 1.5 reads "+1.5 °C". A missing set point counts as 0 or
  // NaN here, and neither is above 0.
  const isRaised = settings.temperatureMode === TemperatureSetpointMode.Relative && Number(temperatureSetpoint) > 0;
  const temperature = getLine(
    settings.hasTemperature,
    temperatureSetpoint,
    getUnit(settings.temperatureUnit),
    'temp',
    same.hasSameTemperatureConfig,
  ).map((line) => (isRaised ? { ...line, text: `+${line.text}` } : line));
  // The order here is the order of the lines: light, temperature, blinds, rotation, fan.
  return [
    ...getLine(settings.hasLight, globalLightIntensity, '%', 'light', same.hasSameLightConfig),
    ...temperature,
    ...getLine(settings.hasBlinds, globalBlindLevel, '%', 'blinds', same.hasSameBlindConfig),
    ...getLine(canTurn, globalBlindRotation, '°', rotationIcon, same.hasSameRotationConfig),
    ...getLine(settings.hasFan, preset.fanSpeed, settings.hasAnalogFan ? '%' : '', 'fan', same.hasSameFanConfig),
  ];
};
