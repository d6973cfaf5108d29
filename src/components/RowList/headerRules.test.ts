import { followScroll, openHeader, shiftOf } from './headerRules';

/** By how much the header is moved up after each of these scroll positions, and the height that is then there to show. */
const scroll = (height: number, step: number, offsets: number[]) => {
  let state = openHeader({ height, step });
  return offsets.map((offset) => {
    state = followScroll(state, offset, { height, step });
    return [shiftOf(state), state.extent];
  });
};

test('the header leaves with the list, and comes back within its own height', () => {
  const shifts = scroll(100, 100, [40, 100, 500, 480, 420, 380, 200, 230, 400, 350, -20]).map(([shift]) => shift);
  expect(shifts).toEqual([40, 100, 100, 100, 40, 0, 0, 0, 100, 100, 0]);
});

test('far from the top a part of the header comes back, near it all of it', () => {
  expect(scroll(300, 100, [600, 590, 400, 150, 0])).toEqual([
    [300, 300],
    [100, 100],
    [0, 100],
    [150, 300],
    [0, 300],
  ]);
});
