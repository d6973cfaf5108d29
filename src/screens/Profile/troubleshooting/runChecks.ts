import { wait } from '~/core/values';

export type CheckName = 'settings' | 'permission' | 'internet' | 'test';

export interface Check {
  state: 'loading' | 'success' | 'error';
  /** What was found, "3/12" say. */
  info?: string;
  /** It could not even be tried. */
  isUntried?: boolean;
}
export type Checks = Record<CheckName, Check>;

export interface Facilities {
  /** Whether the user wants any notifications, and how many kinds. */
  checkSettings(): Check;
  hasPermission(): Promise<boolean>;
  isOnline(): Promise<boolean>;
  /** Asks the server for a notification; false when it sends none. */
  sendTest(): Promise<boolean>;
  /** Completes when that has reached the device. */
  awaitTest(): Promise<void>;
}

const startTime = 1000;
const permissionTime = 600;
const internetTime = 500;
const testTime = 5000;
/** A server that is away never answers. */
const sendingTime = 10_000;

export const loadingChecks: Checks = {
  settings: { state: 'loading' },
  permission: { state: 'loading' },
  internet: { state: 'loading' },
  test: { state: 'loading' },
};

const inTime = <Result>(work: Promise<Result>, time: number) => Promise.race([work, wait(time)]);
const toCheck = (hasPassed: boolean): Check => ({ state: hasPassed ? 'success' : 'error' });

/**
 * Finds out, step by step, why notifications don't come. Each outcome is told as soon as it is known; `tell` answers
 * whether anybody still waits, for else no notification is sent.
 */
export const runChecks = async (facilities: Facilities, tell: (name: CheckName, outcome: Check) => boolean) => {
  const check = async (name: CheckName, find: () => Check | Promise<Check>) => {
    let outcome: Check;
    try {
      outcome = await find();
    } catch (error) {
      console.warn(`The check of the ${name} has failed`, error);
      outcome = { state: 'error', isUntried: true };
    }
    return tell(name, outcome) && outcome.state === 'success';
  };
  /** So quick an answer would look as if nothing had been checked. */
  const ask = async (question: Promise<boolean>, time: number) => {
    const answer = await question;
    await wait(time);
    return toCheck(answer);
  };

  await wait(startTime);
  const areSettingsRight = await check('settings', facilities.checkSettings);
  const isAllowed = await check('permission', () => ask(facilities.hasPermission(), permissionTime));
  const isOnline = await check('internet', () => ask(facilities.isOnline(), internetTime));
  await check('test', async () => {
    if (!areSettingsRight || !isAllowed || !isOnline) return toCheck(false);
    // The notification may be here before the server's answer.
    const arrival = facilities.awaitTest().then(() => true);
    const isSent = await inTime(facilities.sendTest(), sendingTime);
    if (isSent === undefined) throw new Error('The server does not answer');
    return toCheck(isSent && (await inTime(arrival, testTime)) === true);
  });
};
