import { colors, themeColor } from './colors';

test.each([
  ['text', '#242542ff'],
  ['neutral', '#b4b6c2ff'],
  ['neutral-80', '#5e5f75ff'],
  ['neutral-a10', '#2425421c'],
  ['neutral-a100', '#242542ff'],
  ['danger-a10', '#f956321c'],
  ['accent-100', '#242542ff'],
  ['white-a100', '#ffffffff'],
  ['#E8E8EA', '#E8E8EA'],
])('%s is %s', (key, value) => {
  expect(themeColor(key)).toBe(value);
});

test('the palette is whole', () => {
  expect(Object.values(colors).filter((color) => !/^#[0-9a-f]{8}$/.test(color))).toEqual([]);
  expect(Object.keys(colors)).toHaveLength(170);
});
