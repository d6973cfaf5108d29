import type { WakeUpSettings } from '~/platform/backgroundTasks/types';

const configureWakeUps = jest.fn(async (_settings: WakeUpSettings) => undefined);
const finishWakeUp = jest.fn();

beforeEach(() => {
  jest.resetModules();
  jest.clearAllMocks();
  for (const level of ['info', 'warn'] as const) jest.spyOn(console, level).mockReturnValue();
  jest.doMock('~/platform/backgroundTasks', () => ({
    configureWakeUps,
    finishWakeUp,
    areWakeUpsAllowed: async () => true,
  }));
});

const register = (functions: [string, () => Promise<unknown>][]) => {
  const { BackgroundFetchService }: typeof import('.') = require('.');
  for (const [name, run] of functions) BackgroundFetchService.registerFetchFunction(name, run);
  const [settings] = configureWakeUps.mock.lastCall ?? [];
  return (taskId: string) => settings?.onEvent(taskId);
};
const settle = () => new Promise(setImmediate);

test('a wake-up runs the latest function of each name in order, and ends after the last', async () => {
  const ran: string[] = [];
  let finish = () => {};
  const slow = () => new Promise<void>((resolve) => (finish = resolve));
  const wakeUp = register([
    ['badge', async () => ran.push('former badge')],
    ['door', slow],
    ['badge', async () => ran.push('badge')],
  ]);
  expect(configureWakeUps).toHaveBeenCalledTimes(1);
  wakeUp('task');
  await settle();
  expect(ran).toEqual(['badge']);
  expect(finishWakeUp).not.toHaveBeenCalled();
  finish();
  await settle();
  expect(finishWakeUp.mock.calls).toEqual([['task']]);
});

test('a wake-up in which a function fails is left to its time-out', async () => {
  const wakeUp = register([['badge', () => Promise.reject(new Error('no badge'))]]);
  wakeUp('task');
  await settle();
  expect(finishWakeUp).not.toHaveBeenCalled();
  configureWakeUps.mock.lastCall?.[0].onTimeout('task');
  expect(finishWakeUp.mock.calls).toEqual([['task']]);
});
