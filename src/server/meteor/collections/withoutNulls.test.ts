import { withoutNulls } from './withoutNulls';

test('what a null says nothing in is left out, at any depth', () => {
  const sent = { name: 'Gym', hours: null, days: [null, { start: null, end: 5 }], open: new Date(5), count: 0 };
  expect(withoutNulls(sent)).toStrictEqual({ name: 'Gym', days: [{ end: 5 }], open: new Date(5), count: 0 });
  expect(withoutNulls(null)).toBeNull();
});

test('a complete answer isn’t copied', () => {
  const sent = [{ photo: new Uint8Array(2), tags: [] }];
  expect(withoutNulls(sent)).toBe(sent);
});
