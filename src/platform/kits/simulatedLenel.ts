/*
 * Plays a reader kit in which requests return nothing and results come as events. A request is
 * answered after a short delay with a SUCCESS code; slower work, such as checking a code, updating
 * or opening, tells its outcome later under a CALLBACK code. Badge and triggers are stored, while
 * running, scanning, the readers nearby and the approach strength last only as long as this
 * instance. A tester's actions change the same state and can set off an opening.
 */
import type { LenelCalls, LenelEvent } from './lenel';
import { isLenelCode } from './lenelCodes';
import { openMemory } from './simulatedMemory';
import { listenToTester, tellTester } from './testers';

/**
 * In milliseconds. Answers are much quicker than outcomes, so isAuthenticating is told as true
 * before it is told as false.
 */
const answerTime = 50;
const checkTime = 800;
const openingTime = 1000;

type Trigger = 'isRSSIThresholdActive' | 'isMotionActive' | 'isPhoneShakeActive';

interface Held {
  hasBadge: boolean;
  /** A new badge needs an update first. */
  isUpdated: boolean;
  triggers: Partial<Record<Trigger, boolean>>;
}
const memory = openMemory<Held>('lenel', { hasBadge: false, isUpdated: false, triggers: {} });

/** The badge doesn't open this one. */
const lockedReader = 'Archive';

/** A tester's signal from 0 to 100, in dBm. */
const toStrength = (signal: number) => signal / 2 - 100;

