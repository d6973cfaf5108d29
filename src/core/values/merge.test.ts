import { createListMerger, createMerger } from './merge';

const opened = { title: 'Lift', text: 'Stands still', until: new Date(0), day: { month: 5, date: 4 } };
const now = { title: 'Lift 2', text: 'Works', until: new Date(1), day: { month: 5, date: 6 } };

test.each([
  ['what the user left as it was', {}, now],
  ['what the user has changed', { text: 'Moves' }, { ...now, text: 'Moves' }],
  ['what the user has emptied', { text: undefined }, { ...now, text: undefined }],
  ['the same members in another order', { day: { date: 4, month: 5 } }, now],
  ['what belongs together', { until: new Date(2) }, { ...now, until: new Date(2), title: 'Lift' }],
])('%s', (_, changes, merged) => {
  expect(createMerger<Partial<typeof opened>>(opened, ['title', 'until'])({ ...opened, ...changes }, now)).toEqual(
    merged,
  );
});

test('what an earlier press may have saved can be taken back', () => {
  const merge = createMerger(opened);
  const sent = merge({ ...opened, title: 'Wrong' });
  expect(merge(opened, { ...sent, text: 'Works' })).toEqual({ ...opened, text: 'Works' });
});

const list = [...'abcde'].map((id) => ({ id, size: 1, note: '' }));
const [a, b, c, d] = list as [(typeof list)[0], (typeof list)[0], (typeof list)[0], (typeof list)[0]];
const theirs = { id: 'theirs', size: 2, note: '' };

test('a list keeps what others have added, changed and deleted, and what the user has', () => {
  const edited = [{ ...a, note: 'mine' }, b, { ...d, note: 'mine' }, { ...d, id: 'new' }, ...list.slice(4)];
  const merged = createListMerger(list, ({ id }) => id)(edited, [{ ...a, size: 2 }, { ...b, size: 2 }, c, theirs]);
  expect(merged).toEqual([
    { id: 'a', size: 2, note: 'mine' },
    { id: 'b', size: 2, note: '' },
    { id: 'd', size: 1, note: 'mine' },
    { id: 'new', size: 1, note: '' },
    theirs,
  ]);
});

test('what an earlier press may have added, changed or deleted in a list can be taken back', () => {
  const merge = createListMerger(list, ({ id }) => id);
  const sent = merge([{ ...a, note: 'wrong' }, ...list.slice(2), { ...a, id: 'new' }]);
  expect(merge(list, [...sent, theirs])).toEqual([...list, theirs]);
});
