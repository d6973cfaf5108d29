/*
 * Pins down the text rules on which the partner pages rely: the path by which a sign-in is asked
 * for, the encoding of a form field, and the message by which a page says it is ready.
 */
import { isReady } from './pageMessages';
import { getSamlPath, writeForm } from './samlPaths';

test.each([
  ['foodlesIntegration', 'foodles.regularindex', '/foodles'],
  ['toDoTodayIntegration', 'toDoToday.communityIndex', '/toDoToday/community'],
  ['toDoTodayIntegration', 'toDoToday.conciergeIndex', '/toDoToday/concierge'],
  ['sezaamIntegration', 'sezaam.conciergeIndex', '/sezaam/concierge'],
])('%s on %s has the path %s', (integrationId, registeredName, path) => {
  expect(getSamlPath(integrationId, registeredName)).toBe(path);
});

test('a form keeps the signs of its value', () => {
  expect(writeForm('SAMLResponse', 'a+b/c= d')).toBe('SAMLResponse=a%2Bb%2Fc%3D+d');
  expect(new URLSearchParams(writeForm('SAMLResponse', 'a+b/c= d')).get('SAMLResponse')).toBe('a+b/c= d');
});

// The same message counts whether plain, encoded once or encoded twice; a stray percent sign must
// give false, not throw.
test.each([
  ['ulink:ready', true],
  ['ulink%3Aready', true],
  ['ulink%253Aready', true],
  ['100%', false],
  [undefined, false],
])('the message %p says that the page is ready: %p', (message, expected) => {
  expect(isReady(message)).toBe(expected);
});
