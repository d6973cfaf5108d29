import type { StoreNamespace } from '~/core/storage';
import type { ErrorRecord } from './errorStore';

/** What the device keeps from run to run. */
let record: string | null;
const device: StoreNamespace = {
  getItem: async () => record,
  setItem: async (_key, value) => {
    record = value;
  },
  removeItem: async () => {
    record = null;
  },
};
const stored = (): ErrorRecord => JSON.parse(record ?? 'null');

/** The service of the updates over the air. */
const updates = {
  findUpdate: jest.fn(async (): Promise<{ isMandatory: boolean } | undefined> => undefined),
  downloadUpdate: jest.fn(async () => undefined),
  getRunningLabel: () => undefined,
};

/** A run of the application, up to its first screen. With a server, that is what gets the crash reports. */
const start = async (server?: jest.Mock) => {
  jest.resetModules();
  const restartApplication = jest.fn();
  const openAlert = jest.fn();
  jest.doMock('~/platform/updates', () => ({ ...updates, restartApplication }));
  jest.doMock('~/platform/alerts', () => ({ openAlert }));
  const { ErrorHandler, PvError }: typeof import('.') = require('.');
  const { CodePushSub }: typeof import('~/core/updates') = require('~/core/updates');
  const { deviceStorage }: typeof import('~/platform/storage') = require('~/platform/storage');
  const { Meteor }: typeof import('~/server/meteor') = require('~/server/meteor');
  if (server) {
    jest.spyOn(Meteor, 'getStatus').mockReturnValue({ status: 'connected', connected: true, connecting: false });
    jest.spyOn(Meteor, 'call').mockImplementation(server);
  }
  await deviceStorage.setItem('meteor.session.regularLogin', 'a session');
  await ErrorHandler.install(device);
  const fail = () => ErrorHandler.globalErrorHandler(new Error('olivia@brightlane.test'), true);
  return {
    restartApplication,
    openAlert,
    showScreen: () => ErrorHandler.markAppSafe(),
    failInScreen: () =>
      ErrorHandler.reportScreenError(
        new PvError('no such thing', 'condo', 'feed.index', 'olivia', 'olivia@brightlane.test', 'in Feed'),
      ),
    CodePushSub,
    fail,
    async crash() {
      fail();
      await jest.advanceTimersByTimeAsync(10_000);
    },
    isSignedIn: async () => (await deviceStorage.getAllKeys()).length > 0,
  };
};

beforeEach(() => {
  jest.useFakeTimers();
  record = null;
});
afterEach(() => jest.useRealTimers());

test.each([
  // crashes in a row, milliseconds after the first screen, then the record, and whether the device is cleared
  { tries: 0, after: undefined, severity: 'high', next: 0, isCleared: true },
  { tries: 0, after: 4900, severity: 'mid', next: 1, isCleared: false },
  { tries: 0, after: 5100, severity: 'low', next: 1, isCleared: false },
  { tries: 2, after: 14_900, severity: 'high', next: 0, isCleared: true },
  { tries: 2, after: 15_100, severity: 'low', next: 3, isCleared: false },
])('after $tries crashes, one $after ms after the first screen is "$severity"', async (crash) => {
  record = JSON.stringify({ tries: crash.tries, fromError: crash.tries > 0, severity: 'low' });
  const run = await start();
  if (crash.after !== undefined) {
    await run.showScreen();
    await jest.advanceTimersByTimeAsync(crash.after);
  }
  await run.crash();
  expect(stored()).toMatchObject({ tries: crash.next, severity: crash.severity, fromError: true });
  expect(await run.isSignedIn()).toBe(!crash.isCleared);
  expect(run.restartApplication).toHaveBeenCalledTimes(1);
});

