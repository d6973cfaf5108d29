import { saveEndpointData, setMKStore } from './endpointData';
import {
  type BuildingCards,
  getEnd,
  getRefusalCode,
  hasCards,
  isWithdrawn,
  pickCondo,
  readBuildings,
  readPresentKey,
  sortDoors,
} from './mobileKeysRules';

const newest = {
  doorOperations: [
    { operation: 'guest', doors: ['A', 'B'] },
    { operation: 'normal', doors: ['C'] },
    { operation: 'other', doors: ['D'] },
    { operation: 'guest' },
  ],
  startTime: 1000,
  expireTime: 2000,
};
const older = { doorOperations: [{ operation: 'guest', doors: ['E'] }], startTime: 1, expireTime: 2 };
const cards: BuildingCards = [{ condoId: 'none' }, { condoId: 'some' }, [newest, older], { condoId: 'empty' }, []];
const noKey = { selectedKeys: { guest: [], common: [] }, start: 0, end: 0 };

test('the flat answer tells which keys belong to which building', () => {
  expect(readBuildings(cards)).toEqual([
    { building: 'some', card: [newest, older] },
    { building: 'empty', card: [] },
  ]);
  expect(hasCards(cards)).toBe(true);
  expect(hasCards([{ condoId: 'empty' }, []])).toBe(true);
  expect(hasCards([{ condoId: 'none' }, { condoId: 'other' }])).toBe(false);
});

test.each([
  ['some', { selectedKeys: { guest: ['A', 'B'], common: ['C'] }, start: 1000, end: 2000 }],
  ['none', noKey],
  ['empty', noKey],
  ['unknown', noKey],
])('in the building "%s", a new key begins as the newest one', (condoId, key) => {
  expect(readPresentKey(cards, condoId)).toEqual(key);
});

test('doors that the building lacks, or that nobody is given, fall out', () => {
  const doors = ['guest', 'common', 'service'].map((category) => ({ doorName: category, doorCategory: category }));
  expect(sortDoors(doors, ['service', 'common', 'unknown', 'guest'])).toEqual({ guest: ['guest'], common: ['common'] });
});

const at = (day: number) => new Date(Date.UTC(2026, 5, day, 8));
test.each([
  [at(1), undefined, at(3)],
  [at(5), at(4), at(6)],
  [at(4), at(4), at(5)],
  [at(2), at(4), at(4)],
])('a start at %p with an end at %p ends at %p', (start, end, expected) => {
  expect(getEnd(start, end, 'Europe/Paris')).toEqual(expected);
});

test.each([
  [{ editing: true, condoEdit: 'a', availableCondos: ['a', 'b'] }, 'b', 'a'],
  [{ editing: false, availableCondos: ['a'] }, 'b', 'a'],
  [{ editing: false, availableCondos: ['a', 'b'] }, 'b', 'b'],
  [{ editing: false, availableCondos: ['a', 'b'] }, 'c', undefined],
  [{ editing: false, availableCondos: ['a', 'b'] }, null, undefined],
  [{ editing: false }, 'c', 'c'],
])('the form for %p, with %p selected, begins with %p', (place, selectedId, expected) => {
  expect(pickCondo(place, selectedId)).toBe(expected);
});

test.each([
  ['404', '404'],
  [{ code: 42 }, '42'],
  [[{ code: 42 }], '42'],
  [{ error: 403 }, '403'],
  [new Error('Disconnected'), '500'],
  [undefined, '500'],
  [[], '500'],
])('the refusal %p is told as %s', (refusal, code) => {
  expect(getRefusalCode(refusal)).toBe(code);
});

test.each([
  [[1], true],
  [[{ cancelled: true }], true],
  [[{ code: 42 }], false],
  [{ code: 42 }, false],
  [undefined, false],
])('the answer %p to a withdrawal means %p', (answer, expected) => {
  expect(isWithdrawn(answer)).toBe(expected);
});

test('of what is to be kept while a write runs, only the last is written', async () => {
  const setItem = jest.fn(async (_key: string, _text: string) => undefined);
  setMKStore({ setItem, getItem: async () => undefined, removeItem: async () => undefined });
  await Promise.all(['one', 'two', 'three'].map((active) => saveEndpointData(active, {})));
  expect(setItem.mock.calls.map(([, text]) => JSON.parse(text).active)).toEqual(['one', 'three']);
});
