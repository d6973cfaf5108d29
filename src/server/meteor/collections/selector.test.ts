import { compileSelector } from './selector';

const day = (date: number) => new Date(2026, 0, date);
const document = {
  _id: 'a',
  name: 'Lift',
  count: 0,
  none: null,
  at: day(5),
  tags: ['old', 'loud'],
  condos: [{ id: 'c1' }, { id: 'c2', floor: 3 }],
  settings: { condoType: 'office', open: { from: 8 } },
};

test.each<[Record<string, unknown>, boolean]>([
  [{}, true],
  [{ _id: 'a', name: 'Lift' }, true],
  [{ _id: 'a', name: 'Door' }, false],
  // An id that isn't known yet is no document's.
  [{ _id: undefined }, false],
  [{ count: 0 }, true],
  [{ count: false }, false],
  [{ at: day(5) }, true],
  [{ 'settings.condoType': 'office' }, true],
  [{ settings: { condoType: 'office', open: { from: 8 } } }, true],
  [{ settings: { condoType: 'office' } }, false],
  // A list matches by one of its entries, and a path leads through lists.
  [{ tags: 'loud' }, true],
  [{ tags: ['old', 'loud'] }, true],
  [{ tags: { $ne: 'loud' } }, false],
  [{ 'condos.id': 'c2' }, true],
  [{ 'condos.id': 'c3' }, false],
  // Null and missing are the same, except for $exists.
  [{ none: null }, true],
  [{ missing: null }, true],
  [{ missing: undefined }, true],
  [{ name: null }, false],
  [{ missing: { $ne: null } }, false],
  [{ count: { $ne: null } }, true],
  [{ missing: { $in: [null, 1] } }, true],
  [{ none: { $exists: true } }, true],
  [{ missing: { $exists: true } }, false],
  [{ missing: { $exists: false } }, true],
  [{ 'settings.open.to': { $exists: false } }, true],
  [{ count: { $in: [] } }, false],
  [{ tags: { $in: ['new', 'old'] } }, true],
  // Only values of the same kind compare, and dates with milliseconds.
  [{ count: { $gte: 0, $lt: 1 } }, true],
  [{ count: { $gt: 0 } }, false],
  [{ at: { $gt: day(4), $lte: day(5) } }, true],
  [{ at: { $gte: day(5).getTime(), $lte: day(5).getTime() } }, true],
  [{ at: { $gte: day(5).getTime() + 1 } }, false],
  [{ count: { $lte: day(5) } }, true],
  [{ name: { $gte: 0 } }, false],
  [{ missing: { $lt: 5 } }, false],
  [{ $or: [{ name: 'Door' }, { count: { $eq: 0 } }] }, true],
  [{ $and: [{ name: 'Lift' }, { $or: [{ count: 1 }, { tags: 'new' }] }] }, false],
])('%j matches: %s', (selector, expected) => {
  expect(compileSelector(selector)(document)).toBe(expected);
});

test('an operator that nobody knows is told', () => {
  expect(() => compileSelector({ name: { $near: 1 } })).toThrow('$near');
});
