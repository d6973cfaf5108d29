test.each([
  ['released', false],
  ['development', true],
  ['local', true],
])('a %s build has the screens for developers: %p', (build, isThere) => {
  jest.resetModules();
  process.env.EXPO_PUBLIC_BUILD = build;
  const { getScreen, registerModules }: typeof import('./registry') = require('./registry');
  registerModules({ Test: { module: 'test', screens: { info: { isForDevelopers: true }, index: {} } } });
  expect(getScreen('test.info') !== undefined).toBe(isThere);
  expect(getScreen('test.index')).toBeDefined();
});
