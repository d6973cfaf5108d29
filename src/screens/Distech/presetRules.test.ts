/*
 * Tests how presets are compared, sent to a room and shown, along with the pictures for slats and
 * the defaults for missing data. The presets are built from one full set of settings, so each case
 * names just what differs. The test that sends values reads them back from the shared command
 * buffer and has to empty it afterwards.
 */
import { BlindConfigurationMode as Blinds, TemperatureSetpointMode, TemperatureUnit } from '~/platform/kits/distech';
import { setConfigToState } from './controllerData';
import { GTBEventStatus } from './link/bridgeEvent';
import { GTBKeys } from './link/GTBBridge';
import { getPresetLines } from './presetLines';
import { type ControllerPreset, compareConfig, getUnit, updateControllerWithFavConfiguration } from './presetRules';
import { getRotationIcon } from './rotations';

/**
 * The values are spread before the settings, so they can't replace the settings as a whole.
 */
const createPreset = (settings: Partial<ControllerPreset['settings']> = {}, values = {}): ControllerPreset => ({
  _id: 'Preset',
  ...values,
  settings: {
    hasLight: true,
    hasBlinds: true,
    hasFan: true,
    hasTemperature: true,
    temperatureMode: TemperatureSetpointMode.Absolute,
    temperatureUnit: TemperatureUnit.Celsius,
    blindMode: Blinds.InfiniteRotations,
    hasGlobalLightsControl: true,
    hasAnalogFan: false,
    hasDimmableLights: true,
    ...settings,
  },
});

// The second column lists the flags that turn false. A difference in blinds also rules out the
// rotation, which depends on both settings. The control for all lights isn't compared, so its row
// expects no difference.
test.each([
  [{}, []],
  [{ hasDimmableLights: false }, ['hasSameLightConfig']],
  [{ temperatureUnit: TemperatureUnit.Fahrenheit }, ['hasSameTemperatureConfig']],
  [{ hasAnalogFan: true }, ['hasSameFanConfig']],
  [{ blindMode: Blinds.PositiveRotations }, ['hasSameRotationConfig']],
  [{ hasBlinds: false }, ['hasSameBlindConfig', 'hasSameRotationConfig']],
  [{ hasGlobalLightsControl: false }, []],
])('a preset for a room with %j doesn’t fit in %j', (settings, differing) => {
  // Both directions are checked because compareConfig looks at the blind mode of its first
  // argument alone to see whether slats can turn. None of these rows has fixed slats, so the order
  // must not matter.
  for (const flags of [
    compareConfig(createPreset(), createPreset(settings)),
    compareConfig(createPreset(settings), createPreset()),
  ]) {
    expect(
      Object.entries(flags)
        .flatMap(([flag, isSame]) => (isSame ? [] : [flag]))
        .sort(),
    ).toEqual(differing);
  }
});

// The two presets are identical, yet the rotation doesn't match, because fixed slats can't take an
// angle. Without a second preset there is nothing to compare and all five flags are true, even for
// fixed slats.
test('slats that can’t turn never match, but blinds that aren’t there do', () => {
  const still = createPreset({ hasBlinds: false, blindMode: Blinds.NoRotations });
  expect(compareConfig(still, still)).toMatchObject({ hasSameBlindConfig: true, hasSameRotationConfig: false });
  expect(Object.values(compareConfig(still))).toEqual([true, true, true, true, true]);
});

// A fan speed of 0 is sent, a rotation of null is not, and the values that the preset doesn't have
// are skipped. The fan comes before the temperature because the values are sent in that order.
test('a preset asks for its values, 0 too, and for nothing that it lacks', () => {
  const preset = createPreset({}, { fanSpeed: 0, globalBlindRotation: null, temperatureSetpoint: 21 });
  updateControllerWithFavConfiguration(createPreset(), preset);
  expect(GTBKeys.callBuffer.map(({ awaitingReturnStatus: [success] }) => success)).toEqual([
    GTBEventStatus.write_payload_fan_speed_SUCCESS,
    GTBEventStatus.write_payload_global_tempreature_setpoint_SUCCESS,
  ]);
  // The buffer belongs to the shared GTBKeys, so these commands would otherwise still be there for
  // a later test.
  GTBKeys.cleanBuffer();
});

// With infinite rotations, -60 lies between -90 and -45 and takes the picture of -45. 100 fits no
// range and falls back to the picture of 0, as does any angle when the slats can't turn. With
// positive rotations, -30 is below 30 and counts as 0.
test.each([
  [-90, Blinds.InfiniteRotations, 'blind_rotation-90'],
  [-60, Blinds.InfiniteRotations, 'blind_rotation-45'],
  [45, Blinds.InfiniteRotations, 'blind_rotation45'],
  [90, Blinds.InfiniteRotations, 'blind_rotation90'],
  [100, Blinds.InfiniteRotations, 'blind_rotation0'],
  [-30, Blinds.PositiveRotations, 'blind_rotation0'],
  [30, Blinds.PositiveRotations, 'blind_rotation30'],
  [60, Blinds.PositiveRotations, 'blind_rotation45'],
  [45, Blinds.NoRotations, 'blind_rotation0'],
])('slats at %d degrees in mode %d look like %s', (angle, mode, image) => {
  expect(getRotationIcon(angle, mode)).toBe(image);
});

// toEqual ignores keys that are undefined, so the second case accepts a result that has such keys.
test('a missing list is an empty one, a missing unit an empty text', () => {
  const event = { status: GTBEventStatus.BlindConfiguration_FOUND, data: {} };
  expect(setConfigToState(event)).toEqual({ blindConfig: [] });
  expect(setConfigToState({ status: GTBEventStatus.ActionLiveData_FOUND, data: {} })).toEqual({});
  expect(getUnit()).toBe('');
});

// The preset holds an offset and a fan percentage, the room an absolute temperature and fan steps,
// so those two lines aren't usable. The blind settings agree, so the rotation is. Light and blind
// level have no value and no line.
test('a preset shows its values, and which of them the room can’t take', () => {
  const offset = { temperatureMode: TemperatureSetpointMode.Relative, hasAnalogFan: true };
  const preset = createPreset(offset, { temperatureSetpoint: 1.5, fanSpeed: 0, globalBlindRotation: 60 });
  expect(getPresetLines(preset, createPreset()).map(({ text, isUsable }) => [text, isUsable])).toEqual([
    ['+1.5 °C', false],
    ['60 °', true],
    ['0 %', false],
  ]);
});
