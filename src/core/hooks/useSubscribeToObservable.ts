import { useLayoutEffect, useState } from 'react';
import type { Observable } from 'rxjs';

interface State<Value> {
  value: Value | undefined;
  isLoading: boolean;
  error?: unknown;
}

/**
 * A stream's latest value, whether one is still to come, and its error. The stream has to stay the same object: each new
 * one is subscribed to anew.
 */
export const useSubscribeToObservable = <Value>(stream?: Observable<Value>, initial?: Value) => {
  const [{ value, isLoading, error }, setState] = useState<State<Value>>({ value: initial, isLoading: !initial });

  // Before the first paint, since many streams give a value at once.
  useLayoutEffect(() => {
    const setValue = (next: Value | undefined, change: Partial<State<Value>> = {}) =>
      setState((state) => {
        const isLoading = state.isLoading && Object.is(state.value, next);
        return { ...state, ...change, value: next, isLoading };
      });
    setState((state) => (state.value ? state : { ...state, isLoading: true }));
    const subscription = stream?.subscribe({
      next: (next) => setValue(next),
      error: (error) => setValue(undefined, { error }),
    });
    return () => subscription?.unsubscribe();
  }, [stream]);

  return [value, isLoading, error] as const;
};
