/** A run of the application against an update service that does what the test wants. */
const start = (settings: Record<string, string> = {}) => {
  jest.resetModules();
  for (const name of Object.keys(process.env)) if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  Object.assign(process.env, settings);
  const service = {
    findUpdate: jest.fn(async (_key?: string): Promise<{ isMandatory: boolean } | undefined> => undefined),
    downloadUpdate: jest.fn(async (_onProgress: (fraction: number) => void) => {}),
    restartApplication: jest.fn(async (_text: string) => {}),
    getRunningLabel: () => 'v12',
  };
  const openAlert = jest.fn();
  jest.doMock('~/platform/updates', () => service);
  jest.doMock('~/platform/alerts', () => ({ openAlert }));
  const { CodePushSub }: typeof import('.') = require('.');
  const { deviceStorage }: typeof import('~/platform/storage') = require('~/platform/storage');
  const seen = { flags: {}, text: null as string | null };
  CodePushSub.watch().subscribe((flags) => Object.assign(seen, { flags }));
  CodePushSub.watchUpdateStatus().subscribe((text) => Object.assign(seen, { text }));
  return {
    ...service,
    CodePushSub,
    deviceStorage,
    seen,
    press: (text: string) => {
      const { buttons } = openAlert.mock.lastCall[0];
      buttons.find((button: { text: string }) => button.text === text).onPress();
    },
    settle: () => jest.advanceTimersByTimeAsync(1000),
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('screens that open together ask once, and the next ones after a while', async () => {
  const run = start();
  await Promise.all([run.CodePushSub.check(), run.CodePushSub.check()]);
  await jest.advanceTimersByTimeAsync(299_000);
  await run.CodePushSub.check();
  expect(run.findUpdate).toHaveBeenCalledTimes(1);
  expect(await run.deviceStorage.getItem('DEV-VERSION')).toBe('v12');
  await jest.advanceTimersByTimeAsync(1000);
  await run.CodePushSub.check();
  expect(run.findUpdate).toHaveBeenCalledTimes(2);
});

test('an optional update is offered once it is there, and ends the search', async () => {
  const run = start();
  run.findUpdate.mockResolvedValue({ isMandatory: false });
  run.downloadUpdate.mockImplementation(async (onProgress) => {
    onProgress(0.421);
    expect(run.seen).toEqual({ flags: { update: false, mandatory: false }, text: '43%' });
  });
  await run.CodePushSub.check();
  expect(run.seen).toEqual({ flags: { update: true, mandatory: false }, text: null });
  await jest.advanceTimersByTimeAsync(300_000);
  await run.CodePushSub.check();
  expect(run.findUpdate).toHaveBeenCalledTimes(1);
  expect(run.restartApplication).not.toHaveBeenCalled();
});

test.each(['before', 'after'])('a mandatory update is installed when the user agrees %s its download', async (when) => {
  const run = start();
  let finish = () => {};
  run.findUpdate.mockResolvedValue({ isMandatory: true });
  run.downloadUpdate.mockReturnValue(new Promise((resolve) => (finish = resolve)));
  void run.CodePushSub.check();
  await run.settle();
  expect(run.seen.flags).toEqual({ update: true, mandatory: true });

  const agreed = run.CodePushSub.installAlert();
  if (when === 'before') run.press('Install');
  finish();
  await run.settle();
  if (when === 'after') run.press('Install');
  await run.settle();
  await expect(agreed).resolves.toBe(true);
  expect(run.restartApplication).toHaveBeenCalledTimes(1);
});

test('a mandatory update that can not be downloaded says so, and can be tried again', async () => {
  const run = start();
  run.findUpdate.mockResolvedValue({ isMandatory: true });
  run.downloadUpdate.mockRejectedValue(new Error('no network'));
  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  await run.CodePushSub.check();
  void run.CodePushSub.installAlert();
  run.press('Install');
  await run.settle();
  expect(run.seen.text).toBeNull();
  silent.mockRestore();

  run.downloadUpdate.mockResolvedValue(undefined);
  run.press('Retry');
  await run.settle();
  expect(run.restartApplication).toHaveBeenCalledTimes(1);
});

const deployments = JSON.stringify({ next: { label: 'Next', ios: 'ios-key', android: 'android-key' } });

test('a developer moves to the updates of another environment, and stays there', async () => {
  const settings = { EXPO_PUBLIC_BUILD: 'development', EXPO_PUBLIC_DEPLOYMENT_KEYS: deployments };
  const run = start(settings);
  run.findUpdate.mockResolvedValue({ isMandatory: false });
  void run.CodePushSub.setEnvironement('next');
  await run.settle();
  expect(run.findUpdate).toHaveBeenCalledWith('ios-key');
  expect(run.restartApplication).toHaveBeenCalledTimes(1);
  await run.CodePushSub.check();
  expect(run.findUpdate).toHaveBeenLastCalledWith('ios-key');
  await run.CodePushSub.setEnvironement('');
  expect(await run.deviceStorage.getItem('DEV-CP-ENV')).toBeNull();
});

test('a released build has no other environments', async () => {
  const run = start({ EXPO_PUBLIC_DEPLOYMENT_KEYS: deployments });
  await run.CodePushSub.setEnvironement('next');
  expect(run.findUpdate).not.toHaveBeenCalled();
  expect(await run.deviceStorage.getItem('DEV-CP-ENV')).toBeNull();
});
