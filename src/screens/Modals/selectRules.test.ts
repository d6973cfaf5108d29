import { sortByLabel } from './selectRules';

test.each([
  [
    [100, 9, 20],
    [9, 20, 100],
  ],
  [
    ['b', 'a', 'C'],
    ['C', 'a', 'b'],
  ],
])('%j are listed as %j', (labels, sorted) => {
  expect(sortByLabel<{ label: string | number }>(labels.map((label) => ({ label }))).map(({ label }) => label)).toEqual(
    sorted,
  );
});
