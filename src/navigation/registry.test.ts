test.each([
  ['released', false],
  ['development', true],
  ['local', true],
])('a %s build has the screens for developers: %p', (build, isThere) => {
  jest.resetModules();
  process.env.EXPO_PUBLIC_BUILD = build;
  const { getScreen, registerModules }: typeof import('./registry') = require('./registry');
  const load = async () => ({ default: () => null });
  registerModules({ Test: { module: 'test', screens: { info: { load, isForDevelopers: true }, index: { load } } } });
  expect(getScreen('test.info') !== undefined).toBe(isThere);
  expect(getScreen('test.index')).toBeDefined();
});
