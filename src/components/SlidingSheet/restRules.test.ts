import { chooseRest, getHeights } from './restRules';

test('heights are parts of the room, and never more than all of it', () => {
  expect(getHeights(['12%', 420, '100%'], 400)).toEqual([48, 400, 400]);
});

test.each([
  ['let go near the upper height', { shown: 700, speed: 0 }, 1],
  ['let go near the lower one', { shown: 500, speed: 0 }, 0],
  ['thrown up from below', { shown: 450, speed: 1500 }, 1],
  ['thrown down from above', { shown: 750, speed: -1500 }, 0],
  ['pulled far down', { shown: 150, speed: 0 }, -1],
  ['thrown out', { shown: 380, speed: -2000 }, -1],
])('a sheet that is %s', (_, release, rest) => {
  expect(chooseRest({ ...release, heights: [400, 800], canClose: true })).toBe(rest);
  expect(chooseRest({ ...release, heights: [400, 800], canClose: false })).toBe(Math.max(rest, 0));
});
