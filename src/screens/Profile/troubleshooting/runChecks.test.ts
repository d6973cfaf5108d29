/*
 * Runs the checks with fake facilities and a fake clock, and compares how each of them ended.
 * Every case starts from facilities with which all goes well and replaces only what it is about.
 * The fake timers must be in place before a run starts, since its pauses and limits are all
 * timers.
 */
import { type CheckName, type Facilities, runChecks } from './runChecks';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const never = () => new Promise<never>(() => undefined);
const at = (time: number) => () => new Promise<void>((resolve) => setTimeout(resolve, time));

/**
 * Gives the last outcome of each check, with "untried" in place of the state where that flag is
 * set, and whether a test was sent.
 */
const run = async (given: Partial<Facilities>, isWanted = () => true) => {
  const outcomes: Partial<Record<CheckName, string>> = {};
  const sendTest = jest.fn(given.sendTest ?? (async () => true));
  const facilities: Facilities = {
    checkSettings: () => ({ state: 'success', info: '3/12' }),
    hasPermission: async () => true,
    isOnline: async () => true,
    awaitTest: at(100),
    ...given,
    sendTest,
  };
  let hasEnded = false;
  const running = runChecks(facilities, (name, { state, isUntried }) => {
    outcomes[name] = isUntried ? 'untried' : state;
    return isWanted();
  }).then(() => {
    hasEnded = true;
  });
  // Longer than the slowest case: with a silent server the pauses of 1000, 600 and 500 ms and the
  // limit of 10,000 ms make 12,100.
  await jest.advanceTimersByTimeAsync(20_000);
  expect(hasEnded).toBe(true);
  await running;
  return { ...outcomes, isSent: sendTest.mock.calls.length > 0 };
};

const right = { settings: 'success', permission: 'success', internet: 'success', isSent: true };

test.each<[string, Partial<Facilities>, object]>([
  ['the notification arrives', {}, { ...right, test: 'success' }],
  ['it arrives before the answer', { sendTest: () => at(300)().then(() => true) }, { ...right, test: 'success' }],
  ['it comes too late', { awaitTest: at(6000) }, { ...right, test: 'error' }],
  ['the server sends none', { sendTest: async () => false }, { ...right, test: 'error' }],
  ['the server never answers', { sendTest: never, awaitTest: never }, { ...right, test: 'untried' }],
  [
    'the phone forbids them',
    { hasPermission: async () => false },
    { ...right, permission: 'error', test: 'error', isSent: false },
  ],
])('when %s', async (_, given, outcome) => {
  jest.spyOn(console, 'warn').mockReturnValue();
  expect(await run(given)).toEqual(outcome);
});

test('nothing is sent for a screen that has been left', async () => {
  // Once the teller answers false, a check that succeeded counts as not passed, so the last step
  // ends before it sends.
  expect(await run({}, () => false)).toMatchObject({ isSent: false });
});
