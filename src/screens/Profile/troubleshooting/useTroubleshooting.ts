/*
 * Holds the state of the checks for the screen and gives runChecks what it needs from the device
 * and the server. A run starts on mounting, when the building changes and when the count of runs
 * goes up; the one before it is then no longer wanted and may change nothing. The notification
 * itself comes by a separate subscription, which completes the promise that the current run waits
 * for.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { wait } from '~/core/values';
import { useSendTestNotificationLazyQuery } from '~/graphql';
import { PushNotifications } from '~/navigation/redirections/PushNotifications';
import { hasNetwork } from '~/platform/network';
import { type Check, type Checks, loadingChecks, runChecks } from './runChecks';

const registrationTime = 1000;

/** One that has failed leaves the last one nothing to try. */
const skipTest = (checks: Checks): Checks => {
  const { settings, permission, internet, test } = checks;
  // Worked out for display only, the stored checks stay as they are. When the permission fails
  // while the internet check still loads, the test shows as failed at once; a success that has
  // already come is kept.
  const hasFailed = [settings, permission, internet].some(({ state }) => state === 'error');
  return hasFailed && test.state === 'loading' ? { ...checks, test: { state: 'error' } } : checks;
};

/** Checks at once, in the selected building, and again when told to. */
export const useTroubleshooting = (checkSettings: () => Check) => {
  const condoId = useCondo().id ?? '';
  // The variables are the same on each run, so a cached answer could stand in for the request that
  // makes the server send.
  const [send] = useSendTestNotificationLazyQuery({ fetchPolicy: 'no-cache' });
  const [runs, setRuns] = useState(0);
  const [checks, setChecks] = useState(loadingChecks);
  const [isRunning, setRunning] = useState(true);
  // Completes the promise of the latest awaitTest; undefined until a run has got that far.
  const onArrival = useRef<() => void>(undefined);

  const sendTest = async () => {
    const { mobileId: playerId } = PushNotifications;
    // Answering false makes the test fail without the mark of being untried, which a thrown error
    // would give it.
    if (!playerId) return false;
    const { data, error } = await send({ variables: { condoId, playerId } });
    if (error) throw error;
    return data?.sendTestNotification ?? false;
  };
  const awaitTest = () =>
    new Promise<void>((resolve) => {
      onArrival.current = resolve;
    });
  const run = useEffectEvent(async (isWanted: () => boolean) => {
    setChecks(loadingChecks);
    setRunning(true);
    const { hasPermission } = PushNotifications;
    await runChecks({ checkSettings, hasPermission, isOnline: hasNetwork, sendTest, awaitTest }, (name, outcome) => {
      // Outcomes of a run that was given up are dropped, and the answer false keeps it from
      // sending a notification.
      if (isWanted()) setChecks((others) => ({ ...others, [name]: outcome }));
      return isWanted();
    });
    if (isWanted()) setRunning(false);
  });
  useEffect(() => {
    // Belongs to this one run: the clean-up turns off its own flag and leaves that of the next run
    // alone.
    let isWanted = true;
    void run(() => isWanted);
    return () => {
      isWanted = false;
    };
  }, [condoId, runs]);

  useEffect(() => {
    PushNotifications.subscribeToTestPn(() => {
      onArrival.current?.();
      // One that comes late shows too that they come.
      setChecks((others) => ({ ...others, test: { state: 'success' } }));
    });
    return () => PushNotifications.subscribeToTestPn(() => undefined);
  }, []);

  // The number itself means nothing; its change makes the effect above run again.
  const checkAgain = () => setRuns((count) => count + 1);
  const { isBusy: isRegistering, attempt } = useAttempt();
  /** The push service may not have known this device. */
  const registerAgain = () =>
    attempt(async () => {
      await PushNotifications.load();
      await wait(registrationTime);
      checkAgain();
    });
  return { checks: skipTest(checks), isRunning, isRegistering, checkAgain, registerAgain };
};
