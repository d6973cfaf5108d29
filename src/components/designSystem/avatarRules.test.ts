import { getInitials, getTint } from './avatarRules';

test.each([
  ['Ada Lovelace', 'AL'],
  ['Ada de la Tour', 'AT'],
  [' Lovelace', 'L'],
  ['ada', 'A'],
  ['Ada 🙂', 'A'],
  ['', '?'],
])('%p has the initials %p', (name, initials) => {
  expect(getInitials(name)).toBe(initials);
});

test('a name has the same tint everywhere, however long it is', () => {
  expect(getTint('a')).toBe(97 % 11);
  expect(getTint('ab')).toBe((97 * 31 + 98) % 11);
  expect(getTint('é'.repeat(300))).toBeLessThan(11);
});
