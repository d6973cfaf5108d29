const mockService = {
  isEnabled: true,
  isEmbeddedLaunch: false,
  setUpdateRequestHeadersOverride: jest.fn(),
  // As the phone's update package answers when the publisher has withdrawn an update.
  checkForUpdateAsync: jest.fn(async (): Promise<object> => ({ isAvailable: false, isRollBackToEmbedded: true })),
  fetchUpdateAsync: jest.fn(),
  reloadAsync: jest.fn(),
};
jest.mock('expo-updates', () => mockService);

/** What the device keeps from run to run. */
const mockKept = new Map<string, string>();
jest.mock('../storage', () => ({
  deviceStorage: {
    getItem: async (key: string) => mockKept.get(key) ?? null,
    setItem: async (key: string, value: string) => void mockKept.set(key, value),
    removeItem: async (key: string) => void mockKept.delete(key),
  },
}));

/** The next run of the application, for which the phone has the same link each time. */
const start = async () => {
  jest.resetModules();
  const { Linking }: typeof import('react-native') = require('react-native');
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('dovra://events/1');
  const updates: typeof import('.') = require('.');
  const { watchLinks }: typeof import('../links') = require('../links');
  const opened: string[] = [];
  watchLinks((address) => opened.push(address));
  await new Promise(setImmediate);
  return { ...updates, opened };
};

test('the link that started the application opens once, and again only when the user follows it again', async () => {
  const started = await start();
  expect(started.opened).toEqual(['dovra://events/1']);
  await started.restartApplication('');
  const restarted = await start();
  expect(restarted.opened).toEqual([]);
  await restarted.restartApplication('');
  expect((await start()).opened).toEqual([]);
  expect((await start()).opened).toEqual(['dovra://events/1']);
});

test('an update that was withdrawn goes, and nobody is asked about it where it does not run', async () => {
  expect(await (await start()).findUpdate()).toEqual({ isMandatory: false });
  mockService.isEmbeddedLaunch = true;
  expect(await (await start()).findUpdate()).toBeUndefined();
  expect(mockService.fetchUpdateAsync).toHaveBeenCalledTimes(1);
});

test.each([
  ['true', true],
  [true, true],
  ['false', false],
  [undefined, false],
])('an update whose publisher says %p of its being mandatory: %p', async (mandatory, isMandatory) => {
  mockService.checkForUpdateAsync.mockResolvedValueOnce({ isAvailable: true, manifest: { metadata: { mandatory } } });
  expect(await (await start()).findUpdate()).toEqual({ isMandatory });
});
