import { useSyncExternalStore } from 'react';
import { AppState, type AppStateStatus } from 'react-native';

/** Tells of each change between foreground and background; in a browser, of the page being hidden or shown. */
export const watchAppState = (onChange: (state: AppStateStatus) => void) => {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
};

export const watchForeground = (onReturn: () => void) =>
  watchAppState((state) => {
    if (state === 'active') onReturn();
  });

/** Ends when the user comes back next. */
export const awaitForeground = () =>
  new Promise<void>((resolve) => {
    const stopWatching = watchForeground(() => {
      stopWatching();
      resolve();
    });
  });

export const useAppState = () => useSyncExternalStore(watchAppState, () => AppState.currentState);
