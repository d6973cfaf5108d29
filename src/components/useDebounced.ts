import { useEffect, useRef, useState } from 'react';

/**
 * Calls once the last call is so many milliseconds old, or never after `cancel`. What still waits when the component goes
 * is called at once: a search field that is cleared and closed must still clear the search.
 */
export const useDebounced = <Args extends unknown[]>(
  callback: ((...args: Args) => void) | undefined,
  delay: number,
) => {
  const latest = useRef(callback);
  latest.current = callback;
  const [debounced] = useState(() => {
    let waiting: { args: Args; timer: ReturnType<typeof setTimeout> } | undefined;
    const cancel = () => {
      clearTimeout(waiting?.timer);
      waiting = undefined;
    };
    const flush = () => {
      const { args } = waiting ?? {};
      cancel();
      if (args) latest.current?.(...args);
    };
    const call = (...args: Args) => {
      cancel();
      waiting = { args, timer: setTimeout(flush, delay) };
    };
    return Object.assign(call, { cancel, flush });
  });
  useEffect(() => debounced.flush, [debounced]);
  return debounced;
};
