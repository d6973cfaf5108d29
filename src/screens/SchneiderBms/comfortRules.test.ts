/*
 * Pins down the rules that choose the page of a device, limit the temperature steps and name the
 * picture of a blind.
 */
import { getAirSteps, getBlindPicture, getMovedBlindPicture, listPages } from './comfortRules';

/**
 * The type serves as the id too, and each pair becomes a measurement without a value.
 */
const device = (ontologyType: string, ...measurements: [type: string, isStibil: boolean | null][]) => ({
  id: ontologyType,
  ontologyType,
  name: null,
  deviceGroupId: null,
  measurements: measurements.map(([type, isStibil]) => ({
    id: type,
    type,
    isStibil,
    name: null,
    unit: null,
    value: null,
    isWritable: true,
  })),
});

// The light's luminosity is set by values, yet its main measurement decides for codes. The blind
// lacks its main measurement and so counts as set by values, as does the fan with null. "toString"
// guards against names that every object inherits.
test('a device has the page of its kind, and its main measurement says how it is set', () => {
  const pages = listPages([
    device('air_quality', ['co2', true]),
    device('lighting', ['lighting_lum_setpoint', false], ['lighting_command', true]),
    device('blind', ['blind_angle_setpoint', true]),
    device('fan', ['fan_command', null]),
    device('toString'),
  ]);
  expect(pages.map(({ kind, takesCodes }) => [kind, takesCodes])).toEqual([
    ['lighting', true],
    ['blind', false],
    ['fan', false],
  ]);
});

// Without a range the limits are 0 and 30, and standing on a limit blocks that direction.
test.each([
  ['17', { range: [17, 26] }, { canLower: false, canRaise: true }],
  ['26', { range: [17, 26] }, { canLower: true, canRaise: false }],
  ['0', { range: null }, { canLower: false, canRaise: true }],
  ['30', undefined, { canLower: true, canRaise: false }],
])('from %s degrees within %j', (value, settings, steps) => {
  expect(getAirSteps(value, settings)).toEqual(steps);
});

test('the picture of a blind is the nearest one, or follows its latest movement', () => {
  // 95 is 9.5 tens and rounds up to 100, 140 is held at 100, and an empty text counts as 0.
  expect(['0', '4', '33', '95', '140', ''].map(getBlindPicture)).toEqual(
    [0, 0, 30, 100, 100, 0].map((percent) => `blind_${percent}`),
  );
  const open = getMovedBlindPicture('BS_UP');
  expect(getMovedBlindPicture('BS_STOP', open)).toBe('blind_0');
  expect(getMovedBlindPicture('BS_STOP')).toBe('blind_50');
  // The former picture counts for a stop alone, not for an empty command.
  expect(getMovedBlindPicture('', open)).toBe('blind_50');
});
