import { applyOpacityColor, applySolidOpacityColor, convertRGBtoHEX } from './colors';

test('colours that let others through', () => {
  expect(applyOpacityColor('#FF0000')).toBe('rgba(255,0,0,0.2)');
  expect(applyOpacityColor('rgba(1, 2, 3, 0.5)', 50)).toBe('rgba(1,2,3,0.5)');
  expect(applySolidOpacityColor('#000000', 35)).toBe('rgb(165.75,165.75,165.75)');
  expect(convertRGBtoHEX('rgb(255, 0, 10)')).toBe('#ff000a');
});
