/*
 * Checks how findEntries chooses the entries that get rows and counts those that wait, and how
 * composeRows turns entries and prepended groups into keyed rows. Small helpers build index
 * entries from plain ids and reduce the result to a string of ids and a number, so that each case
 * fits on one line.
 */
import { composeRows, findEntries } from './feedRows';

/**
 * A leading minus marks a removal: '-b' becomes { itemId: 'b', removed: true }.
 */
const entries = (...ids: string[]) =>
  ids.map((id) => (id.startsWith('-') ? { itemId: id.slice(1), removed: true } : { itemId: id }));

const find = (current: string[], news: string[], revealed: string[] = [], autoreload = false) => {
  const state = { current: entries(...current), news: entries(...news), revealedIds: new Set(revealed) };
  const found = findEntries(state, autoreload);
  return [found.entries.map(({ itemId }) => itemId).join(' '), found.waiting];
};

// News are listed latest first. In ['b', '-b'] the return is therefore newer than the removal, and
// b counts as present: once revealed it moves to the top, until then it keeps its old row and
// counts as waiting.
test.each([
  ['news wait for the user', ['a', 'b'], ['d', 'c'], [], false, ['a b', 2]],
  ['news that were asked for stand above', ['a', 'b'], ['d', 'c'], ['c'], false, ['c a b', 1]],
  ['with automatic reloading all do', ['a', 'b'], ['d', 'c'], [], true, ['d c a b', 0]],
  ['a removal is no news', ['a', 'b'], ['-b'], [], false, ['a', 0]],
  ['what the list itself marks as removed is gone', ['a', '-b'], [], [], false, ['a', 0]],
  ['what came and went leaves nothing', ['a'], ['-c', '-c'], ['c'], false, ['a', 0]],
  ['what went and came back stands above only', ['a', 'b'], ['b', '-b'], ['b'], false, ['b a', 0]],
  ['until it is asked for, it stays where it was', ['a', 'b'], ['b', '-b'], [], false, ['a b', 1]],
])('%s', (_, current, news, revealed, autoreload, expected) => {
  expect(find(current, news, revealed, autoreload)).toEqual(expected);
});

test('a titled group without rows heads the entries, and goes with them', () => {
  // The second group has no data, so it is dropped when there are no entries.
  const groups = [{ title: 'Managers', data: [{ code: 'all' }] }, { title: 'Neighbours' }];
  const keys = (ids: string[]) => composeRows(entries(...ids), true, groups).map(({ key }) => key);
  expect(keys(['a'])).toEqual(['section 0', 'prepended 0 0', 'section 1', 'a']);
  expect(keys([])).toEqual(['section 0', 'prepended 0 0']);
});

test('an entry knows its neighbours, and the last one that nothing follows', () => {
  const [first, second] = entries('a', 'b');
  const items = (isComplete: boolean) =>
    composeRows(entries('a', 'b'), isComplete).map((row) => 'item' in row && row.item);
  expect(items(true)).toEqual([
    { itemId: 'a', prev: undefined, next: second, last: false },
    { itemId: 'b', prev: first, next: undefined, last: true },
  ]);
  // Without a next entry, b still isn't the last while the server has more pages.
  expect(items(false)[1]).toMatchObject({ last: false });
});
