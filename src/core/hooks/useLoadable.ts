import { useCallback, useEffect, useRef, useState } from 'react';
import { screenReturnedObserver } from '~/navigation/operations';
import { replaceItem } from './replaceItem';

interface Options {
  /** Of the screen that the component is in. */
  componentId?: string;
  /** Loads again each time the screen comes back into view. */
  refreshOnFocus?: boolean;
}

interface State<Data> {
  data?: Data;
  isLoading: boolean;
  isRefreshing: boolean;
}

/**
 * What a loader gives, loaded again when a watched value changes. The loader answers something sensible when it fails:
 * here a failure only ends the loading.
 */
export const useLoadable = <Data>(
  loader: () => Promise<Data>,
  watched: readonly unknown[] = [],
  { componentId, refreshOnFocus }: Options = {},
) => {
  const [state, setState] = useState<State<Data>>({ isLoading: true, isRefreshing: false });
  const latestLoader = useRef(loader);
  latestLoader.current = loader;
  const running = useRef<Promise<Data>>(undefined);

  const load = useCallback(async (isForced: boolean) => {
    if (running.current && !isForced) return;
    const loading = latestLoader.current();
    running.current = loading;
    setState(({ data }) => ({ data, isLoading: isForced, isRefreshing: !isForced }));
    let change: Partial<State<Data>> = {};
    try {
      change = { data: await loading };
    } catch (error) {
      console.warn('Data were not loaded', error);
    }
    // What a later load asks for, another building's data say, must not be replaced by a slow answer to this one.
    if (running.current !== loading) return;
    running.current = undefined;
    setState(({ data }) => ({ data, ...change, isLoading: false, isRefreshing: false }));
  }, []);

  useEffect(() => void load(true), [load, ...watched]);

  useEffect(() => {
    if (!refreshOnFocus) return;
    const returns = screenReturnedObserver.subscribe((returned) => returned === componentId && load(true));
    return () => returns.unsubscribe();
  }, [load, componentId, refreshOnFocus]);

  const setData = (change: (data: Data | undefined) => unknown) =>
    setState((current) => ({ ...current, data: change(current.data) as Data }));

  return {
    ...state,
    refresh: () => load(false),
    /** Changes members of the data until the next load; a list is replaced. */
    mutate: (partial: Partial<Data>) => setData((data) => (Array.isArray(data) ? partial : { ...data, ...partial })),
    /** Puts an item in the place of the one whose member, "resource._id" say, has the value. */
    updateItem: (keyPath: string, value: unknown, item: unknown) => {
      if (!Array.isArray(state.data)) {
        throw new Error(`Cannot mutate item with id ${value}, Original data must be an array`);
      }
      setData((data) => replaceItem(data as unknown[], keyPath, value, item));
    },
  };
};
