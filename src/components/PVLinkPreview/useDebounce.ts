import { useEffect, useState } from 'react';

/** The value once it has stayed the same for so many milliseconds; the first one at once. */
export const useDebounce = <Value>(value: Value, delay = 500) => {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
};
