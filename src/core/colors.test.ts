/*
 * Traces sample colours in hex and rgb notation through the conversions and the choice of readable
 * text.
 */
import { applyOpacityColor, applySolidOpacityColor, convertRGBtoHEX, getTextColor, getToneOn, isPale } from './colors';

test('colours that let others through', () => {
  expect(applyOpacityColor('#FF0000')).toBe('rgba(255,0,0,0.2)');
  // The colour's own opacity is dropped; the 0.5 in the result comes from the 50 percent.
  expect(applyOpacityColor('rgba(1, 2, 3, 0.5)', 50)).toBe('rgba(1,2,3,0.5)');
  // Black at 35 percent leaves 0.65 × 255 = 165.75 of white, unrounded.
  expect(applySolidOpacityColor('#000000', 35)).toBe('rgb(165.75,165.75,165.75)');
  expect(convertRGBtoHEX('rgb(255, 0, 10)')).toBe('#ff000a');
});

test('white text is given up on pale colours only', () => {
  const pale = ['#4CD964', '#FDB813', '#DFDFDF', 'rgb(255, 255, 255)'];
  expect(['#FE0900', '#002266', '#828585', ...pale].filter(isPale)).toEqual(pale);
});

test('a building may have a pale colour: text stays readable on it, and in it', () => {
  expect([getToneOn('#002266'), getTextColor('#002266')]).toEqual(['#fff', '#002266']);
  expect([getToneOn('#FDB813'), getTextColor('#FDB813')]).toEqual(['#232626', '#232626']);
});
