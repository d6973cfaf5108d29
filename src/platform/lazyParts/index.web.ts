import { lazy } from 'react';

const pause = 2000;

/** A browser fetches such a part when it is needed, and may lose it on the way: it is asked for until it is here. */
export const lazyPart: typeof lazy = (load) => {
  const loadInTheEnd: typeof load = async () => {
    try {
      return await load();
    } catch (error) {
      if ((error as Error).name !== 'AsyncRequireError') throw error;
      await new Promise((resolve) => setTimeout(resolve, pause));
      return loadInTheEnd();
    }
  };
  return lazy(loadInTheEnd);
};
