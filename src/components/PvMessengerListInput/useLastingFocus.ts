import { type RefObject, useCallback, useEffect, useRef } from 'react';

/** In milliseconds. */
const leavingTime = 400;

/**
 * Gives the focus to a field, twice: when the sheet in which the user chose to write has gone, it gives the focus back to
 * whatever had it before.
 */
export const useLastingFocus = (field: RefObject<{ focus(): void } | null>) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(() => {
    const focus = () => field.current?.focus();
    focus();
    clearTimeout(timer.current);
    timer.current = setTimeout(focus, leavingTime);
  }, [field]);
};
