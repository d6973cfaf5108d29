/*
 * Pins which typed fragments find one accented name, in either order, with punctuation taken
 * literally.
 */
import { matchUserName } from './matchUserName';

const ann = { profile: { firstname: 'Ann', lastname: 'Smíth (JR.)' } };

test.each([
  ['ann sm', true],
  ['smith a', true],
  ['MITH', true],
  ['Ann Smith (jr', true],
  ['a.n', false],
  ['ann x', false],
  ['', false],
])('%p finds Ann Smith: %p', (typed, isFound) => {
  expect(matchUserName(typed, ann)).toBe(isFound);
});