test('the run after a crash tells of it once, sends the report, and is safe again after a while', async () => {
  const crashed = await start();
  await crashed.showScreen();
  await crashed.crash();
  const { report } = stored();
  expect(report).toMatchObject({ isFatal: true, platform: 'ios', appName: 'Bright Lane' });
  expect(report?.error[0]).toMatchObject({ file: expect.stringContaining('errors.test.ts') });
  expect(record).not.toContain('olivia');

  const server = jest.fn(async () => 'id');
  const next = await start(server);
  await next.showScreen();
  await next.showScreen();
  expect(next.openAlert).toHaveBeenCalledTimes(1);
  expect(server.mock.calls).toEqual([['send-crash-report', JSON.parse(JSON.stringify(report))]]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(stored()).toEqual({ tries: 0, fromError: false });
});

test('a report that the server has is not kept, and a silent server does not hold up the restart', async () => {
  const told = await start(jest.fn(async () => 'id'));
  await told.crash();
  expect(stored()).toMatchObject({ crashReportId: 'id' });

  const untold = await start(jest.fn(() => new Promise(() => undefined)));
  await untold.showScreen();
  await jest.advanceTimersByTimeAsync(5000);
  await untold.crash();
  expect(untold.restartApplication).toHaveBeenCalledTimes(1);
  expect(stored()).toMatchObject({ crashReportId: null, report: { isFatal: true } });
});

test('an error caught by its screen is told by the next run, and neither restarts nor counts', async () => {
  const run = await start();
  await run.showScreen();
  await run.failInScreen();
  await jest.advanceTimersByTimeAsync(5000);
  expect(run.restartApplication).not.toHaveBeenCalled();
  const report = { condoId: 'condo', screenId: 'feed.index', componentStack: 'in Feed', isFatal: false };
  expect(stored()).toMatchObject({ tries: 0, fromError: true, report });
  expect(record).not.toContain('olivia');

  const next = await start();
  await next.showScreen();
  expect(next.openAlert).toHaveBeenCalledTimes(1);
});

test('when clearing the device has not helped, the user decides about the next restart', async () => {
  await (await start()).crash();
  const run = await start();
  await run.crash();
  expect(run.restartApplication).not.toHaveBeenCalled();
  expect(await run.isSignedIn()).toBe(true);

  const [{ buttons }] = run.openAlert.mock.calls[0];
  const [close, retry] = buttons;
  retry.onPress();
  await jest.advanceTimersByTimeAsync(1000);
  expect(run.restartApplication).toHaveBeenCalledTimes(1);

  close.onPress();
  await run.showScreen();
  await jest.advanceTimersByTimeAsync(5000);
  expect(stored()).toEqual({ tries: 0, fromError: false });
});

test.each([
  { moment: 'before the first screen', isScreenShown: false, downloadTime: 8000, restartsAfter: 8000 },
  {
    moment: 'while its first screen downloads the next one',
    isScreenShown: true,
    downloadTime: 8000,
    restartsAfter: 8000,
  },
  { moment: 'where nothing comes', isScreenShown: false, downloadTime: 60_000, restartsAfter: 10_000 },
])('an update that fails $moment gives way to the next one', async ({ isScreenShown, downloadTime, restartsAfter }) => {
  updates.findUpdate.mockResolvedValueOnce({ isMandatory: false });
  updates.downloadUpdate.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, downloadTime)));
  const run = await start();
  if (isScreenShown) {
    await run.showScreen();
    void run.CodePushSub.check();
  }
  run.fail();
  await jest.advanceTimersByTimeAsync(restartsAfter - 100);
  expect(run.restartApplication).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(2000);
  expect(run.restartApplication).toHaveBeenCalledTimes(1);
});

test('a crash that the device can not keep leaves the restart to the user', async () => {
  jest.spyOn(device, 'setItem').mockRejectedValueOnce(new Error('full'));
  jest.spyOn(console, 'warn').mockReturnValueOnce();
  const run = await start();
  await run.crash();
  expect(run.restartApplication).not.toHaveBeenCalled();
  expect(run.openAlert).toHaveBeenCalledTimes(1);
});

test('a run that the device can not record as safe goes on', async () => {
  const writing = jest.spyOn(device, 'setItem').mockRejectedValue(new Error('full'));
  const warning = jest.spyOn(console, 'warn').mockReturnValue();
  const failures = jest.fn();
  process.on('unhandledRejection', failures);
  const run = await start();
  await run.showScreen();
  await jest.advanceTimersByTimeAsync(5000);
  expect(writing).toHaveBeenCalled();
  await new Promise(jest.requireActual('node:timers').setImmediate);
  expect(failures).not.toHaveBeenCalled();
  process.off('unhandledRejection', failures);
  for (const spy of [writing, warning]) spy.mockRestore();
});

test('an unreadable record counts as a run that ended well', async () => {
  record = '{"tries":';
  const run = await start();
  await run.showScreen();
  expect(run.openAlert).not.toHaveBeenCalled();
});
