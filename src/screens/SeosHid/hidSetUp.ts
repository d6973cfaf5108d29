import { BehaviorSubject } from 'rxjs';
import { wait } from '~/core/values';
import type { HidSeosKey } from '~/platform/kits/hid';
import { isRefusal, mayBeDone } from '~/server/failures';
import { isKitOfAnother, takeKit } from '~/server/kitOwners';
import { registerSessionService } from '~/server/session/services';
import { HidModuleBridge } from './HidBridge';
import { cancelHidInvitationCode, getHidCardNumber, getHidInvitationCode } from './hidService';

const pauseTime = 3000;
const mostAttempts = 11;

interface HidSetUp {
  /** Activating takes a while, up to more than a minute; starting doesn't. */
  step: 'starting' | 'activating' | 'ready' | 'failed';
  keys: readonly HidSeosKey[];
}
export const isUnderWay = ({ step }: HidSetUp) => step === 'starting' || step === 'activating';

const untouched: HidSetUp = { step: 'starting', keys: [] };

/** How far the phone is with becoming a badge. It goes on while no screen shows it. */
export const hidSetUp = new BehaviorSubject(untouched);

let running: AbortController | undefined;

/** The kit only shows later what came of these. */
const begin = (call: Promise<unknown>) => void call.catch((error) => console.warn('The kit refuses', error));

const pause = async (signal: AbortSignal) => {
  await wait(pauseTime);
  if (signal.aborted) throw new Error('Nobody waits for the badge any more');
};

/** Reads again and again until there is something. */
const awaitAnswer = async <Answer>(read: () => Promise<Answer | undefined>, signal: AbortSignal) => {
  for (let attempt = 0; attempt < mostAttempts; attempt++) {
    await pause(signal);
    const answer = await read();
    if (answer && !signal.aborted) return answer;
  }
  return undefined;
};

const readKeys = async () => {
  const keys = await HidModuleBridge.getKeysFromSeos();
  return keys.length > 0 ? keys : undefined;
};

/** Gives whether the code has lost its use. */
const cancelInvitation = async (condoId: string, code: string) => {
  try {
    await cancelHidInvitationCode(condoId, code);
    return true;
  } catch (error) {
    console.warn('The invitation stays valid', error);
    return false;
  }
};

/** The steps from a phone without cards to one with the building's. A new code is needed after one that came to nothing. */
const run = async (condoId: string, signal: AbortSignal, needsNewCode: boolean) => {
  const tell = (change: Partial<HidSetUp>) => {
    if (!signal.aborted) hidSetUp.next({ ...hidSetUp.value, ...change });
  };
  begin(HidModuleBridge.initilization());
  await HidModuleBridge.startSdk();
  const isForeign = await isKitOfAnother('hid');
  const held = isForeign ? undefined : await readKeys();
  if (held) return tell({ step: 'ready', keys: held });
  tell({ step: 'activating', keys: [] });

  const formerId = isForeign ? await HidModuleBridge.cacheSeosId() : '';
  const isInvited = isForeign || needsNewCode || !(await HidModuleBridge.isEndpointSetup());
  const code = isInvited ? await getHidInvitationCode(condoId) : undefined;
  if (signal.aborted) return;
  if (!isForeign) await takeKit('hid');
  if (code) begin(HidModuleBridge.setupEndpoint(code));
  let isAsked = false;
  let hasFailed = false;
  try {
    const deviceId = await awaitAnswer(async () => {
      const id = await HidModuleBridge.cacheSeosId();
      return id === formerId ? undefined : id;
    }, signal);
    if (!deviceId) return tell({ step: 'failed' });
    if (isForeign) await takeKit('hid'); // with the former id, the former cards are gone
    await pause(signal);
    isAsked = true;
    await getHidCardNumber(condoId, deviceId);
  } catch (error) {
    if (signal.aborted) return;
    console.warn('The building gave no card', error);
    hasFailed = true;
    // After a lost answer the card may be on its way.
    if (!isAsked || !mayBeDone(error)) tell({ step: 'failed' });
    const isValid = code && !(await cancelInvitation(condoId, code));
    // Whoever is refused a card mustn't keep an invitation: only a cancelled one lets the set-up go on.
    if (isValid && isAsked && isRefusal(error) && !(await cancelInvitation(condoId, code))) return;
    if (await isKitOfAnother('hid')) return;
  }
  // A card that was ordered earlier may come even now.
  const keys = await awaitAnswer(readKeys, signal);
  tell({ step: keys || !hasFailed ? 'ready' : 'failed', keys: keys ?? [] });
};

/** Makes the phone a badge of the building. Whoever comes while that runs joins it, also from another building. */
export const startHid = (condoId: string) => {
  const { step, keys } = hidSetUp.value;
  if (running && isUnderWay(hidSetUp.value)) return;
  running?.abort();
  const controller = new AbortController();
  running = controller;
  hidSetUp.next({ step: 'starting', keys });
  run(condoId, controller.signal, step === 'failed').catch((error) => {
    if (controller.signal.aborted) return;
    console.warn('The phone is no badge yet', error);
    hidSetUp.next({ ...hidSetUp.value, step: 'failed' });
  });
};

/** The cards as they are now; without any, another attempt to get them. */
export const refreshHid = async (condoId: string) => {
  const before = hidSetUp.value;
  if (before.keys.length === 0) return startHid(condoId);
  const keys = await HidModuleBridge.refreshKeyView();
  if (hidSetUp.value === before) hidSetUp.next({ ...before, keys });
};

registerSessionService({
  unload() {
    running?.abort();
    running = undefined;
    hidSetUp.next(untouched);
  },
});
