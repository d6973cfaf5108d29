import { arrayRotateOneItem, deepCopy, isEqual, removeDuplicates } from './index';

test('a copy shares nothing with its original', () => {
  class Visit {
    date = new Date(0);
    guests = [{ name: 'Ada' }];
  }
  const visit = new Visit();
  const copy = deepCopy(visit);
  expect(copy).toEqual(visit);
  expect(copy).toBeInstanceOf(Visit);
  copy.guests[0] = { name: 'Bob' };
  copy.date.setTime(1);
  expect(visit).toEqual(new Visit());
});

test.each([
  [{ a: 1 }, { a: 1 }, true],
  [{ a: undefined }, { b: undefined }, false],
  [['x', 'y'], ['y', 'x'], false],
  [{ a: {} }, { a: {} }, false],
  [new Date(0), new Date(0), false],
  [null, {}, false],
  ['x', 'x', true],
])('%p equals %p: %p', (a, b, result) => {
  expect(isEqual(a, b)).toBe(result);
});

test('lists', () => {
  expect(removeDuplicates([{ a: 1 }, { a: 2 }, { a: 1 }])).toEqual([{ a: 1 }, { a: 2 }]);
  expect(arrayRotateOneItem([1, 2, 3])).toEqual([2, 3, 1]);
  expect(arrayRotateOneItem([1, 2, 3], true)).toEqual([3, 1, 2]);
});
