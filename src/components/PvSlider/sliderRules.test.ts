import { getBounds, getKeyStep, getPercentage, roundNumber } from './sliderRules';

test.each([
  [31, 10, 40],
  [51, 25, 75],
  [21.26, 0.5, 21.5],
  [21.26, 0.1, 21.3],
  [21.26, 5, 21],
  [2.5, 1, 3],
  [-2.5, 1, -2],
])('%f in steps of %f is %f', (value, step, rounded) => {
  expect(roundNumber(value, step)).toBe(rounded);
});

test.each([0.1, 0.2, 0.3, 0.5, 1, 2, 5, 10, 25])('a key moves a value in steps of %f up and down again', (step) => {
  const up = roundNumber(50 + getKeyStep(step), step);
  expect(up).toBeGreaterThan(50);
  expect(roundNumber(up - getKeyStep(step), step)).toBe(50);
});

test('handles keep apart, and a range without length has a place for its handle', () => {
  const range = { min: 0, max: 10 };
  expect(getBounds([2, 8], 0, range)).toEqual({ min: 0, max: 7 });
  expect(getBounds([2, 8], 1, range)).toEqual({ min: 3, max: 10 });
  expect(getBounds([2], 0, range)).toEqual(range);
  expect(getPercentage(5, { min: 5, max: 5 })).toBe(0);
});
