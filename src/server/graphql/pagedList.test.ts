import { processUpdateSub } from './pagedList';

const item = (_id: string) => ({ _id });
const list = (ids: string[], count: number, pinned?: string) => ({
  list: { _id: 'forum', count, page: { items: ids.map(item) }, pinned: pinned ? { pinned: item(pinned) } : null },
});
const change = (update: object) => ({ subscriptionData: { data: { item: update } } });

test.each([
  ['a new item goes first', list(['a'], 1), { added: item('b') }, ['b', 'a'], 2],
  ['a known item changes nothing', list(['a'], 1), { added: item('a') }, ['a'], 1],
  ['a refused item changes nothing', list(['a'], 1), { added: item('refused') }, ['a'], 1],
  ['a removed item goes', list(['a', 'b'], 2), { removed: 'a' }, ['b'], 1],
  ['a removed item that was not loaded counts too', list(['a'], 25), { removed: 'z' }, ['a'], 24],
  ['the count never falls below zero', list([], 0), { removed: 'z' }, [], 0],
  ['a change can come before the list', undefined, { added: item('a') }, ['a'], 1],
])('live changes: %s', (_, previous, update, ids, count) => {
  const result = processUpdateSub<{ _id: string }>(({ _id }) => _id !== 'refused')(previous, change(update));
  expect(result.list?.page?.items?.map(({ _id }) => _id)).toEqual(ids);
  expect(result.list?.count).toBe(count);
});

test('live changes: a removed pin is cleared, another one stays', () => {
  const merge = processUpdateSub();
  expect(merge(list(['a'], 1, 'a'), change({ removed: 'a' })).list?.pinned).toBeNull();
  expect(merge(list(['a'], 1, 'b'), change({ removed: 'a' })).list?.pinned).toMatchObject({ pinned: { _id: 'b' } });
});
