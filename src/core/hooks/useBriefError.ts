import { useEffect, useState } from 'react';

interface BriefError {
  key: string;
  time: number;
  onEnd?: () => void;
}

/** An error that is told for a while, in milliseconds; something may follow it. */
export const useBriefError = () => {
  const [error, setError] = useState<BriefError>();
  useEffect(() => {
    if (!error) return;
    const timer = setTimeout(() => {
      setError(undefined);
      error.onEnd?.();
    }, error.time);
    return () => clearTimeout(timer);
  }, [error]);
  return [error?.key, (key: string, time: number, onEnd?: () => void) => setError({ key, time, onEnd })] as const;
};
