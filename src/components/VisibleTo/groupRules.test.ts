/*
 * Checks the words shown for a post's groups: names for those on offer, a count for the rest,
 * "Everyone" for none.
 */
import { describeGroups } from './groupRules';

test.each([
  [[], 'Everyone'],
  [['cyclists', 'gardeners'], 'Cyclists, Gardeners'],
  [['cyclists', 'of others'], 'Cyclists, 1 group'],
  [['of others', 'gone'], '2 groups'],
])('a post for %j is visible to "%s"', (groupIds, text) => {
  const offered = [
    { _id: 'cyclists', label: 'Cyclists' },
    { _id: 'gardeners', label: 'Gardeners' },
  ];
  expect(describeGroups(groupIds, offered)).toBe(text);
});
