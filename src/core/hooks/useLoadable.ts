import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { isConnectionLost, untilConnected } from '~/server/meteor';
import { replaceItem } from './replaceItem';
import { useScreenReturn } from './useScreenReturn';

interface Options {
  /** Of the screen that the component is in. */
  componentId?: string;
  /** Loads again each time the screen comes back into view. */
  refreshOnFocus?: boolean;
}

interface State<Data> {
  data: Data | undefined;
  /** The data answer the former watched values, another building's say. */
  isOutdated: boolean;
  isLoading: boolean;
  isRefreshing: boolean;
  /** The latest load has failed. Data that it was to renew are still there. */
  hasFailed: boolean;
}

/**
 * What a loader gives, loaded again when a watched value changes. A loader that fails may throw; `Loaded` of
 * `~/components/Loaded` tells the user and offers another try. Without a connection it goes on loading, and is asked
 * again once that is back: the shell tells what it waits for.
 */
export const useLoadable = <Data>(
  loader: () => Promise<Data>,
  watched: readonly unknown[] = [],
  { componentId, refreshOnFocus }: Options = {},
) => {
  const [state, setState] = useState<State<Data>>({
    data: undefined,
    isOutdated: true,
    isLoading: true,
    isRefreshing: false,
    hasFailed: false,
  });
  const latestLoader = useRef(loader);
  latestLoader.current = loader;
  const running = useRef<Promise<Data>>(undefined);
  /** A refresh was asked for while a load ran, which may have read what the refresh is about too early. */
  const isRefreshDue = useRef(false);

  const load = useCallback(async (isForced: boolean) => {
    if (running.current && !isForced) {
      isRefreshDue.current = true;
      return;
    }
    isRefreshDue.current = false;
    const loading = (async () => latestLoader.current())();
    running.current = loading;
    setState((former) => ({ ...former, isLoading: isForced, isRefreshing: !isForced, hasFailed: false }));
    let change: Partial<State<Data>>;
    try {
      change = { data: await loading, isOutdated: false };
    } catch (error) {
      console.warn('Data were not loaded', error);
      if (isConnectionLost()) {
        await untilConnected();
        if (running.current !== loading) return;
        running.current = undefined;
        return load(isForced);
      }
      change = { hasFailed: true };
    }
    // What a later load asks for, another building's data say, must not be replaced by a slow answer to this one.
    if (running.current !== loading) return;
    running.current = undefined;
    setState(({ data, isOutdated }) => ({
      data: isOutdated ? undefined : data,
      isOutdated,
      hasFailed: false,
      ...change,
      isLoading: false,
      isRefreshing: false,
    }));
    if (isRefreshDue.current) await load(false);
  }, []);

  // Before the paint, so that the former building's data never show as this one's.
  useLayoutEffect(() => {
    setState((former) => ({ ...former, isOutdated: true }));
    void load(true);
    return () => {
      running.current = undefined;
    };
  }, [load, ...watched]);

  useScreenReturn(refreshOnFocus ? componentId : undefined, () => void load(true));

  const setData = (change: (data: Data | undefined) => unknown) =>
    setState((current) => ({ ...current, data: change(current.data) as Data }));

  return {
    ...state,
    /** Loads again while the data stay; during a load, once that has ended. */
    refresh: () => load(false),
    retry: () => load(true),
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
