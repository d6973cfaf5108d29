import { useState } from 'react';

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * What a panel shows of the room: the room's values, and what the finger sets until the room reports something new. A
 * report that says what the last one said, or what is shown, changes nothing.
 */
export const useLiveCopy = <Values extends object>(reported?: Values) => {
  const [shown, setShown] = useState(reported);
  const [last, setLast] = useState(reported);
  if (reported !== last) {
    setLast(reported);
    if (!isSame(reported, last) && !isSame(reported, shown)) setShown(reported);
  }
  const change = (values: Partial<Values>) => setShown((current) => current && { ...current, ...values });
  return [shown, change] as const;
};
