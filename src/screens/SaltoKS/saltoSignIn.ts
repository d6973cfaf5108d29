import { randomUUID } from '~/platform/crypto';
import { registerSessionService } from '~/server/session/services';

/** Proves that whoever shows a code is the program that asked for it. It lasts as long as the program runs. */
export const codeVerifier = randomUUID() + randomUUID();

/** Marks the sign-in under way, so that no forged link can stand in for its return. */
let expectedState: string | undefined;
let latest: { code: string; outcome: Promise<void> } | undefined;

export const startSignIn = () => {
  expectedState = randomUUID();
  return expectedState;
};

const finish = async (state: string | undefined, exchange: () => Promise<void>) => {
  if (!state || state !== expectedState) throw new Error('This sign-in was not asked for');
  expectedState = undefined;
  await exchange();
};

/** Exchanges the code with which a sign-in returned. A code serves once: whoever asks again gets the same outcome. */
export const finishSignIn = (code: string, state: string | undefined, exchange: () => Promise<void>) => {
  if (latest?.code !== code) latest = { code, outcome: finish(state, exchange) };
  return latest.outcome;
};

const forgetUser = () => {
  expectedState = undefined;
  latest = undefined;
};
registerSessionService({ forgetUser });
