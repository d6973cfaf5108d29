import { useEffect, useReducer, useSyncExternalStore } from 'react';
import { watchForeground } from '~/platform/appState';
import { toISOShortDate } from '../dates';

const watchClock = (step: number, tick: () => void) => {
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
};

const useClock = (step: number) => {
  const [, tick] = useReducer((count: number) => count + 1, 0);
  useEffect(() => watchClock(step, tick), [step]);
};

/** Draws its component again with each new second. */
export const useSecond = () => useClock(1000);
/** Draws its component again with each new minute. */
export const useMinute = () => useClock(60_000);

const watchMinutes = (tick: () => void) => watchClock(60_000, tick);
const readToday = () => toISOShortDate(new Date());
/** The day that it is on this device, "YYYY-MM-DD". Its component is drawn again at midnight, not before. */
export const useToday = () => useSyncExternalStore(watchMinutes, readToday);
