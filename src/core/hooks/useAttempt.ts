import { useRef, useState } from 'react';

/** Runs one attempt at a time, and tells while one runs. */
export const useAttempt = () => {
  const isRunning = useRef(false);
  const [isBusy, setIsBusy] = useState(false);

  /**
   * An attempt that gives true has led to another screen: until that is here, nothing else begins. A failure goes to
   * `tell`, or to the caller where nobody tells it.
   */
  const attempt = async (run: () => Promise<unknown>, tell?: (error: unknown) => unknown) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    let isLeaving = false;
    try {
      isLeaving = (await run()) === true;
    } catch (error) {
      if (!tell) throw error;
      tell(error);
    } finally {
      isRunning.current = isLeaving;
      setIsBusy(isLeaving);
    }
  };
  return { isBusy, attempt };
};
