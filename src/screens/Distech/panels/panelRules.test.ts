/*
 * Pins down the rounding, the fallbacks and the bounds that the panels rely on, as tables of
 * inputs and expected results.
 */
import { type GlobalConfiguration, TemperatureSetpointMode, TemperatureUnit } from '~/platform/kits/distech';
import { getBlindImage, getCorrection, getFanImages, getSetpointText, getSliderStep } from './panelRules';

const createConfig = (config: Partial<GlobalConfiguration> = {}) =>
  ({
    temperatureSetpointMode: TemperatureSetpointMode.Relative,
    temperatureUnit: TemperatureUnit.Celsius,
    temperatureMinimumSetpoint: 16,
    temperatureMaximumSetpoint: 28,
    ...config,
  }) as GlobalConfiguration;

// Levels go up to the next ten: 71 gives ceil(7.1) * 10 = 80, while 80 stays as it is.
test.each([
  [0, 'blind_0'],
  [5, 'blind_10'],
  [71, 'blind_80'],
  [80, 'blind_80'],
  [100, 'blind_100'],
])('blinds at %d look like %s', (level, image) => expect(getBlindImage(level)).toBe(image));

// With 0 steps the speed is a percentage: 50 passes one threshold and gives step 2, 100 passes
// both and gives 3. Otherwise the speed is the step itself, and 4 of 5 shares the last picture.
test.each([
  [0, 0, 'fanSpeedZero'],
  [49, 0, 'fanSpeedOne'],
  [50, 0, 'fanSpeedTwo'],
  [100, 0, 'fanSpeedThree'],
  [1, 5, 'fanSpeedOne'],
  [2, 3, 'fanSpeedTwo'],
  [4, 5, 'fanSpeedThree'],
])('a fan at %d of %d steps looks like %s', (speed, steps, image) => expect(getFanImages(speed, steps)).toBe(image));

// 0.25 becomes round(2.5) / 10 = 0.3.
test.each([
  [undefined, 1],
  [Number.NaN, 1],
  [2, 2],
  [0.5, 0.5],
  [0.25, 0.3],
])('a set point that moves by %s has a slider that moves by %d', (step, expected) =>
  expect(getSliderStep(step)).toBe(expected),
);

test.each([
  [1.5, {}, '(+1.5°C)'],
  [0, {}, '(0.0°C)'],
  [-2, { temperatureUnit: TemperatureUnit.Fahrenheit }, '(-2.0°F)'],
  [21.5, { temperatureSetpointMode: TemperatureSetpointMode.Absolute }, '(21.5°C)'],
])('a set point of %d reads %s', (setpoint, config, text) =>
  expect(getSetpointText(setpoint, createConfig(config))).toBe(text),
);

// 30 is above the maximum of 28 and still becomes 16, the lowest. Both bounds themselves are
// allowed.
test.each([
  [30, 16],
  [12, 16],
  [28, undefined],
  [undefined, undefined],
  [null, undefined],
])('a set point of %s is corrected to %s', (setpoint, expected) =>
  expect(getCorrection(setpoint, createConfig())).toBe(expected),
);
