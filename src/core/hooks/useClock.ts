import { useEffect, useReducer } from 'react';
import { watchForeground } from '~/platform/appState';

const useClock = (step: number) => {
  const [, tick] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      timer = setTimeout(
        () => {
          tick();
          wait();
        },
        step - (Date.now() % step),
      );
    };
    wait();
    const stopWatching = watchForeground(tick); // in the background timers rest
    return () => {
      clearTimeout(timer);
      stopWatching();
    };
  }, [step]);
};

/** Draws its component again with each new second. */
export const useSecond = () => useClock(1000);
/** Draws its component again with each new minute. */
export const useMinute = () => useClock(60_000);