export const simulateLenel = (tell: (event: LenelEvent) => void): LenelCalls => {
  // Readers with their signals from 0 to 100; one whose signal drops to 0 is taken out.
  const nearby = new Map([
    ['Main entrance', 60],
    [lockedReader, 50],
  ]);
  let isRunning = false;
  let isScanning = false;
  let isAsked = false;
  let approachStrength = -55;

  /** Answers a request: only one is asked at a time, until the answer is acknowledged. */
  const answer = (request: string, getData?: () => LenelEvent['data'] | Promise<LenelEvent['data']>) => {
    isAsked = true;
    setTimeout(async () => {
      // The data is gathered when the answer is due, so it shows the state of that moment and not
      // of the request.
      const data = await getData?.();
      // Cleared before the answer is told, so that a listener which acknowledges right inside tell
      // isn't ignored.
      isAsked = false;
      tell({ code: `SUCCESS_${request}`, data });
    }, answerTime);
  };

  const getScan = () => ({
    isScanning,
    devices_found: [...nearby.keys()].map((name) => ({ serial_number: name, device_name: name })),
  });
  // Without a badge only authentication is asked for; the need for an update shows once there is a
  // badge.
  const getCore = async () => {
    const { hasBadge, isUpdated } = await memory.read();
    return { needsAuthentication: !hasBadge, needsUpdate: hasBadge && !isUpdated };
  };

  // Returns the state of an opening that has begun, for the caller to tell, and tells the outcome
  // a second later. Whether it opens is judged only then, so a reader that has gone or a kit that
  // has stopped meanwhile gives the error.
  const open = (name: string, onEnd?: () => void) => {
    const deviceToUnlock = { serial_number: name, device_name: name };
    setTimeout(() => {
      const isOpen = isRunning && nearby.has(name) && name !== lockedReader;
      tellTester(`${name}: ${isOpen ? 'open' : 'stays shut'}`);
      const result = isOpen ? { isUnlockSuccessful: true } : { error: 'The reader refuses the badge' };
      const code = isOpen ? 'SUCCESS_UNLOCK_CALLBACK' : 'ERROR_UNLOCK_CALLBACK';
      tell({ code, data: { deviceToUnlock, isUnlocking: false, ...result } });
      onEnd?.();
    }, openingTime);
    return { deviceToUnlock, isUnlocking: true, isUnlockSuccessful: false };
  };

  // The order of the arguments is the order of preference: when both are active, a shake is
  // reported as isPhoneShakeActive, not as isMotionActive. The strongest reader is opened, so with
  // signals of 60 and 50 it is the first.
  const fire = async (...triggers: Trigger[]) => {
    const [nearest] = [...nearby].sort(([, one], [, other]) => other - one);
    const active = (await memory.read()).triggers;
    const trigger = triggers.find((name) => active[name]);
    if (!isScanning || !nearest || !trigger) return;
    const [deviceTriggered] = nearest;
    const endTrigger = () => tell({ code: 'SUCCESS_TRIGGER_CALLBACK', data: { deviceTriggered: '' } });
    // This only starts the timer, so the trigger and the running unlock below are told before the
    // outcome. After the outcome, endTrigger blanks deviceTriggered.
    const unlock = open(deviceTriggered, endTrigger);
    tell({ code: 'SUCCESS_TRIGGER_CALLBACK', data: { deviceTriggered, trigger } });
    tell({ code: 'SUCCESS_UNLOCK_CALLBACK', data: unlock });
  };

  listenToTester(async (action) => {
    if (action.kind === 'empty') {
      await memory.write({ hasBadge: false, isUpdated: false, triggers: {} });
      // The badge goes without a request here, so a running kit tells it unasked.
      if (isRunning) tell({ code: 'SUCCESS_CORE_AUTHENTICATE_CHECK', data: await getCore() });
    }
    if (action.kind === 'shake') await fire('isPhoneShakeActive', 'isMotionActive');
    if (action.kind !== 'near') return;
    if (action.signal > 0) nearby.set(action.reader, action.signal);
    else nearby.delete(action.reader);
    if (!isScanning) return;
    tell({ code: 'SUCCESS_SCAN_CALLBACK', data: getScan() });
    // A signal of 90 is 90 / 2 - 100 = -55 dBm, which just reaches the initial threshold. What
    // opens is the strongest reader, not necessarily the one that moved.
    if (toStrength(action.signal) >= approachStrength) await fire('isRSSIThresholdActive');
  });

  // Stores one trigger as on or off and answers with the whole set. Without a trigger the set
  // stays as it is, which is how the stationary requests are answered.
  const setTrigger = (request: string, trigger?: Trigger, isOn = false) =>
    answer(request, async () => {
      const held = await memory.read();
      const triggers = trigger ? { ...held.triggers, [trigger]: isOn } : held.triggers;
      await memory.write({ ...held, triggers });
      return triggers;
    });

  return {
    checkCallbackQueue() {
      // While an answer is pending this stays silent. The timer makes the event come after the
      // call has returned.
      if (!isAsked) setTimeout(() => tell({ code: 'SUCCESS_CONTINUE_ASK' }), 0);
    },
    core_start: () => {
      isRunning = true;
      tellTester('Lenel: started');
      answer('CORE_START', async () => {
        // The stored triggers are told before the start is answered, so a listener knows what is
        // active when it hears CORE_START.
        tell({ code: 'SUCCESS_TRIGGER_CALLBACK', data: (await memory.read()).triggers });
        return getCore();
      });
    },
    core_stop: () => {
      isRunning = false;
      // Scanning doesn't resume with the next start; it has to be asked for again.
      isScanning = false;
      tellTester('Lenel: stopped');
      answer('CORE_STOP');
    },
    core_isAuthenticated: () => answer('CORE_AUTHENTICATE_CHECK', getCore),
    core_isUpdated: () => answer('CORE_UPDATE_CHECK', getCore),
    authenticate_start(code) {
      answer('AUTHENTICATE_START', () => ({ isAuthenticating: true }));
      setTimeout(async () => {
        // A kit that was stopped during the check stores no badge and tells nothing.
        if (!isRunning) return;
        // For 1234561 the first six digits add up to 21, which ends in 1 like the code, so it
        // passes; 1234567 doesn't.
        if (!isLenelCode(code)) {
          const data = { isAuthenticating: false, error: 'No such code' };
          return tell({ code: 'ERROR_AUTHENTICATE_CALLBACK', data });
        }
        // The new badge starts without triggers, and getCore now reports that it needs an update.
        await memory.write({ hasBadge: true, isUpdated: false, triggers: {} });
        tell({ code: 'SUCCESS_AUTHENTICATE_CALLBACK', data: { isAuthenticating: false } });
      }, checkTime);
    },
    authenticate_stop: () => answer('AUTHENTICATE_STOP'),
    update_start() {
      answer('UPDATE_START');
      setTimeout(async () => {
        await memory.write({ ...(await memory.read()), isUpdated: true });
        tell({ code: 'SUCCESS_UPDATE_CALLBACK', data: { hasUpdated: true } });
      }, checkTime);
    },
    scan_start() {
      // Before the kit is started this stays false, and the answer says so.
      isScanning = isRunning;
      tellTester('Lenel: looks for readers');
      answer('SCAN_START', getScan);
    },
    scan_stop() {
      isScanning = false;
      tellTester('Lenel: looks no longer');
      answer('SCAN_STOP', getScan);
    },
    scan_check: () => answer('SCAN_CHECK', getScan),
    // The time for the opening starts with the answer, not with the request.
    unlock_start: (serialNumber) => answer('UNLOCK_START', () => open(serialNumber)),
    unlock_stop: () => answer('UNLOCK_STOP'),
    trigger_addMCRSSIThresholdTrigger(strength) {
      // Counts at once, before the answer, and isn't stored with the trigger.
      approachStrength = Number(strength);
      setTrigger('TRIGGER_ADD_MCRSSITHRESHOLD', 'isRSSIThresholdActive', true);
    },
    trigger_updateMCRSSIThresholdTrigger(strength) {
      approachStrength = Number(strength);
      setTrigger('TRIGGER_UPDATE_MCRSSITHRESHOLD', 'isRSSIThresholdActive', true);
    },
    trigger_removeMCRSSIThresholdTrigger: () => setTrigger('TRIGGER_REMOVE_MCRSSITHRESHOLD', 'isRSSIThresholdActive'),
    trigger_addMCMotionTrigger: () => setTrigger('TRIGGER_ADD_MCMOTION', 'isMotionActive', true),
    trigger_updateMCMotionTrigger: () => setTrigger('TRIGGER_UPDATE_MCMOTION', 'isMotionActive', true),
    trigger_removeMCMotionTrigger: () => setTrigger('TRIGGER_REMOVE_MCMOTION', 'isMotionActive'),
    trigger_addMCPhoneShakeTrigger: () => setTrigger('TRIGGER_ADD_MCPHONESHAKE', 'isPhoneShakeActive', true),
    trigger_updateMCPhoneShakeTrigger: () => setTrigger('TRIGGER_UPDATE_MCPHONESHAKE', 'isPhoneShakeActive', true),
    trigger_removeMCPhoneShakeTrigger: () => setTrigger('TRIGGER_REMOVE_MCPHONESHAKE', 'isPhoneShakeActive'),
    trigger_addMCStationaryTrigger: () => setTrigger('TRIGGER_ADD_MCSTATIONARY'),
    trigger_updateMCStationaryTrigger: () => setTrigger('TRIGGER_UPDATE_MCSTATIONARY'),
    trigger_removeMCStationaryTrigger: () => setTrigger('TRIGGER_REMOVE_MCSTATIONARY'),
  };
};
