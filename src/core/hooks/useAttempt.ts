import { useRef, useState } from 'react';

/** Runs one attempt at a time, and tells while one runs. */
export const useAttempt = () => {
  const isRunning = useRef(false);
  const [isBusy, setIsBusy] = useState(false);

  /** An attempt that gives true has led to another screen: until that is here, nothing else begins. */
  const attempt = async (run: () => Promise<unknown>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    let isLeaving = false;
    try {
      isLeaving = (await run()) === true;
    } finally {
      isRunning.current = isLeaving;
      setIsBusy(isLeaving);
    }
  };
  return { isBusy, attempt };
};
