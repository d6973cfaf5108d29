import { useEffect, useState } from 'react';
import { useAttempt } from '~/core/hooks';
import { numbered } from '~/platform/kits';
import { tellFailure } from '~/server/errorText';
import { isRefusal } from '~/server/failures';

/** From 1 on the numbers are those of `StidAuthentificationState`, which draws them. */
export const AccessUnlockState = numbered({
  ACCESS_UNKNOWN: 0,
  ACCESS_PENDING: 1,
  ACCESS_GRANTED: 2,
  ACCESS_DENIED: 3,
} as const);

/** In milliseconds: how long the outcome shows. */
const showTime = 3000;

/** Opens one door at a time. `onLeave` runs once somebody has seen that theirs is open. */
export const useDoorOpening = (open: (deviceId: string) => Promise<boolean>, onLeave: () => Promise<unknown>) => {
  const { ACCESS_UNKNOWN, ACCESS_PENDING, ACCESS_GRANTED, ACCESS_DENIED } = AccessUnlockState;
  const [state, setState] = useState<number>(ACCESS_UNKNOWN);
  const { attempt } = useAttempt();

  useEffect(() => {
    if (state !== ACCESS_GRANTED && state !== ACCESS_DENIED) return;
    const timer = setTimeout(async () => {
      if (state === ACCESS_GRANTED) await onLeave();
      setState(ACCESS_UNKNOWN);
    }, showTime);
    return () => clearTimeout(timer);
  }, [state]);

  const openDoor = (deviceId: string) =>
    attempt(async () => {
      setState(ACCESS_PENDING);
      try {
        setState((await open(deviceId)) ? ACCESS_GRANTED : ACCESS_DENIED);
      } catch (error) {
        console.warn('The door was not opened', error);
        if (isRefusal(error)) return setState(ACCESS_DENIED);
        // Without an answer nothing is known against the badge.
        tellFailure(error);
        setState(ACCESS_UNKNOWN);
      }
    });
  return { state, openDoor };
};
