import { numberFormat } from '~/core/texts';
import { type GlobalConfiguration, TemperatureSetpointMode } from '~/platform/kits/distech';
import { getUnit } from '../presetRules';

/** The picture of the next ten that isn't below the level. */
export const getBlindImage = (level: number) => `blind_${Math.ceil(level / 10) * 10}`;

export const getFanImages = (speed: number, stepCount: number) => {
  if (speed === 0) return 'fanSpeedZero';
  const step = stepCount === 0 ? 1 + Number(speed >= 50) + Number(speed >= 100) : speed;
  if (step === 1) return 'fanSpeedOne';
  return step === 2 ? 'fanSpeedTwo' : 'fanSpeedThree';
};

/** What a slider for the temperature can move by: whole numbers, or tenths. */
export const getSliderStep = (step?: number) => {
  if (step === undefined || !Number.isFinite(step)) return 1;
  return Number.isInteger(step) ? step : Math.round(step * 10) / 10;
};

/** With one decimal. */
export const writeDegrees = (degrees: number) =>
  numberFormat(degrees, { minimumFractionDigits: 1, maximumFractionDigits: 1 });

export const getSetpointText = (
  setpoint: number,
  { temperatureSetpointMode, temperatureUnit }: GlobalConfiguration,
) => {
  const sign = temperatureSetpointMode === TemperatureSetpointMode.Relative && setpoint > 0 ? '+' : '';
  return `(${sign}${writeDegrees(setpoint)}${getUnit(temperatureUnit)})`;
};

/** A set point outside the room's bounds, too high ones included, is to become the lowest. */
export const getCorrection = (setpoint?: number | null, config?: GlobalConfiguration) => {
  const { temperatureMinimumSetpoint: lowest, temperatureMaximumSetpoint: highest } = config ?? {};
  // Null would count as 0 here, and the room get another temperature unasked.
  if (typeof setpoint !== 'number' || typeof lowest !== 'number' || typeof highest !== 'number') return undefined;
  return setpoint < lowest || setpoint > highest ? lowest : undefined;
};
