import { useEffect, useState } from 'react';

const mostRetries = 5;
const pause = 3000;

/** The server makes its previews after an upload: one that fails is asked for again for a while. */
export const useRetries = () => {
  const [tries, setTries] = useState(0);
  const [hasFailed, setFailed] = useState(false);
  const isOver = tries === mostRetries;

  useEffect(() => {
    if (!hasFailed || isOver) return;
    const timer = setTimeout(() => {
      setTries(tries + 1);
      setFailed(false);
    }, pause);
    return () => clearTimeout(timer);
  }, [hasFailed, isOver, tries]);

  return { tries, isGivenUp: hasFailed && isOver, onError: () => setFailed(true) };
};
