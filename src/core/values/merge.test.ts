import { mergeList, mergeRecord } from './merge';

const opened = { title: 'Lift', text: 'Stands still', until: new Date(0) };

test('what the user left as it was follows the others', () => {
  const now = { title: 'Lift 2', text: 'Works', until: new Date(1) };
  expect(mergeRecord(opened, { ...opened, text: 'Moves' }, now)).toEqual({ ...now, text: 'Moves' });
  expect(mergeRecord(opened, { ...opened, text: 'Moves' }, now, ['text', 'until'])).toEqual({
    ...opened,
    title: 'Lift 2',
    text: 'Moves',
  });
});

test('a list keeps what others have added, changed and deleted, and what the user has', () => {
  const [a, b, c, d, e] = [...'abcde'].map((id) => ({ id, size: 1, note: '' }));
  const list = [a, b, c, d, e].filter((item) => item !== undefined);
  const edited = [
    { id: 'a', size: 1, note: 'mine' },
    { id: 'b', size: 1, note: '' },
    { id: 'd', size: 1, note: 'mine' },
    { id: 'e', size: 1, note: '' },
    { id: 'new', size: 0, note: '' },
  ];
  const now = [
    { id: 'a', size: 2, note: '' },
    { id: 'b', size: 2, note: '' },
    { id: 'c', size: 2, note: '' },
    { id: 'theirs', size: 2, note: '' },
  ];
  expect(mergeList(list, edited, now, ({ id }) => id)).toEqual([
    { id: 'a', size: 2, note: 'mine' },
    { id: 'b', size: 2, note: '' },
    { id: 'd', size: 1, note: 'mine' },
    { id: 'new', size: 0, note: '' },
    { id: 'theirs', size: 2, note: '' },
  ]);
});

test('what belongs together in an item is taken from one side', () => {
  const code = { id: 'a', discount: 10, unit: 'percent' };
  const merged = mergeList([code], [{ ...code, discount: 20 }], [{ ...code, unit: 'euro' }], ({ id }) => id, [
    'discount',
    'unit',
  ]);
  expect(merged).toEqual([{ ...code, discount: 20 }]);
});

test('what an earlier press has added is the same thing when it is sent again', () => {
  const now = [{ id: '1', name: 'Spring' }];
  expect(mergeList<{ id?: string; name: string }>([], [{ name: 'Spring' }], now, ({ id }) => id)).toEqual(now);
});
