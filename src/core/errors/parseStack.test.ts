import { parseStack } from './parseStack';

test.each([
  ['    at draw (address at index.android.bundle:1:2345)', 'draw', 'index.android.bundle'],
  ['    at Feed.draw (https://host/index.js:1:2345)', 'Feed.draw', 'https://host/index.js'],
  ['    at async https://host/index.js:1:2345', 'async', 'https://host/index.js'],
  ['draw@/var/app/main.jsbundle:1:2345', 'draw', '/var/app/main.jsbundle'],
])('"%s" is a frame', (text, method, file) => {
  expect(parseStack(`Error: at the door\n${text}`)).toEqual([{ method, file, line: 1, column: 2345 }]);
});

test('what is no frame is left out', () => {
  expect(parseStack('TypeError: olivia@brightlane.test is not a function')).toEqual([]);
  expect(parseStack(undefined)).toEqual([]);
});
