import { useEffect, useReducer } from 'react';
import { watchForeground } from '~/platform/appState';

const minute = 60_000;

/** Draws its component again with each new minute. */
export const useMinute = () => {
  const [, tick] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      timer = setTimeout(
        () => {
          tick();
          wait();
        },
        minute - (Date.now() % minute),
      );
    };
    wait();
    const stopWatching = watchForeground(tick); // in the background timers rest
    return () => {
      clearTimeout(timer);
      stopWatching();
    };
  }, []);
};
