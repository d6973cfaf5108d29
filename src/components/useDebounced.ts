import { useEffect, useRef } from 'react';

/**
 * Calls once the last call is so many milliseconds old. What still waits when the component goes is called at once: a
 * search field that is cleared and closed must still clear the search.
 */
export const useDebounced = <Args extends unknown[]>(
  callback: ((...args: Args) => void) | undefined,
  delay: number,
) => {
  const waiting = useRef<{ timer: ReturnType<typeof setTimeout>; call: () => void }>(undefined);
  useEffect(() => () => waiting.current?.call(), []);
  return (...args: Args) => {
    clearTimeout(waiting.current?.timer);
    const call = () => {
      clearTimeout(waiting.current?.timer);
      waiting.current = undefined;
      callback?.(...args);
    };
    waiting.current = { timer: setTimeout(call, delay), call };
  };
};
